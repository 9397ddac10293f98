using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>
/// Turns a written message into the bytes that the client shows. Each line is one in the window, "---" waits and turns the
/// page, "~~~" turns it by itself, and words in braces are tags.
/// </summary>
static class MessageText
{
    const byte Mark = 0xFF;
    const int LineBreak = 0, End = 1, Page = 36, Turn = 40;

    static readonly string[] Endings = ["end", "close", "autoend"];

    public static byte[] Encode(Line message, int language)
    {
        var bytes = new List<byte>();
        bool first = true, ended = false;
        foreach (var line in message.Below)
        {
            if (line.Text is "---" or "~~~")
            {
                Tag(bytes, line.Text == "---" ? Page : Turn);
                first = true;
                continue;
            }
            if (!first) Tag(bytes, LineBreak);
            first = false;
            ended |= EncodeLine(bytes, line, language);
        }
        if (!ended) Tag(bytes, End);
        bytes.Add(0);
        // The client reads the bytes where they lie.
        var still = GC.AllocateUninitializedArray<byte>(bytes.Count, pinned: true);
        bytes.CopyTo(still);
        return still;
    }

    static bool EncodeLine(List<byte> bytes, Line line, int language)
    {
        var text = line.Text;
        var ended = false;
        var at = 0;
        while (at < text.Length)
        {
            var open = text.IndexOf('{', at);
            if (open < 0) open = text.Length;
            bytes.AddRange(TextCode.Encode(text[at..open], language));
            if (open == text.Length) break;
            var close = text.IndexOf('}', open);
            if (close < 0) throw line.Error("a brace stays open");
            var words = text[(open + 1)..close].Split(' ');
            EncodeTag(bytes, line, words);
            ended |= Endings.Contains(words[0]);
            at = close + 1;
        }
        return ended;
    }

    static void EncodeTag(List<byte> bytes, Line line, string[] words)
    {
        if (!MessageTags.ByWord.TryGetValue(words[0], out var tag))
            throw line.Unknown("a tag", words[0], [.. MessageTags.ByWord.Keys]);
        Tag(bytes, tag.Tag);
        var next = 1;
        foreach (var argument in tag.Arguments)
        {
            var value = 1;
            if (argument != '1' && (next >= words.Length || !int.TryParse(words[next++], out value)))
                throw line.Error($"the tag \"{words[0]}\" needs {tag.Arguments.Trim('1').Length} numbers");
            var digits = argument == 'w' ? 4 : 2;
            if (value >> 4 * digits != 0) throw line.Error($"{value} is too large for the tag \"{words[0]}\"");
            for (var shift = 4 * (digits - 1); shift >= 0; shift -= 4)
                bytes.Add((byte)('0' | (value >> shift & 15)));
        }
        if (next != words.Length) throw line.Error($"the tag \"{words[0]}\" has too many numbers");
    }

    static void Tag(List<byte> bytes, int tag)
    {
        bytes.Add(Mark);
        bytes.Add((byte)(0xA0 + tag));
    }
}

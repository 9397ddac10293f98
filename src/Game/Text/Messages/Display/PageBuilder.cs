using System.Text;
using Velmor.Engine;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Text;

/// <summary>Writes the records of a message as texts for labels: its pages, and the answers of its choice.</summary>
/// <param name="inks">The material of each message colour.</param>
sealed class PageBuilder(List<Character> records, Font font, Material[] inks)
{
    /// <summary>Answers are written smaller than their question.</summary>
    const float AnswerScale = 45f / 55f;

    readonly StringBuilder markup = new();
    string alignment = "";
    (int Size, int Color)? style;

    /// <summary>Also tells each record its place among the signs of its page.</summary>
    internal List<MessagePage> BuildPages()
    {
        var pages = new List<MessagePage>();
        var choice = records.FindIndex(static record => record.tag == TAG_CHOOSE);
        var textEnd = choice < 0 ? records.Count : choice;
        for (var start = 0; start < records.Count; start = pages[^1].End + 1) pages.Add(BuildPage(start, FindPageEnd(start), textEnd));
        if (pages is [] or [.., { Ending: TAG_P or TAG_AUTOPAGE }])
            pages.Add(new MessagePage(records.Count, records.Count, TAG_AUTOEND, Rows: 1, "", ""));
        return pages;
    }

    internal List<string> BuildAnswers()
    {
        var answers = new List<string>();
        foreach (var record in records.SkipWhile(static record => record.tag != TAG_CHOOSE))
        {
            if (record.tag == TAG_BR) answers.Add(TakeMarkup());
            else if (record.drawable) Write(record, (int)(record.fontSize * AnswerScale));
        }
        answers.Add(TakeMarkup());
        return answers;
    }

    /// <summary>Whether nothing that can be read comes between a record and the end by which the message closes itself.</summary>
    internal static bool IsNextAutoEnd(List<Character> records, int index) =>
        records.Skip(index + 1).FirstOrDefault(static record => !record.emptyCharacter)?.tag == TAG_AUTOEND;

    int FindPageEnd(int start)
    {
        var end = start;
        while (end < records.Count && !EndsPage(end)) end++;
        return end;
    }

    // A page that would turn by itself into nothing simply goes with the window.
    bool EndsPage(int index) => records[index].tag == TAG_AUTOPAGE ? !IsNextAutoEnd(records, index) : TagTable.EndsPage(records[index].tag);

    MessagePage BuildPage(int start, int end, int textEnd)
    {
        var words = new StringBuilder();
        var (signs, rows) = (0, 1);
        markup.Append(alignment);
        for (var i = start; i < Math.Min(end, textEnd); i++)
        {
            var record = records[i];
            if (AlignmentOf(record.tag) is { } tag) markup.Append(alignment = tag);
            // The line break before the answers opens no line.
            var breaksLine = record.tag == TAG_BR && records.ElementAtOrDefault(i + 1)?.tag != TAG_CHOOSE;
            if (!breaksLine && !record.drawable) continue;

            record.textMeshIndex = signs++;
            if (breaksLine)
            {
                rows++;
                markup.Append(record.text);
                words.Append(' ');
                continue;
            }
            Write(record, record.fontSize);
            if (record.tag == TAG_NONE) words.Append(record.text);
        }
        var text = TakeMarkup();
        // A message that just stops is treated like one that ends in the usual way.
        var ending = end < records.Count ? records[end].tag : TAG_END;
        return new MessagePage(start, end, ending, rows, signs == 0 ? "" : text, words.ToString());
    }

    void Write(Character record, int size)
    {
        if (style?.Size != size) markup.Append($"<size={size}>");
        var color = record.emptyCharacter ? style?.Color ?? MessageColor.CHAR_DEFAULT_COLOR : record.color;
        if (style?.Color != color) markup.Append($"<font=\"{font.Name}\" material=\"{inks[color].Name}\">");
        style = (size, color);
        markup.Append(record.tag == TAG_NONE ? Label.Literal(record.text) : record.text);
    }

    string TakeMarkup()
    {
        var text = markup.ToString();
        markup.Clear();
        style = null;
        return text;
    }

    static string? AlignmentOf(MessageTags tag) => tag switch
    {
        TAG_LEFT => "<align=\"left\">",
        TAG_RIGHT => "<align=\"right\">",
        TAG_CENTER => "<align=\"center\">",
        _ => null,
    };
}

using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>Reads the letters of one language.</summary>
sealed class LetterReader(GameTables tables)
{
    public void Read(Line source)
    {
        foreach (var line in source.Below)
        {
            if (!line.Has("letter")) throw line.Error("only letters stand here");
            var number = line.Number("a number", 0, 511);
            line.End();
            if (!tables.Letters.TryAdd(number, ReadLetter(line)))
                throw line.Error($"there is a letter {number} already");
        }
    }

    // The first line is the subject, those that begin with ">" are the replies, all others the body.
    LetterText ReadLetter(Line letter)
    {
        if (letter.Below.Count == 0) throw letter.Error("a letter begins with its subject");
        var body = letter.Below.Skip(1).Select(line => line.Text).ToLookup(text => text.StartsWith('>'));
        return new LetterText(
            TextCode.Encode(letter.Below[0].Text, tables.Language),
            TextCode.Encode(string.Join('\n', body[false]), tables.Language),
            TextCode.Encode(string.Join('\n', body[true].Select(text => text[1..].Trim())), tables.Language));
    }
}

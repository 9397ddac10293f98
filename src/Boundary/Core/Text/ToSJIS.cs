namespace Velmor.Boundary.Core;

/// <summary>The Shift-JIS code of each character, the same on every machine.</summary>
public static class ToSJIS
{
    // À to ÿ without their accents. × and ÷ have codes of their own.
    const string PlainLetters = "AAAAAAACEEEEIIIIDNOOOOO×OUUUUYTsaaaaaaaceeeeiiiidnooooo÷ouuuuyty";

    static readonly (char Character, ushort Code)[] lookalikes =
    [
        ('¡', '!'), ('¢', 0x9181), ('£', 0x9281), ('¥', 0x5C), ('¦', '|'), ('©', 'c'), ('ª', 'a'), ('«', 0xE181), ('¬', 0xCA81),
        ('\u00AD', '-'), ('®', 'R'), ('¯', 0x5081), ('²', '2'), ('³', '3'), ('µ', 0xCA83), ('·', 0x4581), ('¸', 0x4381), ('¹', '1'),
        ('º', 'o'), ('»', 0xE281), ('\u3094', 0x9483),
    ];

    /// <summary>65,536 codes, the first byte low, the second byte high; below 0x100 a single byte.</summary>
    internal static readonly ushort[] sjisTable = Build();

    /// <summary>The code of a character: its first byte low, its second byte high.</summary>
    public static ushort GetCode(char unicodeCode) => sjisTable[unicodeCode];

    static ushort[] Build()
    {
        var table = new ushort[0x10000];
        Array.Fill(table, (ushort)'?');
        for (int i = 0; i < PlainLetters.Length; i++)
            table['À' + i] = PlainLetters[i];
        foreach (var (character, code) in lookalikes)
            table[character] = code;

        // Downwards, so that a character with several codes keeps the lowest: the standard's own before the makers' extensions.
        for (int first = 0xFF; first >= 0; first--)
        {
            if (!ToUnicode.IsLeadByte(first))
            {
                table[ToUnicode.GetCode((ushort)first)] = (ushort)first;
                continue;
            }
            if (first is 0xED or 0xEE)
                continue; // repeats characters of 0xFA to 0xFC, which are preferred
            for (int second = 0xFC; second >= 0x40; second--)
            {
                var code = (ushort)(first | second << 8);
                char character = ToUnicode.GetCode(code);
                if (character != ToUnicode.Undefined)
                    table[character] = code;
            }
        }
        table[ToUnicode.Undefined] = 0x4581; // a real character, too
        return table;
    }
}

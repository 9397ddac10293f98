using System.Buffers.Text;

namespace Velmor.Orvel.Tables;

/// <summary>The names of all things and the forms they take in a sentence.</summary>
sealed class Names
{
    /// <summary>From this number on an item's name comes in two lines, for narrow cells.</summary>
    const int TwoLines = 1741;

    /// <summary>Letters that fit into one line there.</summary>
    const int NarrowCell = 12;

    const int French = 4, Italian = 6;

    public Dictionary<int, NameRow> Items { get; } = [];

    public Dictionary<int, NameRow> Monsters { get; } = [];

    public Dictionary<int, NameRow> People { get; } = [];

    public Dictionary<int, NameRow> Places { get; } = [];

    public Dictionary<int, NameRow> Rings { get; } = [];

    public Dictionary<int, NameRow> Bonuses { get; } = [];

    /// <summary>Writes a name and answers its length; 0 for one that is not there.</summary>
    public int Write(NameType type, int index, int count, int language, Span<byte> into)
    {
        switch (type)
        {
            case NameType.ItemName or NameType.ShortItemName when index >= TwoLines:
                return Fold(Find(Items, index - TwoLines).One, language, into);
            case NameType.ItemName or NameType.ShortItemName: return TextCode.Copy(Find(Items, index).One, into);
            case NameType.MonsterName: return TextCode.Copy(Find(Monsters, index).One, into);
            case NameType.NpcName: return TextCode.Copy(Find(People, index).One, into);
            case NameType.PlaceName: return TextCode.Copy(Find(Places, index).One, into);
            case NameType.RingName: return TextCode.Copy(Find(Rings, index).One, into);
            // Two numbers a condition: the first for the Western line, the second for the Japanese one.
            case NameType.Bonus: return TextCode.Copy(Find(Bonuses, index / 2).One, into);
            case NameType.ItemHelp: return Help(Find(Items, index).Help, "|exbr2|"u8, into);
            case NameType.ItemHelp2: return Help(Find(Items, index).Help, "|exbr|"u8, into);
            case >= NameType.ItemsName and <= NameType.ItemArt:
                return Form(type - NameType.ItemsName, Find(Items, index), count, language, into);
            case >= NameType.MonstersName and <= NameType.MonArt:
                return Form(type - NameType.MonstersName, Find(Monsters, index), count, language, into);
            default: return 0;
        }
    }

    static NameRow Find(Dictionary<int, NameRow> rows, int index) => rows.GetValueOrDefault(index) ?? NameRow.None;

    // Both families of forms come in the same order: many, an one, the many, a number of them, the article alone.
    static int Form(int form, NameRow name, int count, int language, Span<byte> into) => form switch
    {
        0 or 2 => TextCode.Copy(name.Many, into),
        1 => Join(name.Article, name.One, language, into),
        3 => Number(name, count, language, into),
        _ => Article(name.Article, language, into),
    };

    static int Join(byte[] article, byte[] name, int language, Span<byte> into)
    {
        var length = Article(article, language, into);
        if (length > 0 && into[length - 1] == '_') into[length - 1] = (byte)' ';
        return length + TextCode.Copy(name, into[length..]);
    }

    // French and Italian articles end in an underscore where a space follows: the client trims real ones.
    static int Article(byte[] article, int language, Span<byte> into)
    {
        var length = TextCode.Copy(article, into);
        if (length == 0 || length + 1 >= into.Length || article[^1] == '\'') return length;
        into[length] = (byte)(language is French or Italian ? '_' : ' ');
        into[length + 1] = 0;
        return length + 1;
    }

    static int Number(NameRow name, int count, int language, Span<byte> into)
    {
        if (TextCode.IsJapanese(language))
        {
            var before = TextCode.Copy(name.One, into);
            return Utf8Formatter.TryFormat(count, into[before..^1], out var digits) ? before + digits : before;
        }
        if (into.Length < 2 || !Utf8Formatter.TryFormat(count, into[..^2], out var length)) return 0;
        into[length++] = (byte)' ';
        return length + TextCode.Copy(count == 1 ? name.One : name.Many, into[length..]);
    }

    // A break stands as " / " in the tables; the client wants a line feed and its own mark there.
    static int Help(ReadOnlySpan<byte> help, ReadOnlySpan<byte> mark, Span<byte> into)
    {
        var length = 0;
        while (true)
        {
            var at = help.IndexOf(" / "u8);
            length += TextCode.Copy(at < 0 ? help : help[..at], into[length..]);
            if (at < 0 || length + mark.Length + 1 >= into.Length) return length;
            into[length++] = (byte)'\n';
            mark.CopyTo(into[length..]);
            length += mark.Length;
            help = help[(at + 3)..];
        }
    }

    // The space nearest to the middle becomes the break. The client drops the last character of a Japanese one.
    static int Fold(byte[] name, int language, Span<byte> into)
    {
        var length = TextCode.Copy(name, into);
        if (TextCode.IsJapanese(language))
        {
            if (length == 0 || length + 1 >= into.Length) return length;
            into[length] = (byte)' ';
            return length + 1;
        }
        var best = -1;
        for (var at = 0; at < length; at++)
        {
            if (into[at] == ' ' && (best < 0 || Math.Abs(2 * at - length) < Math.Abs(2 * best - length))) best = at;
        }
        if (length > NarrowCell && best >= 0) into[best] = 0xA0;
        return length;
    }
}

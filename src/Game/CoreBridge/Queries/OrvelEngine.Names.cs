using Velmor.Game.Text;

namespace Velmor.Game.CoreBridge;

// The names and texts that only the core knows. While it doesn't run they are empty.
unsafe partial class OrvelEngine
{
    /// <summary>The most that the core writes of one text.</summary>
    const int TextBufferSize = 1024;

    /// <summary>From this index on, item names come in lines for narrow cells.</summary>
    const int MobileItemNames = 1741;

    /// <summary>The id of place 0 in the level entry's text table.</summary>
    const int FirstPlaceText = 200;

    /// <summary>The same for places from <see cref="FirstUnsignedPlace"/> on, where texts of other things follow in that table.</summary>
    const int FirstUnsignedPlaceText = 300;

    /// <summary>It and those after it are on no sign of the world map.</summary>
    const int FirstUnsignedPlace = 41;

    // Where a help text may be broken: the mark of ItemHelp2, and that of ItemHelp.
    const string HelpBreak2 = "|exbr|";
    const string HelpBreak = "|exbr2|";

    /// <summary>An entry that copies a text into a buffer and answers its length.</summary>
    delegate int TextEntry(int index, byte* buffer);

    /// <summary>The kinds of name that the core knows.</summary>
    public enum NameType
    {
        PlayerName = 0,
        ItemName = 1,
        MonsterName = 2,
        NpcName = 3,
        PlaceName = 4,
        RingName = 5,
        LetterSubject = 6,
        ItemHelp = 7,
        Bonus = 8,
        ItemsName = 9,
        ArtItemName = 10,
        ArtItemsName = 11,
        NumItemName = 12,
        ItemArt = 13,
        MonstersName = 14,
        ArtMonsterName = 15,
        ArtMonstersName = 16,
        NumMonsterName = 17,
        MonArt = 18,
        ItemHelp2 = 19,
        ShortItemName = 20,
    }

    /// <summary>The screens that show an item's help, each in lines of its own.</summary>
    public enum HelpType
    {
        CommandList = 0,
        Inventory = 1,
        Artifact = 2,
        Monomane = 3,
        Result = 4,
        Shop = 5,
    }

    /// <param name="bMobileName">Asks for an item's name in lines.</param>
    /// <param name="num">How many there are, for the forms that count.</param>
    public string GetName(NameType type, int index, bool bMobileName = false, int num = 1, bool noCapitalize = false)
    {
        if (!IsCoreRunning) return "";
        var inLines = bMobileName && type is (NameType.ItemName or NameType.ShortItemName);
        var buffer = stackalloc byte[TextBufferSize];
        var length = QuendPluginIF.Orvel_GetName(inLines ? index + MobileItemNames : index, (int)type, buffer, num);
        if (type == NameType.PlayerName) return ReadName(buffer, length);
        var name = Decode(buffer, length);
        if (name.Length == 0) return name;

        if (LanguageManager.IsJapanese) return inLines ? name.Replace('\uF8F3', '\n')[..^1] : name;
        if (!noCapitalize) name = ConvertUtils.CapitalizeFirstLetter(name);
        return inLines ? name.Replace("\u0178\u00A0", "\n").Replace("\u00FF\u00A0", "\n").Replace('\u00A0', '\n') : name;
    }

    public string GetHelpText(HelpType type, int index)
    {
        return type switch
        {
            HelpType.CommandList => Help(NameType.ItemHelp2).TrimStart().Replace(HelpBreak2, ""),
            HelpType.Inventory => Help(NameType.ItemHelp2).Replace('\n', ' ').Replace(HelpBreak2, "\n"),
            HelpType.Artifact or HelpType.Monomane => Help(NameType.ItemHelp).Replace('\n', ' ').Replace(HelpBreak, "\n"),
            HelpType.Result => Help(NameType.ItemHelp).Replace(HelpBreak, ""),
            HelpType.Shop => Help(NameType.ItemHelp2).Replace(HelpBreak2, ""),
            _ => "",
        };

        string Help(NameType kind) => GetName(kind, index, noCapitalize: true);
    }

    public string GetCaravanMemberName(int index)
    {
        if (!IsCoreRunning) return "";
        var buffer = stackalloc byte[TextBufferSize];
        return ReadName(buffer, QuendPluginIF.Orvel_GetCaravanMemberName(index, buffer));
    }

    public string GetVillageName()
    {
        if (!IsCoreRunning) return "";
        var buffer = stackalloc byte[TextBufferSize];
        return ReadName(buffer, QuendPluginIF.Orvel_GetVillageName(buffer));
    }

    /// <summary>The port is named after the village.</summary>
    public string GetPortName() => GetVillageName();

    public string GetLetter(int index) => ReadText(QuendPluginIF.Orvel_GetLetter, index).Trim();

    public string GetLetterSubject(int index) => ReadText(QuendPluginIF.Orvel_GetLetterSubject, index);

    public string[] GetLetterReplies(int index) => IsCoreRunning ? ReadText(QuendPluginIF.Orvel_GetLetterReplies, index).Split('\n') : [];

    public string GetStageNameFromMapId(int mapId)
    {
        var stage = QuendPluginIF.Orvel_GetStageInfo(-1, mapId);
        return stage == null ? "" : GetName(NameType.PlaceName, stage->m_stageId);
    }

    /// <summary>The name of a place on the world map; the village's for one that has none.</summary>
    /// <param name="village">The name of another game's village.</param>
    public string GetPlaceName(int placeName, string? village = null)
    {
        if (placeName == OrvelConstValue.STAGE_PORT_1) return GameTextManager.GetText(MenuText.PortName, village ?? GetPortName());
        var firstText = placeName < FirstUnsignedPlace ? FirstPlaceText : FirstUnsignedPlaceText;
        var id = new TextId(GameTextType.LevelEntryDialog, firstText + placeName);
        var name = placeName != OrvelConstValue.STAGE_VILLAGE && GameTextManager.HasText(id) ? GameTextManager.GetText(id) : "";
        return name.Length > 0 ? name : GameTextManager.GetText(MenuText.VillageName, village ?? GetVillageName());
    }

    static string Decode(byte* buffer, int length) =>
        length > 0 ? ConvertUtils.SJISandLATIN_stringAutoConvert((nint)buffer, Math.Min(length, TextBufferSize)) : "";

    /// <summary>Players' names keep the encoding in which they were written.</summary>
    static string ReadName(byte* buffer, int length) => CoreNames.Read(new(buffer, Math.Clamp(length, 0, TextBufferSize)));

    string ReadText(TextEntry entry, int index)
    {
        if (!IsCoreRunning) return "";
        var buffer = stackalloc byte[TextBufferSize];
        return Decode(buffer, entry(index, buffer));
    }
}

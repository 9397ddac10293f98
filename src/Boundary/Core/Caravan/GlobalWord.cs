namespace Velmor.Boundary.Core;

/// <summary>Places in the core's table of global words, which a save keeps.</summary>
public static class GlobalWord
{
    /// <summary>The place of the world map at which the caravan stood last.</summary>
    public const int StandsAt = 80;

    /// <summary>The diary's entries, up to their count.</summary>
    public const int FirstDiaryEntry = 118;

    /// <summary>How many entries the diary has.</summary>
    public const int DiaryCount = 1117;

    /// <summary>1 when the journey has come to its end.</summary>
    public const int Completed = 1136;

    /// <summary>1 when the comet's stage is open.</summary>
    public const int CometOpen = 1138;

    /// <summary>1 when the rivers are low.</summary>
    public const int Dry = 1140;

    /// <summary>
    /// Dungeons whose fight is won and not yet counted, a bit for each, as a save may hold several. The client saves when it is set.
    /// </summary>
    public const int WonDungeons = 1142;

    /// <summary>The treasure of the latest, until the player has heard of it; 0 for none.</summary>
    public const int OwedTreasure = 1143;

    /// <summary>What a save calls the place of <see cref="StandsAt"/>, plus 1; 0 before it was seen.</summary>
    public const int PlaceThere = 1144;

    /// <summary>The money that still lay there.</summary>
    public const int OwedMoney = 1145;

    /// <summary>1 when a letter was on its way.</summary>
    public const int OwedLetter = 1146;

    /// <summary>The run of a room in which the latest fight was won.</summary>
    public const int WonRun = 1147;

    /// <summary>The treasure of that run which the player has by now; 0 for none.</summary>
    public const int TakenTreasure = 1148;

    /// <summary>1 while a friend's world is in the core in place of the own one, whatever a loaded save says.</summary>
    public const int IsAway = 1149;

    /// <summary>How often each of <see cref="WonDungeons"/> was won beyond the first time, as <see cref="WinCounts"/> packs it.</summary>
    public const int MoreWins = 1150;

    /// <summary>The run of a room in which the latest letter came.</summary>
    public const int LetterRun = 1151;

    /// <summary>Dungeons that were won for the first time, and whose splinter the player has yet to hear, a bit for each.</summary>
    public const int UnheardSplinters = 1152;
}

using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>The numbers of the save panels, and the views of the places at which a game can have been saved.</summary>
public sealed class SaveSlotPictures : DataAsset
{
    public const int LocationCount = 30;

    /// <summary>For the panels 1 to 4.</summary>
    [Setting] public Sprite[] slotImgList { get; set; } = [];

    [Setting] public Sprite[] locationImgList { get; set; } = [];

    [Setting] public Sprite[] extraStageImgList { get; set; } = [];

    /// <summary>Null for a stage that isn't special.</summary>
    public static int? ExtraStageIndex(int stage) => stage switch
    {
        36 => 10,
        37 => 3,
        38 => 12,
        39 => 11,
        40 => 4,
        41 => 1,
        42 => 2,
        43 => 5,
        44 => 6,
        45 => 13,
        46 => 7,
        47 => 8,
        48 => 9,
        49 => 0,
        _ => null,
    };

    public static int LocationIndex(int location) => location switch
    {
        31 => 0,
        0 or 16 => 1,
        1 or 17 => 2,
        2 or 18 => 3,
        3 or 19 => 4,
        32 => 5,
        34 => 6,
        5 or 21 => 7,
        33 => 8,
        9 or 25 => 9,
        7 or 23 => 10,
        12 or 28 => 11,
        11 or 27 => 12,
        39 => 13,
        36 => 15,
        40 => 16,
        13 or 29 => 17,
        10 or 26 => 18,
        6 or 22 => 19,
        8 or 24 => 24,
        35 => 26,
        4 => 29,
        _ => 14,
    };

    /// <param name="stageId">Ten times the stage, and the zone; 0 for none.</param>
    public Sprite ViewOf(int location, int stageId) =>
        ExtraStageIndex(stageId / 10) is { } extra ? extraStageImgList[extra] : locationImgList[LocationIndex(location)];
}

namespace Velmor.Game.WorldMap;

/// <summary>Ties together the core's numbers of a dungeon: its own, that of its place on the world map, and those of its stages.</summary>
public static class WorldMapDungeonStageIDGetter
{
    const int None = -1;

    /// <summary>By the number of the dungeon.</summary>
    static readonly (int Location, ORVELCORE_STAGEID Stage, ORVELCORE_STAGEID Special)[] Dungeons =
    [
        (2, ORVELCORE_STAGEID.river, ORVELCORE_STAGEID.river_m),
        (7, ORVELCORE_STAGEID.gob, ORVELCORE_STAGEID.gob_m),
        (16, ORVELCORE_STAGEID.mine, ORVELCORE_STAGEID.mine_m),
        (17, ORVELCORE_STAGEID.kinoko, ORVELCORE_STAGEID.kinoko_m),
        (23, ORVELCORE_STAGEID.ruin, ORVELCORE_STAGEID.ruin_m),
        (26, ORVELCORE_STAGEID.gigas, ORVELCORE_STAGEID.gigas_m),
        (73, ORVELCORE_STAGEID.lava, ORVELCORE_STAGEID.lava_m),
        (46, ORVELCORE_STAGEID.fort, ORVELCORE_STAGEID.fort_m),
        (43, ORVELCORE_STAGEID.cave, ORVELCORE_STAGEID.cave_m),
        (33, ORVELCORE_STAGEID.water, ORVELCORE_STAGEID.water_m),
        (81, ORVELCORE_STAGEID.desert, ORVELCORE_STAGEID.desert_m),
        (52, ORVELCORE_STAGEID.swamp, ORVELCORE_STAGEID.swamp_m),
        (54, ORVELCORE_STAGEID.city, ORVELCORE_STAGEID.city_m),
        (63, ORVELCORE_STAGEID.skyvo, ORVELCORE_STAGEID.skyvo_m),
    ];

    /// <summary>The names are also the stems of the names of their scripts.</summary>
    public enum ORVELCORE_STAGEID
    {
        village = 1,
        swamp = 2,
        mine = 3,
        weapon = 4,
        castle = 5,
        farm = 6,
        magic = 7,
        thief = 8,
        hollowmere = 9,
        tutorial = 10,
        port = 11,
        desert = 14,
        lava = 15,
        kinoko = 16,
        stream = 17,
        stream_2 = 21,
        river = 23,
        gob = 24,
        ruin = 25,
        gigas = 26,
        cave = 27,
        fort = 28,
        water = 29,
        city = 30,
        skyvo = 31,
        last = 32,
        swamp_m = 36,
        mine_m = 37,
        desert_m = 38,
        lava_m = 39,
        kinoko_m = 40,
        river_m = 41,
        gob_m = 42,
        ruin_m = 43,
        gigas_m = 44,
        cave_m = 45,
        fort_m = 46,
        water_m = 47,
        city_m = 48,
        skyvo_m = 49,
    }

    /// <summary>-1 for a place without a dungeon.</summary>
    public static int GetStageID(int worldLocation, bool isSpecialDungeon) =>
        isSpecialDungeon ? GetSpecialDungeonStageID(worldLocation) : GetDungeonStageID(worldLocation);

    public static int GetDungeonStageID(int worldLocation) =>
        DungeonAt(worldLocation) is not None and var dungeon ? (int)Dungeons[dungeon].Stage : None;

    public static int GetSpecialDungeonStageID(int worldLocation) =>
        DungeonAt(worldLocation) is not None and var dungeon ? (int)Dungeons[dungeon].Special : None;

    /// <summary>The stage of a script such as "lava_0" or "lava_m_0"; 0 when it has none.</summary>
    public static int GetStageID(string script)
    {
        var cut = script.LastIndexOf('_');
        var stem = cut < 0 || script.AsSpan(cut + 1).StartsWith('m') ? script : script[..cut];
        // Parsing the enumeration would also take digits and lists for a name.
        return (int)Array.Find(Enum.GetValues<ORVELCORE_STAGEID>(), stage => stage.ToString() == stem);
    }

    /// <summary>The dungeon that a stage belongs to, or -1.</summary>
    public static int GetSolvaneDungeonId(int stageId) =>
        Array.FindIndex(Dungeons, dungeon => (int)dungeon.Stage == stageId || (int)dungeon.Special == stageId);

    /// <summary>The dungeon at a place of the world map, or -1.</summary>
    public static int DungeonAt(int worldLocation) => Array.FindIndex(Dungeons, dungeon => dungeon.Location == worldLocation);

    public static bool IsSpecialStage(int stageId) => Array.Exists(Dungeons, dungeon => (int)dungeon.Special == stageId);
}

namespace Velmor.Game.CoreBridge;

/// <summary>The names of the stages' scripts by stage number.</summary>
static class StageFileNames
{
    // A null stands for a number that no stage has.
    static readonly string?[] table =
    [
        null, "village", "swamp", "mine", "weapon", "castle", "farm", "magic", "thief", "hollowmere",
        "tutorial", "port", "", null, "desert", "lava", "kinoko", "stream", null, null,
        null, "stream", null, "river", "gob", "ruin", "gigas", "cave", "fort", "water",
        "city", "skyvo", "last", "", null, "", "swamp_m", "mine_m", "desert_m", "lava_m",
        "kinoko_m", "river_m", "gob_m", "ruin_m", "gigas_m", "cave_m", "fort_m", "water_m", "city_m", "skyvo_m",
        "temple",
    ];

    public static string? Find(int stage) => (uint)stage < (uint)table.Length ? table[stage] : null;
}

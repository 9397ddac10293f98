namespace Velmor.Game.Sound;

/// <summary>The music that belongs to a stage. All other music is freed when the stage or its zone changes.</summary>
static class StageMusic
{
    const int Boss = SoundConstValue.BGM_BOSS_A;

    public static int[] KeptIn(int stage, string script) => stage switch
    {
        0 or 16 => [100, 200, Boss],
        1 or 17 => [116, 216, Boss],
        2 or 18 => [114, 214, Boss],
        3 or 19 => [124, 224, Boss],
        4 or 20 => [134, 234, Boss],
        5 or 21 => [109, 209, Boss],
        6 or 22 => [135, 235, Boss],
        7 or 23 => [115, 215, Boss],
        8 or 24 => [132, 232, Boss],
        9 or 25 => [131, 231, Boss, 331],
        10 or 26 => [120, 220, Boss],
        11 or 27 => [104, 204, Boss],
        12 or 28 => [133, 233, Boss],
        13 or 29 => [106, 151, Boss],
        14 => [126, 137, 136, 117, 118],
        15 => [Boss, 137],
        31 => [107],
        32 => [108],
        33 => [128],
        34 => [130, 141],
        35 => [102],
        36 => [129, 138],
        37 => [119],
        38 or 45 => [122],
        39 => [125],
        40 => [123, 125],
        41 => [139],
        42 => [142, 143, 141],
        43 or 44 => [105],
        46 => [125, 144],
        99 => [144],
        _ => script == "qarn_2" ? [SoundConstValue.BGM_QARN] : [],
    };
}

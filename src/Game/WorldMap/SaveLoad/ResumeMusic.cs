using Velmor.Game.Sound;

namespace Velmor.Game.WorldMap;

/// <summary>The music of a resumed stage, which its script has started in an earlier zone and won't start again.</summary>
public static class ResumeMusic
{
    const int ZonesPerStage = 10;
    const int WorldMapStage = 33;
    const int BossFile = 113;

    /// <summary>By stage: its music file, and the zone that takes the boss's in its place.</summary>
    static readonly IReadOnlyDictionary<int, (int File, int? BossZone)> Files = new Dictionary<int, (int, int?)>
    {
        [2] = (154, 3),
        [3] = (164, 3),
        [14] = (170, null),
        [15] = (185, 2),
        [16] = (174, 1),
        [23] = (150, 1),
        [24] = (166, 2),
        [25] = (184, 2),
        [26] = (159, 8),
        [27] = (182, 2),
        [28] = (165, 1),
        [29] = (181, 1),
        [30] = (183, 2),
        [31] = (156, 2),
        [32] = (127, null),
        [35] = (139, null),
        [36] = (204, 3),
        [37] = (214, 3),
        [38] = (220, null),
        [39] = (235, 2),
        [40] = (224, 1),
        [41] = (200, 1),
        [42] = (216, 2),
        [43] = (234, 2),
        [44] = (209, 8),
        [45] = (232, 2),
        [46] = (215, 1),
        [47] = (231, 1),
        [48] = (233, 2),
        [49] = (156, 2),
    };

    /// <param name="stageId">Ten times the stage, and the zone.</param>
    public static void PrepareBgm(int stageId, int resumedBgmId)
    {
        if (Choose(stageId, resumedBgmId) is not var (file, section) || AudioManager.Instance is not { } audio) return;
        // Who saved on his way into the stage still heard the place before it.
        if (SoundDataController.GetDungeonMusicId(file) != SoundDataController.GetDungeonMusicId(resumedBgmId)) return;
        audio.LoadFile(file, AudioManager.SoundType.BGM);
        audio.PlayBGM(resumedBgmId, section, 0, 0);
        audio.SetCurrentBgmNo(resumedBgmId);
    }

    /// <summary>The file to load and the section to play from; null where the script starts its music itself.</summary>
    public static (int File, int Section)? Choose(int stageId, int resumedBgmId)
    {
        var (stage, zone) = Math.DivRem(stageId, ZonesPerStage);
        if (stageId == 0 || stage == WorldMapStage) return null;

        var row = Files.GetValueOrDefault(stage);
        var file = zone == row.BossZone ? BossFile : row.File;
        var playsFromStart = stage switch
        {
            38 => false,
            >= 36 and <= 48 => file == BossFile && resumedBgmId == 0,
            49 => resumedBgmId == 0,
            _ => file == resumedBgmId,
        };
        return (file, playsFromStart ? 0 : 1);
    }
}

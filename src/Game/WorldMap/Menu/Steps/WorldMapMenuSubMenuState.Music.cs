using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sound;

namespace Velmor.Game.WorldMap;

// The music of a room's stage.
partial class WorldMapMenuSubMenuState
{
    const int IntroSection = 0;
    const int LoopSection = 1;

    /// <summary>By stage: the file, which is also the piece with its intro, and the piece for those who come in later.</summary>
    static readonly IReadOnlyDictionary<int, (int Load, int Later)> StageMusic = new Dictionary<int, (int, int)>
    {
        [2] = (154, 104),
        [3] = (164, 114),
        [14] = (170, 120),
        [15] = (185, 135),
        [16] = (174, 124),
        [23] = (150, 100),
        [24] = (166, 116),
        [25] = (184, 134),
        [26] = (159, 109),
        [27] = (182, 132),
        [28] = (165, 165),
        [29] = (181, 131),
        [30] = (183, 133),
        [31] = (156, 106),
        [32] = (127, 126),
        [36] = (204, 204),
        [37] = (214, 214),
        [38] = (220, 220),
        [39] = (235, 235),
        [40] = (224, 224),
        [41] = (200, 200),
        [42] = (216, 216),
        [43] = (234, 234),
        [44] = (209, 209),
        [45] = (232, 232),
        [46] = (215, 215),
        [47] = (231, 231),
        [48] = (233, 233),
        [49] = (156, 106),
    };

    /// <param name="stageId">The room's stage value: ten times the stage's number, and its script.</param>
    /// <param name="pendingPlay">Holds the music back until the next map loads.</param>
    public static void PrepareBgm(int stageId, RoomManager.JoinMode joinMode, bool pendingPlay)
    {
        var fromIntro = joinMode == RoomManager.JoinMode.Auto;
        var (loadMusicNo, laterMusicNo) = StageMusic.GetValueOrDefault(stageId / RoomManager.ScriptsPerStage);
        var playMusicNo = fromIntro ? loadMusicNo : laterMusicNo;
        AudioManager.Instance?.SetCurrentBgmNo(playMusicNo);
        if (pendingPlay) OrvelEngine.Instance?.pendingBgmPlay = PlayMusic;
        else PlayMusic();

        void PlayMusic()
        {
            AudioManager.Instance?.LoadFile(loadMusicNo, AudioManager.SoundType.BGM);
            AudioManager.Instance?.PlayBGM(playMusicNo, fromIntro ? IntroSection : LoopSection, fadeTime: 0, seekTime: 0);
        }
    }
}

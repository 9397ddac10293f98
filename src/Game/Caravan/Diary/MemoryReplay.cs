using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Map;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;
using static Velmor.Game.Caravan.DiaryController;

namespace Velmor.Game.Caravan;

/// <summary>Leaves the world map for the scene of a page. The world map opens the diary again when it comes back.</summary>
static class MemoryReplay
{
    const string EmptyScene = "stg999map000";
    const int FadeFrames = 1;
    const int MusicFadeFrames = 50;

    // This page's scene expects its chain at that step.
    const int FarmPage = 73, FarmStep = 2;

    /// <param name="left">Runs when the core has been asked for the script.</param>
    public static void Start(int page, Action? left) => YieldoManager.RegisterYieldo(
        null, SceneLoader.LoadSceneWithFadeoutCo(EmptyScene, FadeFrames, (_, _) => Play(page, left)), YieldoManager.DisposeMask.OnComplete);

    public static void FakePrepareBgm(int no)
    {
        if (AudioManager.Instance is not { } audio) return;
        audio.FadeOutBgm(MusicFadeFrames);
        if (no == EventInfo.NoMusic) return;
        audio.LoadFile(no, AudioManager.SoundType.BGM);
        audio.PlayBGM(no, sectionNumber: 0, fadeTime: 0, seekTime: 0);
        audio.SetCurrentBgmNo(no);
    }

    static void Play(int page, Action? left)
    {
        var scene = GetEventForDiaryEntry(page);
        if (page == FarmPage) WorldMapAssetLoader.SetEventWordValue(WorldMapAssetLoader.FarmWord, FarmStep);
        UIController.instance?.diarySelectMonsterIndex = GetMonsterKind(page) ?? 0;
        UIController.instance?.diarySelectOrderIndex = GetMonsterIDFromMessageNumber(page);
        UIController.instance?.IsRecallDiary = true;
        OrvelEngine.Instance?.ChangeScript(scene.cftFile, isNewGame: 0, stageId: 0);
        MapNodeAttributesController.Instance?.CheckAttributes(scene.mapID, scene.cftFile);
        FakePrepareBgm(scene.soundID);
        left?.Invoke();
        ApplicationController.Instance?.SetDiaryAutoOpenFlg(true);
        MessageFactory.Instance?.CloseAllWindows(restoreCamera: false);
    }
}

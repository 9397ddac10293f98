using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

/// <summary>The one front end through which the client makes sound. Every loaded bank is a component of its object.</summary>
public sealed partial class AudioManager : SingletonSkrib<AudioManager>
{
    /// <summary>Fades that are given in frames count this many to the second, whatever the game's own rate.</summary>
    public const float FramesPerSecond = 60;

    /// <summary>The stage that stands for none.</summary>
    const int TitleStage = 99;

    [Setting] internal VuskInitializer vuskInitializer = null!;
    [Setting] internal SoundDataController soundDataController = null!;
    [Setting] internal bool debugShowLog;

    string cfdFileNamePrev = "";
    string cfdFileName = "";
    int currentStage = TitleStage;
    int currentZone;

    public enum SoundType
    {
        BGM,
        SE,
        VOICE,
        GROUP,
        SOUND_OBJECT,
        BATTLE_VOICE,
    }

    public enum SoundStatus
    {
        PLAY,
        STOP,
        CLEAR_LINE = 10,
        ADD_LINE,
    }

    public bool IsVuskInitialized { get; private set; }

    public bool IsInit { get; private set; }

    /// <summary>The script that begins to run.</summary>
    public string CfdFileName
    {
        set => (cfdFileNamePrev, cfdFileName) = (cfdFileName, value);
    }

    public static string GetVuskDriverConfigAssetName() => "vusk.adr.config.bytes";

    public void VuskInitialize()
    {
        if (IsVuskInitialized) return;
        vuskInitializer.Initialize(Read($"{SoundDataController.Root}/Sound/driverconfig/{GetVuskDriverConfigAssetName()}"));
        IsVuskInitialized = true;
    }

    public void InitAudio()
    {
        if (IsInit) return;
        soundDataController.LoadData();
        foreach (var number in residentFileNameSe) LoadFile(number, SoundType.SE);
        FindCategories();
        IsInit = true;
    }

    /// <summary>Stops all music and what the banks of sound effects last started; nothing is freed.</summary>
    public void StopAudio()
    {
        StopAllMusic(0);
        foreach (var bank in seVuskDic.Values) bank.Stop(0);
    }

    public void StopAndFreeAllSe(bool freeBgm)
    {
        FreeSe(0);
        if (!VoicesOutliveScript()) FreeVoice();
        ReleaseBattleVoice();
        if (freeBgm) FreeBgm();
        noFreeSeGroup.Clear();
    }

    public void OnGotoTitle()
    {
        const int Frames = 60;
        FreeSe(Frames);
        FreeVoice();
        ReleaseBattleVoice();
        FadeOutBgm(Frames);
    }

    protected override void OnStarted()
    {
        if (Owner.Parent is null) Owner.KeepAcrossScenes();
    }

    // What changes after the volumes were sent reaches the engine in the next frame.
    protected override void OnFrame()
    {
        if (!IsInit) return;
        if (isDebug)
        {
            SetDebugCategoryVolume();
            SetDebugMute();
        }
        SendVolumes();
        SetStandingMutes();
        PauseAll();
        DetectStageChange();
        UpdateBattleVoiceJob();
        FadeFootsteps();
    }

    unsafe void DetectStageChange()
    {
        var work = GameProxy.gameWork;
        if (work == null) return;
        var stageChanged = work->m_battleStage != currentStage && (currentStage, work->m_battleStage) != (45, 0);
        if (!stageChanged && work->m_battleZone == currentZone) return;
        if (stageChanged) currentStage = work->m_battleStage;
        currentZone = work->m_battleZone;
        FreeBgmWithoutNoFree(work->m_battleStage);
        LoadNpcVoice();
        LoadEventVoice();
        API.vuskSetEffectPreset(soundDataController.GetReverbPresetNumber(currentStage, currentZone), 0);
        Force3DSeTo2D(0);
    }
}

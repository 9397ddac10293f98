using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using static Velmor.Game.Sound.AudioManager.SoundCategory;

namespace Velmor.Game.Sound;

// Volumes, mutes and pause. Changes gather in the volume table and go to the engine once a frame.
partial class AudioManager
{
    const float PauseFadeSeconds = 0.1f, ResumeFadeSeconds = 0.05f;
    const float LetterMuteDelay = 2;

    /// <summary>The share of their volume that footsteps lose in each frame of a fade.</summary>
    [Setting] internal float footstepFadeFactor = 0.03f;

    readonly Dictionary<SoundCategory, ulong> categoryVolumeDic = [];
    bool isLastPause;
    bool footstepSeFading;
    float footstepSeFadingRestoreVolume;
    float footstepSeFadingVolume;
    Routine? letterMute;

    public enum SoundCategory
    {
        music = 1,
        First = music,
        se,
        se_battle = 5,
        se_magic,
        se_monster,
        se_boss,
        se_event,
        se_footstep,
        se_ambient,
        voice_battle,
        voice_event,
        voice_narration,
        se_map,
        se_system,
        sample_voice,
        se_ambient2,
        pc_voice_menu,
        npc_voice_town,
        se_map2,
        se_hit_magic,
        se_hit_monster,
        se_hit_player,
        se_event_boss,
        letterzibbit,
        voice_zibbit,
        Max,
    }

    public enum SoundVolumeType
    {
        BGM,
        SE,
        VOICE,
        NARRATION,
        BATTLE_VOICE,
    }

    /// <summary>Takes effect in the next frame.</summary>
    public bool IsPause { get; set; }

    public bool letterWindowExists { get; private set; }

    static ReadOnlySpan<SoundCategory> pauseExclusionCategoryList => [music, se_system, sample_voice];

    /// <param name="volume">1 is the volume of the volume file.</param>
    public void SetVolume(float volume, SoundVolumeType type)
    {
        if (type is not (SoundVolumeType.BGM or SoundVolumeType.SE or SoundVolumeType.VOICE))
        {
            World.Log.Info($"ボリューム設定できないサウンドタイプです : {type}");
            return;
        }
        foreach (var category in CategoriesOf(type)) soundDataController.SetCategoryVolume(category, volume);
        if (type == SoundVolumeType.SE) footstepSeFadingRestoreVolume = volume;
    }

    public void SetMute(SoundVolumeType type, bool isMute)
    {
        if (CategoriesOf(type).IsEmpty) World.Log.Info($"ミュート設定できないサウンドタイプです : {type}");
        foreach (var category in CategoriesOf(type)) soundDataController.SetCategoryMute(category, isMute);
    }

    public void SetVolumeCategory(SoundCategory category, float volume, float fadeTime)
    {
        if (categoryVolumeDic.TryGetValue(category, out var handle)) API.vuskCategorySetVolume(handle, volume, fadeTime);
    }

    public void PauseAll()
    {
        if (IsPause == isLastPause) return;
        for (var category = First; category < Max; category++)
            if (!pauseExclusionCategoryList.Contains(category) && categoryVolumeDic.TryGetValue(category, out var handle))
                SuspendOrResume(handle, IsPause, IsPause ? PauseFadeSeconds : ResumeFadeSeconds);
        isLastPause = IsPause;
    }

    public void SuspendSe(float fadeTime) => SuspendOrResumeSe(true, fadeTime);

    public void ResumeSe(float fadeTime) => SuspendOrResumeSe(false, fadeTime);

    /// <summary>Holds the sounds of the world; narration and the interface go on.</summary>
    public void SuspendOrResumeSe(bool isSuspend, float fadeTime)
    {
        foreach (var (category, handle) in categoryVolumeDic)
            if (category is not (voice_narration or se_system) && CategoriesOf(SoundVolumeType.SE).Contains(category))
                SuspendOrResume(handle, isSuspend, fadeTime);
    }

    public void BeginFootStepSeFade()
    {
        if (OrvelEngine.Instance?.CheckBossStage() == true) EndFootStepSeFade();
        else if (!footstepSeFading)
        {
            footstepSeFading = true;
            footstepSeFadingVolume = footstepSeFadingRestoreVolume = soundDataController.GetCategoryUserVolume(se_footstep);
        }
    }

    public void EndFootStepSeFade()
    {
        if (footstepSeFading) soundDataController.SetCategoryVolume(se_footstep, footstepSeFadingRestoreVolume);
        footstepSeFading = false;
    }

    /// <summary>The surroundings fall silent at once, voices once the mascot has had its say.</summary>
    public void EnterLetterWindow()
    {
        letterWindowExists = true;
        letterMute ??= StartRoutine(MuteVoicesSoon());
    }

    public void LeaveLetterWindow()
    {
        letterWindowExists = false;
        World.Routines.Stop(letterMute);
        letterMute = null;
        SetMute(SoundVolumeType.VOICE, false);
    }

    static ReadOnlySpan<SoundCategory> CategoriesOf(SoundVolumeType type) => type switch
    {
        SoundVolumeType.BGM => [music],
        SoundVolumeType.SE =>
        [
            se, se_battle, se_magic, se_monster, se_boss, se_event, se_footstep, se_ambient, se_ambient2, se_event_boss,
            se_map, se_map2, se_hit_magic, se_hit_monster, se_hit_player, se_system, voice_narration,
        ],
        SoundVolumeType.VOICE => [voice_battle, voice_event, sample_voice, pc_voice_menu, npc_voice_town, letterzibbit, voice_zibbit],
        SoundVolumeType.BATTLE_VOICE => [voice_battle, voice_event, sample_voice, pc_voice_menu, npc_voice_town],
        _ => [],
    };

    static void SuspendOrResume(ulong category, bool isSuspend, float fadeTime)
    {
        if (isSuspend) API.vuskCategorySuspend(category, fadeTime);
        else API.vuskCategoryResume(category, fadeTime);
    }

    void FindCategories()
    {
        if (!API.vuskIsActive()) return;
        foreach (var info in API.GetCategoryInfo())
        {
            API.vuskGetCategoryHandle(out var handle, info.Number);
            categoryVolumeDic[(SoundCategory)info.Number] = handle;
        }
    }

    void SendVolumes()
    {
        if (!soundDataController.CategoryVolumeDirty) return;
        foreach (var row in soundDataController.GetCategoryVolumeAll()) SetVolumeCategory((SoundCategory)row.id, row.volume, 0);
        soundDataController.CategoryVolumeDirty = false;
    }

    // Set in every frame, these win over SetMute.
    void SetStandingMutes()
    {
        soundDataController.SetCategoryMute(se_ambient, letterWindowExists);
        soundDataController.SetCategoryMute(se_ambient2, letterWindowExists);
        if (letterWindowExists) return;
        soundDataController.SetCategoryMute(letterzibbit, !isPlayBattleVoice);
        soundDataController.SetCategoryMute(voice_zibbit, !isPlayBattleVoice);
    }

    void FadeFootsteps()
    {
        if (!footstepSeFading || footstepSeFadingVolume <= 0) return;
        footstepSeFadingVolume = MathF.Max(footstepSeFadingVolume - footstepSeFadingVolume * footstepFadeFactor, 0);
        soundDataController.SetCategoryVolume(se_footstep, footstepSeFadingVolume);
    }

    IEnumerator MuteVoicesSoon()
    {
        yield return Wait.Seconds(World.Clock, LetterMuteDelay);
        SetMute(SoundVolumeType.VOICE, true);
    }
}

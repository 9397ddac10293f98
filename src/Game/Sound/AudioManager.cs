namespace Velmor.Game.Sound;

/// <summary>The one front end through which the client makes sound.</summary>
public sealed class AudioManager
{
    public enum SoundType
    {
        BGM,
        SE,
        VOICE,
        GROUP,
        SOUND_OBJECT,
        BATTLE_VOICE,
    }

    public enum SoundVolumeType
    {
        BGM,
        SE,
        VOICE,
        NARRATION,
        BATTLE_VOICE,
    }

    // WAITS: AudioManager.Instance
    public static AudioManager? Instance => null;

    // WAITS: AudioManager.CfdFileName
    public string CfdFileName { set { } }

    // WAITS: AudioManager.GetCurrentBgmNo
    public int GetCurrentBgmNo() => 0;

    // WAITS: AudioManager.VuskInitialize
    public void VuskInitialize() { }

    // WAITS: AudioManager.InitAudio
    public void InitAudio() { }

    // WAITS: AudioManager.TitleBgm
    public void TitleBgm() { }

    // WAITS: AudioManager.PlayBGM
    public void PlayBGM(int number, int section, int fadeTime, int seekTime) { }

    // WAITS: AudioManager.StopBGM
    public void StopBGM() { }

    // WAITS: AudioManager.FadeOutBgm
    public void FadeOutBgm(int frame) { }

    // WAITS: AudioManager.GetBgmElapsedTime
    public float GetBgmElapsedTime(int number) => 0;

    // WAITS: AudioManager.GetBgmPlayLength
    public float GetBgmPlayLength(int number) => 0;

    // WAITS: AudioManager.IsBgmPlaying
    public bool IsBgmPlaying(int number) => false;

    // WAITS: AudioManager.StopAndFreeAllSe
    public void StopAndFreeAllSe(bool freeBgm) { }

    // WAITS: AudioManager.SetVolume
    public void SetVolume(float volume, SoundVolumeType type) { }

    // WAITS: AudioManager.SetCurrentBgmNo
    public void SetCurrentBgmNo(int bgmNo) { }

    // WAITS: AudioManager.SuspendSe
    public void SuspendSe(float fadeTime) { }

    // WAITS: AudioManager.ResumeSe
    public void ResumeSe(float fadeTime) { }

    // WAITS: AudioManager.LoadSampleBattleVoice
    public string LoadSampleBattleVoice(string modelName, int voiceId) => "";

    // WAITS: AudioManager.PlaySampleBattleVoice
    public void PlaySampleBattleVoice(string fileName) { }

    // WAITS: AudioManager.ReleaseSampleBattleVoice
    public void ReleaseSampleBattleVoice() { }

    // WAITS: AudioManager.SetBattleVoice
    public void SetBattleVoice(bool enable) { }

    // WAITS: AudioManager.IsPlayBattleVoice
    public bool IsPlayBattleVoice() => false;

    // WAITS: AudioManager.LoadPcVoice
    public string LoadPcVoice(string modelName, int voiceId) => "";

    // WAITS: AudioManager.PlayBattleVoice
    public void PlayBattleVoice(string character, int id, bool is3dPositioning, System.Numerics.Vector3 pos3d, int externalId) { }

    // WAITS: AudioManager.ReleaseBattleVoice
    public void ReleaseBattleVoice() { }

    // WAITS: AudioManager.SetMute
    public void SetMute(SoundVolumeType type, bool isMute) { }

    // WAITS: AudioManager.BeginFootStepSeFade
    public void BeginFootStepSeFade() { }

    // WAITS: AudioManager.EndFootStepSeFade
    public void EndFootStepSeFade() { }

    // WAITS: AudioManager.OnGotoTitle
    public void OnGotoTitle() { }

    // WAITS: AudioManager.PlayMessageVoice
    public void PlayMessageVoice(int index, int page, int npcName, bool isMaleVoice) { }

    // WAITS: AudioManager.StopMessageVoice
    public void StopMessageVoice(int index, int page, int npcName) { }

    // WAITS: AudioManager.PlayNarration
    public void PlayNarration(int index, int page) { }

    // WAITS: AudioManager.IsNarrationPlaying
    public bool IsNarrationPlaying() => false;

    // WAITS: AudioManager.InUnsynchronizableNarration
    public bool InUnsynchronizableNarration(int index, int page) => false;

    // WAITS: AudioManager.LoadFile
    public void LoadFile(int index, SoundType type) { }

    // WAITS: AudioManager.PlayBGM
    public void PlayBGM(int no, int sectionNumber, float fadeTime, float seekTime) { }
}

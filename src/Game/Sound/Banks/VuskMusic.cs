using System.Runtime.InteropServices;
using Velmor.Boundary.Vusk;
using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>A bank of music, which has sections, modes, layers and a beat.</summary>
public sealed unsafe class VuskMusic : VuskSound
{
    [Setting] public int EditorStreamCount = 2;

    public override int StreamCount => EditorStreamCount;
    public override float ElapsedTime => PlaySec;
    public float PlaySec => API.vuskMusicGetPlaySec(hsound_);
    public float TransitionPlaySec => API.vuskMusicGetTransitionPlaySec(hsound_);
    public float MusicalTime => API.vuskMusicGetMusicalTime(hsound_);
    public float Tempo => API.vuskMusicGetTempo(hsound_);
    public Timing Just => API.vuskMusicGetJust(hsound_);
    public Timing Near => API.vuskMusicGetNear(hsound_);
    public int UnitPerBeat => API.vuskMusicGetUnitPerBeat(hsound_);
    public int UnitPerBar => API.vuskMusicGetUnitPerBar(hsound_);
    public VUSK_TRANSITION_STATE TransitionState => API.vuskMusicGetTransitionState(hsound_);
    public VUSK_MODE_STATE ModeState => API.vuskMusicGetModeState(hsound_);
    public int SectionIndex => API.vuskMusicGetSectionIndex(hsound_);
    public int NextSectionIndex => API.vuskMusicGetNextSectionIndex(hsound_);
    public int ModeIndex => API.vuskMusicGetModeIndex(hsound_);
    public int NumLayers => API.vuskGetNumLayers(hsound_);
    public int NumSections => API.vuskGetNumSections(hsound_);
    public int NumModes => API.vuskGetNumModes(hsound_);

    public override void Play(float fadeTime = 0, float seekTime = 0)
    {
        Create();
        API.vuskSoundPlay(hsound_, fadeTime, seekTime);
    }

    public void Play(int sectionIndex, int modeIndex, float fadeTime, float seekTime)
    {
        Create();
        API.vuskMusicPlayFrom(hsound_, sectionIndex, modeIndex, fadeTime, seekTime);
    }

    public void PlayFrom(int sectionIndex, VuskTiming timing, float fadeInTime, int modeIndex)
    {
        if (Is3DSound) throw new NotSupportedException("VuskMusic::PlayFrom(sectionIndex, timing) is not implemented in 3D sound");
        Create();
        API.vuskMusicPlayFromTiming(hsound_, timing.Bar, timing.Beat, timing.Unit, fadeInTime, sectionIndex, modeIndex);
    }

    public Timing CalcCurrentTiming() => API.vuskMusicCalcCurrentTiming(hsound_);
    public void SetNextSecton(int index) => API.vuskMusicSetNextSection(hsound_, index);
    public void SetNextSecton(string name) => API.vuskMusicSetNextSectionByName(hsound_, name);
    public void JumpTo(int sectionIndex, int bar, int beat, int unit) => API.vuskMusicJumpTo(hsound_, sectionIndex, bar, beat, unit);
    public void SyncTo(int index, float fadeInTime) => API.vuskMusicSyncTo(hsound_, index, fadeInTime);
    public void SyncTo(string name, float fadeInTime) => API.vuskMusicSyncToByName(hsound_, name, fadeInTime);
    public void SetMode(int index) => API.vuskMusicSetMode(hsound_, index);
    public void SetMode(string name) => API.vuskMusicSetModeByName(hsound_, name);
    public void BlendMode(int index, float rate, float fadeTime) => API.vuskMusicBlendMode(hsound_, index, rate, fadeTime);
    public void BlendMode(string name, float rate, float fadeTime) => API.vuskMusicBlendModeByName(hsound_, name, rate, fadeTime);
    public void SetLayerVolume(int index, float volume, float fadeTime) => API.vuskMusicSetLayerVolume(hsound_, index, volume, fadeTime);

    public void SetNextSectonAndTiming(
        int index, int bar, int beat, int unit, float fadeInOffset, float fadeInTime, bool useTransitionEffect) =>
        API.vuskMusicSetNextSectionAndTiming(hsound_, index, bar, beat, unit, fadeInOffset, fadeInTime, useTransitionEffect);

    public void SetNextSectonAndTiming(
        string name, int bar, int beat, int unit, float fadeInOffset, float fadeInTime, bool useTransitionEffect) =>
        API.vuskMusicSetNextSectionAndTimingByName(hsound_, name, bar, beat, unit, fadeInOffset, fadeInTime, useTransitionEffect);

    public void SetNextMusic(VuskMusic music, int sectionIndex, int modeIndex) =>
        API.vuskMusicSetNextMusic(hsound_, music.hsound_, sectionIndex, modeIndex);

    public string GetSectionName(int index) => ReadName(&API.vuskGetSectionName, index);

    public string GetModeName(int index) => ReadName(&API.vuskGetModeName, index);

    [UnmanagedCallersOnly]
    static void Report(MusicCallbackType type, void* args, void* userData)
    {
        var marker = (MarkerInfo*)args;
        Tell(type switch
        {
            MusicCallbackType.OnStart or MusicCallbackType.OnFinish => type.ToString(),
            MusicCallbackType.OnSectionChanged => $"sectionIndex : {*(int*)args}",
            MusicCallbackType.OnMarker =>
                $"markerIndex : {marker->markerIndex} pointIndex : {marker->pointIndex} pointNum : {marker->pointNum}",
            _ => null,
        });
    }

    string ReadName(delegate*<ulong, byte*, int, int> entry, int index)
    {
        var name = stackalloc byte[API.VUSK_NAME_MAX_LENGTH];
        return entry(hsound_, name, index) < 0 ? "NULL" : Marshal.PtrToStringUTF8((nint)name)!;
    }

    void Create()
    {
        if (Is3DSound)
        {
            API.vuskLayCreateDynamicMusicObject(out hsound_, Bank, SoundNumber, Define.VUSK_INVALID_EXTERNAL_ID);
            SetPosition(Position);
        }
        else API.vuskBankCreateMusic(Bank, out hsound_, SoundNumber, VUSK_SOUND_PORT.AUTO, Define.VUSK_INVALID_EXTERNAL_ID);
        if (EnableCallback) API.vuskMusicSetCallback(hsound_, &Report, null);
    }
}

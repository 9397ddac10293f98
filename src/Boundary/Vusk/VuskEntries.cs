namespace Velmor.Boundary.Vusk;

/// <summary>
/// One address for each entry of the sound library, with its signature; the comments name the arguments. A negative result is a
/// failure, truth values are int32, times are seconds, texts zero-terminated UTF-8.
/// </summary>
public unsafe struct VuskEntries
{
    /// <summary>The name under which the library is looked up.</summary>
    public const string Library = "vusk";

    // System
    public delegate* unmanaged<int, int> vuskResultSucceeded; // result
    public delegate* unmanaged<int, int> vuskResultFailed; // result
    public delegate* unmanaged<void*, void> vuskSetAssetManager; // assetMgr
    // config, numBanks, numBankUpdateDestributes, numVoiceTracks, numMusicTracks, numInstrumentTracks, numMusics, numEvents, numActions,
    // enableMainRestrictedAudioPort, enablePadSpeaker
    public delegate* unmanaged<void*, int, uint, uint, uint, uint, uint, uint, int, int, int, int> vuskInitialize;
    public delegate* unmanaged<int> vuskRelease;
    public delegate* unmanaged<int> vuskIsActive;
    public delegate* unmanaged<int> vuskIsSuspended;
    public delegate* unmanaged<void> vuskSuspend;
    public delegate* unmanaged<void> vuskResume;
    public delegate* unmanaged<float, float, int> vuskSetMasterVolume; // value, fadeTime
    public delegate* unmanaged<float, float, int> vuskSetMasterPitch; // value, fadeTime
    public delegate* unmanaged<float> vuskGetMasterVolume;
    public delegate* unmanaged<float> vuskGetMasterPitch;
    public delegate* unmanaged<float*, int*, int> vuskGetVolumeLevels; // dest, channelCount
    public delegate* unmanaged<byte*, int> vuskCallEvent; // name
    public delegate* unmanaged<NameRecord*, int*, int> vuskGetEventInfo; // infos, count
    public delegate* unmanaged<int, void> vuskDebugHostInitialize; // port
    public delegate* unmanaged<void> vuskDebugHostRelease;

    // Categories, buses and presets
    public delegate* unmanaged<NameRecord*, int*, int> vuskGetCategoryInfo; // infos, count
    public delegate* unmanaged<NameRecord*, int*, int> vuskGetEffectPresetInfo; // infos, count
    public delegate* unmanaged<ulong*, int, int> vuskGetCategoryHandle; // dest, number
    public delegate* unmanaged<ulong*, int, int> vuskGetBusHandle; // dest, number
    public delegate* unmanaged<ulong, ulong*, int, int> vuskGetBusEffectHandle; // bus, dest, slot
    public delegate* unmanaged<ulong, float, float, int> vuskCategorySetVolume; // category, volume, fadeTime
    public delegate* unmanaged<ulong, float, int> vuskCategoryStop; // category, fadeTime
    public delegate* unmanaged<ulong, float, int> vuskCategorySuspend; // category, fadeTime
    public delegate* unmanaged<ulong, float, int> vuskCategoryResume; // category, fadeTime
    public delegate* unmanaged<int, float, int> vuskSetEffectPreset; // number, fadeTime

    // Effects
    // effect, parameter, value, fadeTime
    public delegate* unmanaged<ulong, VUSK_EFFECT_PARAMETER_TYPES, float, float, int> vuskEffectSetParameter;
    public delegate* unmanaged<ulong, float*, VUSK_EFFECT_PARAMETER_TYPES, int> vuskEffectGetParameter; // effect, dest, parameter
    public delegate* unmanaged<ulong, float, int> vuskEffectResetParameters; // effect, fadeTime
    public delegate* unmanaged<ulong, int, int> vuskEffectSetBypass; // effect, bypass
    public delegate* unmanaged<ulong, float*, float*, int> vuskEffectGetAnalysisResult; // effect, left, right

    // Banks
    public delegate* unmanaged<ulong*, void*, int> vuskCreateBank; // dest, image
    public delegate* unmanaged<ulong*, byte*, int, int> vuskCreateBankFromPath; // dest, path, isExternalStorage
    // dest, path, streamBufferSize, streamCount, isExternalStorage
    public delegate* unmanaged<ulong*, byte*, int, int, int, int> vuskCreateStreamBank;
    public delegate* unmanaged<ulong, ulong*, int, VUSK_SOUND_PORT, ulong, int> vuskBankCreateSound; // bank, dest, number, port, externalId
    public delegate* unmanaged<ulong, ulong*, int, VUSK_SOUND_PORT, ulong, int> vuskBankCreateMusic; // bank, dest, number, port, externalId
    public delegate* unmanaged<ulong, ulong*, int, ulong, int> vuskBankCreateInstrument; // bank, dest, number, externalId
    public delegate* unmanaged<ulong, int, int> vuskBankDestroy; // bank, async
    public delegate* unmanaged<ulong, int> vuskBankIsValid; // bank
    public delegate* unmanaged<ulong, float, int> vuskBankStopSounds; // bank, fadeTime
    public delegate* unmanaged<ulong, int> vuskBankGetRefSoundCount; // bank
    public delegate* unmanaged<ulong, int> vuskBankGetNumSounds; // bank

    // Sounds; these also take the handles of music and instruments
    public delegate* unmanaged<ulong, float, float, int> vuskSoundPlay; // sound, fadeTime, seekTime
    public delegate* unmanaged<ulong, float, int> vuskSoundStop; // sound, fadeTime
    public delegate* unmanaged<ulong, float, int> vuskSoundSuspend; // sound, fadeTime
    public delegate* unmanaged<ulong, float, int> vuskSoundResume; // sound, fadeTime
    // sound, callback, userData
    public delegate* unmanaged<ulong, delegate* unmanaged<SoundCallbackType, void*, void>, void*, int> vuskSoundSetCallback;
    public delegate* unmanaged<ulong, float, float, int> vuskSoundSetVolume; // sound, value, fadeTime
    public delegate* unmanaged<ulong, float, float, int> vuskSoundSetPitch; // sound, value, fadeTime
    public delegate* unmanaged<ulong, float, float, int> vuskSoundSetPanning; // sound, value, fadeTime
    public delegate* unmanaged<ulong, float, float, int> vuskSoundSetLowpassValue; // sound, value, fadeTime
    public delegate* unmanaged<ulong, int, float, float, int> vuskSoundSetZeroOne; // sound, slot, value, fadeTime
    public delegate* unmanaged<ulong, float, int> vuskSoundSetSwitchValue; // sound, value
    public delegate* unmanaged<ulong, float, int> vuskSoundSetDistance; // sound, value
    public delegate* unmanaged<ulong, int, int> vuskSoundSetEnable3D; // sound, enable
    public delegate* unmanaged<ulong, int, int> vuskSoundSetEnableLowpass; // sound, enable
    public delegate* unmanaged<ulong, int, int> vuskSoundSetPanSmoothing; // sound, enable
    public delegate* unmanaged<ulong, int, int> vuskSoundSetVolumeSmoothing; // sound, enable
    public delegate* unmanaged<ulong, float, float, float, int, int> vuskSoundSetPosition; // sound, x, y, z, isMove
    public delegate* unmanaged<ulong, float, float, float, int, int> vuskSoundAddPosition; // sound, x, y, z, isMove
    public delegate* unmanaged<ulong, VUSK_SOUND_STATE> vuskSoundGetState; // sound
    public delegate* unmanaged<ulong, ulong> vuskSoundGetParentBankHandle; // sound
    public delegate* unmanaged<ulong, float*, int> vuskSoundGetElapsedTime; // sound, dest
    public delegate* unmanaged<ulong, float*, int> vuskSoundGetPlayLength; // sound, dest
    public delegate* unmanaged<ulong, float*, int> vuskSoundGetVolume; // sound, dest
    public delegate* unmanaged<ulong, float*, int> vuskSoundGetPitch; // sound, dest
    public delegate* unmanaged<ulong, float*, int> vuskSoundGetSwitchValue; // sound, dest
    public delegate* unmanaged<ulong, float*, int> vuskSoundGetLowpassValue; // sound, dest
    public delegate* unmanaged<ulong, float*, int> vuskSoundGetDistance; // sound, dest
    public delegate* unmanaged<ulong, int, float*, int> vuskSoundGetZeroOne; // sound, slot, dest
    public delegate* unmanaged<ulong, float*, float*, float*, int> vuskSoundGetPanning; // sound, pan, frontRear, upDown
    public delegate* unmanaged<ulong, int*, int> vuskSoundGetPanSmoothing; // sound, dest
    public delegate* unmanaged<ulong, int*, int> vuskSoundGetVolumeSmoothing; // sound, dest
    public delegate* unmanaged<ulong, int*, int> vuskSoundGetEnableLowpass; // sound, dest

    // Music
    public delegate* unmanaged<ulong, int, int, float, float, int> vuskMusicPlayFrom; // music, section, mode, fadeTime, seekTime
    // music, bar, beat, unit, fadeTime, section, mode
    public delegate* unmanaged<ulong, int, int, int, float, int, int, int> vuskMusicPlayFromTiming;
    // music, callback, userData
    public delegate* unmanaged<ulong, delegate* unmanaged<MusicCallbackType, void*, void*, void>, void*, int> vuskMusicSetCallback;
    public delegate* unmanaged<ulong, int, float, float, int> vuskMusicSetLayerVolume; // music, index, volume, fadeTime
    public delegate* unmanaged<ulong, int, int> vuskMusicSetNextSection; // music, index
    public delegate* unmanaged<ulong, int, int> vuskMusicSetMode; // music, index
    public delegate* unmanaged<ulong, byte*, int> vuskMusicSetNextSectionByName; // music, name
    public delegate* unmanaged<ulong, byte*, int> vuskMusicSetModeByName; // music, name
    public delegate* unmanaged<ulong, int, float, float, int> vuskMusicBlendMode; // music, mode, rate, fadeTime
    public delegate* unmanaged<ulong, byte*, float, float, int> vuskMusicBlendModeByName; // music, name, rate, fadeTime
    public delegate* unmanaged<ulong, int, int, int, int, int> vuskMusicJumpTo; // music, section, bar, beat, unit
    // music, section, bar, beat, unit, fadeInOffset, fadeTime, useTransitionEffect
    public delegate* unmanaged<ulong, int, int, int, int, float, float, int, int> vuskMusicSetNextSectionAndTiming;
    // music, name, bar, beat, unit, fadeInOffset, fadeTime, useTransitionEffect
    public delegate* unmanaged<ulong, byte*, int, int, int, float, float, int, int> vuskMusicSetNextSectionAndTimingByName;
    public delegate* unmanaged<ulong, int, float, int> vuskMusicSyncTo; // music, section, fadeTime
    public delegate* unmanaged<ulong, byte*, float, int> vuskMusicSyncToByName; // music, name, fadeTime
    public delegate* unmanaged<ulong, ulong, int, int, int> vuskMusicSetNextMusic; // music, next, section, mode
    public delegate* unmanaged<ulong, float> vuskMusicGetPlaySec; // music
    public delegate* unmanaged<ulong, float> vuskMusicGetTransitionPlaySec; // music
    public delegate* unmanaged<ulong, float> vuskMusicGetTempo; // music
    public delegate* unmanaged<ulong, float> vuskMusicGetMusicalTime; // music
    public delegate* unmanaged<ulong, float> vuskMusicGetRemainTimeSecBeforeSyncPoint; // music
    public delegate* unmanaged<ulong, float> vuskMusicGetModeTransitionRate; // music
    public delegate* unmanaged<ulong, float> vuskMusicGetRemainTimeSecBeforeModeSyncPoint; // music
    public delegate* unmanaged<ulong, int, int, int, float> vuskMusicGetRemainTimeSecUntilTiming; // music, bar, beat, unit
    public delegate* unmanaged<ulong, VuskSyncType, float, float> vuskMusicGetRemainTimeSecUntil; // music, syncType, syncTimeSec
    public delegate* unmanaged<ulong, int> vuskMusicGetSectionIndex; // music
    public delegate* unmanaged<ulong, int> vuskMusicGetNextSectionIndex; // music
    public delegate* unmanaged<ulong, int> vuskMusicGetModeIndex; // music
    public delegate* unmanaged<ulong, int> vuskMusicGetUnitPerBeat; // music
    public delegate* unmanaged<ulong, int> vuskMusicGetUnitPerBar; // music
    public delegate* unmanaged<ulong, int> vuskMusicGetSyncPointSample; // music
    public delegate* unmanaged<ulong, int> vuskMusicGetModeSyncPointSample; // music
    public delegate* unmanaged<ulong, Timing> vuskMusicCalcCurrentTiming; // music
    public delegate* unmanaged<ulong, Timing> vuskMusicGetJust; // music
    public delegate* unmanaged<ulong, Timing> vuskMusicGetNear; // music
    public delegate* unmanaged<ulong, Timing> vuskMusicGetSyncPointTiming; // music
    public delegate* unmanaged<ulong, VUSK_TRANSITION_STATE> vuskMusicGetTransitionState; // music
    public delegate* unmanaged<ulong, VUSK_MODE_STATE> vuskMusicGetModeState; // music
    public delegate* unmanaged<ulong, int> vuskGetNumSections; // music
    public delegate* unmanaged<ulong, int> vuskGetNumModes; // music
    public delegate* unmanaged<ulong, int> vuskGetNumLayers; // music
    public delegate* unmanaged<ulong, byte*, int, int> vuskGetSectionName; // music, outName, index
    public delegate* unmanaged<ulong, byte*, int, int> vuskGetModeName; // music, outName, index

    // Instruments
    // instrument, music, syncType, tone, fadeTime
    public delegate* unmanaged<ulong, ulong, VuskSyncType, int, float, int> vuskInstrumentPlay;
    public delegate* unmanaged<ulong, float> vuskInstrumentGetPlaySec; // instrument
    public delegate* unmanaged<ulong, float> vuskInstrumentGetQuantizedPlaySec; // instrument
    public delegate* unmanaged<ulong, Timing> vuskInstrumentGetQuantizedTiming; // instrument

    // Sounds in space
    public delegate* unmanaged<int> vuskLayInitialize;
    public delegate* unmanaged<void> vuskLayRelease;
    public delegate* unmanaged<int> vuskLayIsActive;
    // x, y, z, forwardX, forwardY, forwardZ, upX, upY, upZ, isMove
    public delegate* unmanaged<float, float, float, float, float, float, float, float, float, int, int> vuskLayListenerSetTransformation;
    public delegate* unmanaged<ulong*, ulong, int, ulong, int> vuskLayCreateDynamicSoundObject; // dest, bank, number, externalId
    public delegate* unmanaged<ulong*, ulong, int, ulong, int> vuskLayCreateDynamicMusicObject; // dest, bank, number, externalId
    public delegate* unmanaged<ulong*, ulong, int, ulong, int> vuskLayCreateDynamicInstrumentObject; // dest, bank, number, externalId
    // dest, bank, number, x, y, z, audibleRange, innerRange, externalId
    public delegate* unmanaged<ulong*, ulong, int, float, float, float, float, float, ulong, int> vuskLayCreateDynamicSoundObjectWithParam;
    // dest, bank, number, point, externalId
    public delegate* unmanaged<ulong*, ulong, int, SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM*, ulong, int>
        vuskLayCreateDynamicSoundObjectWithDetailParam;
    // dest, bank, number, polygon, externalId
    public delegate* unmanaged<ulong*, ulong, int, SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM*, ulong, int> vuskLayCreatePolygonSoundObject;

    // What the image of a bank holds
    public delegate* unmanaged<void*, int*, int> vuskSabGetSoundCount; // image, count
    public delegate* unmanaged<void*, int*, int> vuskSabGetMaterialCount; // image, count
    public delegate* unmanaged<void*, int*, int> vuskMabGetMusicCount; // image, count
    public delegate* unmanaged<void*, int*, int> vuskMabGetInstrumentCount; // image, count
    public delegate* unmanaged<void*, int*, int> vuskMabGetMaterialCount; // image, count
    public delegate* unmanaged<void*, int, SABSoundInfo*, int> vuskSabGetSoundInfo; // image, index, info
    public delegate* unmanaged<void*, int, SABMaterialInfo*, int> vuskSabGetMaterialInfo; // image, index, info
    public delegate* unmanaged<void*, int, MABMusicInfo*, int> vuskMabGetMusicInfo; // image, index, info
    public delegate* unmanaged<void*, int, MABInstrumentInfo*, int> vuskMabGetInstrumentInfo; // image, index, info
    public delegate* unmanaged<void*, int, MABMaterialInfo*, int> vuskMabGetMaterialInfo; // image, index, info

    /// <summary>The exported names.</summary>
    public static IReadOnlyList<string> Names => EntryTable<VuskEntries>.Names;

    /// <summary>The address of the entry of that exported name, 0 when there is none.</summary>
    public readonly nint Find(string name) => EntryTable<VuskEntries>.Find(this, name);

    /// <summary>Puts the address of the entry of that exported name into its place.</summary>
    public void Set(string name, nint address) => EntryTable<VuskEntries>.Set(ref this, name, address);
}

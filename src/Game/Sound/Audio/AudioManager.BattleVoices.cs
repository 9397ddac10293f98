using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

// What members call out in a fight: a bank for each look and voice.
partial class AudioManager
{
    const int SampleSound = 75;

    readonly Dictionary<string, VuskSound> battleVoiceVuskDic = [];
    readonly Dictionary<string, VuskSound> sampleBattleVoiceVuskDic = [];
    readonly List<BattleVoiceJob> battleVoiceJobList = new(16);
    bool isPlayBattleVoice = true;

    /// <summary>Switched on, it gives a voice to those too who have come in the meantime.</summary>
    public void SetBattleVoice(bool enable)
    {
        var isNew = enable && !isPlayBattleVoice;
        isPlayBattleVoice = enable;
        if (!isNew) return;
        List<BattleVoiceEvents> present = [];
        World.FindAll(present, includeInactive: true);
        foreach (var model in present)
            if (model.voiceFileName.Length > 0) LoadBattleVoice(model.voiceFileName);
    }

    public bool IsPlayBattleVoice() => isPlayBattleVoice;

    public string GetBattleVoiceConfigDataName(string modelName) => soundDataController.GetBattleVoiceConfigDataName(modelName);

    /// <summary>Gives the name of a model's bank, loaded or not. Voices count from 1.</summary>
    public string LoadPcVoice(string modelName, int voiceId)
    {
        var assetName = soundDataController.GetLoadBattleVoiceFileName(modelName, voiceId);
        LoadBattleVoice(assetName);
        return assetName;
    }

    public void LoadBattleVoice(string assetName)
    {
        if (isPlayBattleVoice) LoadInto(battleVoiceVuskDic, assetName);
    }

    /// <param name="externalId">All ones leaves the bank the one that it had.</param>
    public void PlayBattleVoice(
        string character, int id, bool is3dPositioning = false, Vector3 pos3d = default, ulong externalId = Define.VUSK_INVALID_EXTERNAL_ID)
    {
        if (!isPlayBattleVoice || !battleVoiceVuskDic.TryGetValue(character, out var bank)) return;
        if (externalId != Define.VUSK_INVALID_EXTERNAL_ID) bank.SetExternalID(externalId);
        bank.Set3DSoundMode(is3dPositioning);
        bank.Place = pos3d;
        Play(bank, id);
    }

    /// <summary>Plays after some frames, or at once for none.</summary>
    public void QueuePlayBattleVoice(int frame, string voiceFileName, int voiceNo, Vector3 pos, ulong externalId, bool is3dPositioning)
    {
        if (frame <= 0) PlayBattleVoice(voiceFileName, voiceNo, is3dPositioning, pos, externalId);
        else battleVoiceJobList.Add(new(frame, voiceFileName, pos, voiceNo, externalId, is3dPositioning));
    }

    /// <summary>Starts one queued voice at most; those behind it aren't counted down in that frame.</summary>
    public void UpdateBattleVoiceJob()
    {
        for (var i = 0; i < battleVoiceJobList.Count; i++)
        {
            ref var job = ref CollectionsMarshal.AsSpan(battleVoiceJobList)[i];
            if (--job.frame > 0) continue;
            PlayBattleVoice(job.voiceFileName, job.voiceNo, job.is3dPositioning, job.pos, job.externalId);
            battleVoiceJobList.RemoveAt(i);
            return;
        }
    }

    public void ReleaseBattleVoice() => Free(battleVoiceVuskDic);

    /// <summary>Loads a voice for the options, also while battle voices are off.</summary>
    public string LoadSampleBattleVoice(string modelName, int voiceId)
    {
        var assetName = soundDataController.GetLoadBattleVoiceFileName(modelName, voiceId);
        LoadInto(sampleBattleVoiceVuskDic, assetName);
        return assetName;
    }

    public void PlaySampleBattleVoice(string voiceFileName) => Play(sampleBattleVoiceVuskDic.GetValueOrDefault(voiceFileName), SampleSound);

    public void ReleaseSampleBattleVoice() => Free(sampleBattleVoiceVuskDic);

    void LoadInto(Dictionary<string, VuskSound> banks, string name)
    {
        if (!banks.ContainsKey(name)
            && Read($"{SoundDataController.VoiceFolder}/{name}/{name}{GetSoundFilePlatform(isSab: true)}") is { } bank)
            banks[name] = LoadVuskSound(bank);
    }

    record struct BattleVoiceJob(int frame, string voiceFileName, Vector3 pos, int voiceNo, ulong externalId, bool is3dPositioning);
}

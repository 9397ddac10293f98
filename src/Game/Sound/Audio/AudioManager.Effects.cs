using System.Numerics;
using Velmor.Game.Ui;

namespace Velmor.Game.Sound;

// Sound effects. Most play from pooled emitters; stops and groups here reach only what a bank itself last started.
partial class AudioManager
{
    const float FADEOUT_TIME = 100;

    /// <summary>The thing that stands in for the listener while near sounds have no place.</summary>
    public const string HearerTag = "FA", HearerName = "f008(Clone)_3_8_0";

    readonly Dictionary<int, VuskSound> seVuskDic = [];
    readonly Dictionary<int, float> se3dAudiobleRangeDic = [];
    readonly List<SeGroup> seGroupList = [];
    readonly List<int> noFreeSeGroup = [];
    Vector3 force3DSeTo2DListenerPos;

    /// <summary>A screen has asked for a sound.</summary>
    public event Action<SE>? Asked;

    public bool isForce3DSeTo2D { get; private set; }

    static SoundObjectPoolManager? Emitters => SoundObjectPoolManager.Instance;

    /// <summary>The key of a sound effect's bank, and its number in there.</summary>
    public static void ToSoundGroup(int index, out int no, out int soundNumber) =>
        (no, soundNumber) = (KeyOfSe(index), index < FirstSeWithOwnBank ? index % SePerBank : 0);

    /// <summary>Plays a sound effect once, without a place. One whose bank isn't loaded is silent.</summary>
    public void PlaySE(int index, float fadeTime = 0, float seekTime = 0) => Emitters?.SetSoundObject(index, fadeTime);

    public void PlaySE(SE sound)
    {
        Asked?.Invoke(sound);
        // Scripts free these banks, and a screen is there on its own.
        if ((int)sound >= FirstSeWithOwnBank) LoadFile((int)sound, SoundType.SE);
        PlaySE((int)sound);
    }

    public void PlaySE(int index, int soundNumber, float fadeTime, float seekTime)
    {
        if (!seVuskDic.TryGetValue(index, out var bank)) return;
        bank.SoundNumber = soundNumber;
        bank.Play(fadeTime, seekTime);
    }

    public void StopSE(int index, float fadeOutTime)
    {
        if (debugShowLog) World.Log.Info($"+++++ stop SE :{index}");
        FindBank(index, SoundType.SE)?.Stop(fadeOutTime);
    }

    /// <summary>Also bends an effect that plays from emitters.</summary>
    public void SetPitch(int index, float pitch, SoundType type, float fadeTime)
    {
        FindBank(index, type)?.SetPitch(pitch, fadeTime);
        if (type == SoundType.SE) Emitters?.SetPitch(index, pitch, fadeTime);
    }

    public void SetdRange(int index, float audible, float inner, SoundType type) => FindBank(index, type)?.Set3DRange(audible, inner);

    public void SetFadeOut(int index, float time, SoundType type) => FindBank(index, type)?.Stop(time / FADEOUT_TIME);

    public Dictionary<int, VuskSound>? GetVuskDic(SoundType type) => type switch
    {
        SoundType.VOICE => voiceVuskDic,
        SoundType.SE => seVuskDic,
        _ => null,
    };

    public void SoundObjectUpDate(int index, Vector3 pos, SoundType type)
    {
        if (FindBank(index, type) is { Handle: not 0 } bank) bank.MoveTo(pos, isMove: true);
    }

    public void SoundObjectUpDate(VuskSound sound, Vector3 pos)
    {
        if (sound.Is3DSound) sound.MoveTo(pos, isMove: true);
    }

    public void PlaySe3D(VuskSound sound, float audible, float inner, int lineNo)
    {
        sound.Set3DSoundMode(Allows3D);
        sound.Play();
        sound.Volume = 1;
    }

    /// <summary>What an emitter needs to play a number. Ranges are kept by bank, so only a sound with a bank of its own has one.</summary>
    public bool Get3DSound(int index, out ulong handle, out ulong hbank, out int vuskSoundNumber, out float audiobleRange)
    {
        (handle, hbank, vuskSoundNumber, audiobleRange) = (0, 0, -1, 0);
        ToSoundGroup(index, out var key, out var soundNumber);
        if (!seVuskDic.TryGetValue(key, out var bank)) return false;
        (handle, hbank, vuskSoundNumber, audiobleRange) =
            (bank.Handle, bank.Bank, soundNumber, se3dAudiobleRangeDic.GetValueOrDefault(index));
        return true;
    }

    public void Add3DLine(int index, Vector3 pos) => Emitters?.Add3DLine(index, pos);

    public void Clear3DLine(int lineNo) => Emitters?.Clear3DLine(lineNo);

    public int Play3DLine(int index, int lineNo, float audible, float inner) => Emitters?.Play3DLine(index, lineNo, audible, inner) ?? 0;

    public void SetSeGroup(int index, int group) => seGroupList.Add(new(group, index));

    public void StopSeGroup(int group)
    {
        foreach (var member in seGroupList)
            if (member.group == group) StopSE(member.no, 0);
        seGroupList.RemoveAll(member => member.group == group);
    }

    /// <summary>Spares the banks of a thousand until all was freed once.</summary>
    public void AddNoFreeSe(int seGroup) => noFreeSeGroup.Add(seGroup);

    /// <param name="fadeTime">In frames.</param>
    public void FreeSe(float fadeTime)
    {
        if (seVuskDic.Count == 0) return;
        Emitters?.StopAll(fadeTime);
        foreach (var (key, bank) in seVuskDic)
        {
            if (key < residentFileNameSe.Length || noFreeSeGroup.Contains(key / SePerBank)) continue;
            bank.StopBank();
            seVuskDic.Remove(key);
            bank.DestroyAsync();
            se3dAudiobleRangeDic.Remove(key);
        }
    }

    /// <summary>While this is on, what sounds near the hearer is heard fully, wherever the camera is.</summary>
    public void Force3DSeTo2D(int enable)
    {
        isForce3DSeTo2D = enable != 0;
        var hearer = isForce3DSeTo2D
            ? World.FindTagged(HearerTag).FirstOrDefault(thing => thing.Name.StartsWith(HearerName, StringComparison.Ordinal))
            : null;
        force3DSeTo2DListenerPos = hearer?.Transform.Position ?? Vector3.Zero;
        if (!isForce3DSeTo2D) EndFootStepSeFade();
    }

    public bool IsInsideAudibleRangeAtForce3DSeTo2D(Vector3 soundPosition, float audiobleRange) =>
        force3DSeTo2DListenerPos != Vector3.Zero && Vector3.Distance(force3DSeTo2DListenerPos, soundPosition) <= audiobleRange;

    VuskSound? FindBank(int index, SoundType type) => GetVuskDic(type)?.GetValueOrDefault(type == SoundType.SE ? KeyOfSe(index) : index);

    readonly record struct SeGroup(int group, int no);
}

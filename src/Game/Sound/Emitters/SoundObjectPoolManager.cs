using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

/// <summary>
/// Hands out the emitters of short sounds. A handle names an emitter, not one play. They are the only children of this object,
/// which stands unturned at the origin.
/// </summary>
public sealed class SoundObjectPoolManager : SingletonSkrib<SoundObjectPoolManager>
{
    public const int CORR_HANDLE = 10_000_000;

    const int Preloaded = 50;

    [Setting] internal SoundObject soundObjectTempra = null!;

    readonly Dictionary<int, List<Vector3>> lineSeMap = [];
    SoundObjectPool? objectPool;
    (int from, int to)? swapSe;

    SoundObjectPool Pool => objectPool ??= new(Owner, soundObjectTempra);

    /// <summary>When the very next sound without a place is <paramref name="from"/>, <paramref name="to"/> plays instead.</summary>
    public static void RegisterSwapNextSe(int from, int to) => Instance?.swapSe = from == -1 || to == -1 ? null : (from, to);

    /// <summary>Plays a sound at a place. Its ranges are those of its bank.</summary>
    public int SetSoundObject(int index, float audible, float inner, Vector3 pos)
    {
        var emitter = Pool.Rent();
        emitter.SetSoundObject(index, audible, inner, pos);
        return HandleOf(emitter);
    }

    /// <summary>Plays a sound without a place, fading in over some seconds.</summary>
    public int SetSoundObject(int index, float fadeTime)
    {
        if (swapSe is var (from, to) && index == from) index = to;
        swapSe = null;
        var emitter = Pool.Rent();
        emitter.SetSoundObject(index, fadeTime);
        return HandleOf(emitter);
    }

    public void Add3DLine(int lineNo, Vector3 pos) =>
        (CollectionsMarshal.GetValueRefOrAddDefault(lineSeMap, lineNo, out _) ??= []).Add(pos);

    public void Clear3DLine(int lineNo) => lineSeMap.Remove(lineNo);

    public int Play3DLine(int index, int lineNo, float audible, float inner)
    {
        var emitter = Pool.Rent();
        emitter.SetLineSoundObject(index, audible, inner, CollectionsMarshal.AsSpan(lineSeMap.GetValueOrDefault(lineNo)));
        return HandleOf(emitter);
    }

    public void ChangePos(int soundHandle, Vector3 pos)
    {
        var index = soundHandle - CORR_HANDLE;
        if (index >= 0 && index < Owner.Children.Count) Emitter(index).ChangePos(pos);
    }

    /// <summary>Stops one emitter, named by its handle or by the number that it plays, over some frames.</summary>
    public void StopSoundObject(int soundHandle, float fadeTime)
    {
        for (var i = 0; i < Owner.Children.Count; i++)
            if (Emitter(i) is { soundHandle: not 0 } emitter && (i + CORR_HANDLE == soundHandle || emitter.soundNumber == soundHandle))
            {
                emitter.StopSe(fadeTime);
                return;
            }
    }

    /// <summary>Bends a sound effect wherever it plays.</summary>
    public void SetPitch(int number, float pitch, float fadeTime)
    {
        for (var i = 0; i < Owner.Children.Count; i++)
            if (Emitter(i) is { soundHandle: not 0 } emitter && emitter.soundNumber == number)
                API.vuskSoundSetPitch(emitter.soundHandle, pitch, fadeTime);
    }

    /// <summary>Stops all over some frames, and forgets the lines.</summary>
    public void StopAll(float fadeTime)
    {
        for (var i = 0; i < Owner.Children.Count; i++)
            if (Emitter(i).IsVuskSoundPlaying(exact: true)) Emitter(i).StopSe(fadeTime);
        lineSeMap.Clear();
    }

    public void ReturnSoundObject(SoundObject emitter) => Pool.Return(emitter);

    protected override void OnStarted() => StartRoutine(Preload());

    protected override void OnDestroyed()
    {
        objectPool?.Dispose();
        base.OnDestroyed();
    }

    static int HandleOf(SoundObject emitter) => emitter.Owner.SiblingIndex + CORR_HANDLE;

    SoundObject Emitter(int index) => Owner.Children[index].Get<SoundObject>()!;

    IEnumerator Preload()
    {
        yield return Pool.Preload(Preloaded, eachFrame: 1);
        World.Log.Info("preload finished");
    }
}

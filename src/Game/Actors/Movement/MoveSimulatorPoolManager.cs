using System.Collections;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>Has move simulators ready before the actors need them; it makes one a frame.</summary>
public sealed class MoveSimulatorPoolManager : SingletonSkrib<MoveSimulatorPoolManager>
{
    const int PreloadCount = 64;

    public MoveSimulatorObjectPool Pool => field ??= new(Transform);

    protected override void OnStarted() => StartRoutine(Preload());

    protected override void OnDestroyed()
    {
        Pool.Dispose();
        base.OnDestroyed();
    }

    IEnumerator Preload()
    {
        yield return Pool.Preload(PreloadCount, eachFrame: 1);
        World.Log.Info("Move simulator preload finished");
    }
}

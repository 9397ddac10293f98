/*
 * Keeps one pool of name labels, built from a template on first use and filled ahead one label a
 * frame. Callers pair Rent with Return; a script change returns those still standing directly
 * below the models' root.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Hud;

/// <summary>Lends out the names that the people of a memory wear, and takes all back when the script changes.</summary>
public sealed class Text3DPoolManager : SingletonSkribFast<Text3DPoolManager>
{
    const int Preloaded = 8;

    [Setting] internal Text3D omoideNameTempra = null!;

    Text3DPool? omoideNamePool;

    Text3DPool Pool => omoideNamePool ??= new(Owner, omoideNameTempra);

    public static void CollectOmoide()
    {
        if (Instance is not { } manager || ObjectHolder.Transform?.Owner.Children is not { } models) return;
        // Return moves the label to another parent, so going backwards keeps the remaining indexes
        // valid.
        for (var i = models.Count - 1; i >= 0; i--)
            if (models[i].Get<Text3D>() is { } label) manager.Return(label);
    }

    public Text3D Rent() => Pool.Rent();

    public void Return(Text3D label) => Pool.Return(label);

    protected override void OnStarted()
    {
        StartRoutine(Preload());
        OrvelEngine.onChangeScript += CollectOmoide;
    }

    protected override void OnDestroyed()
    {
        OrvelEngine.onChangeScript -= CollectOmoide;
        // Uses the field, as the property would build a pool only to dispose of it.
        omoideNamePool?.Dispose();
        base.OnDestroyed();
    }

    IEnumerator Preload()
    {
        yield return Pool.Preload(Preloaded, eachFrame: 1);
        World.Log.Info("omoide preload finished");
    }
}

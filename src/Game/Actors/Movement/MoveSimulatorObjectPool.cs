/*
 * Lends out move simulators, each on a child object of its own below parentTransform.
 * CreateInstance makes that child inactive, OnBeforeRent resets its local placement before Init,
 * and OnBeforeReturn clears its target and hangs it back under the parent.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Keeps move simulators that no actor needs just now below one object.</summary>
public sealed class MoveSimulatorObjectPool : ComponentPool<MoveSimulator>
{
    /// <summary>
    /// Only passed to ExpectChildren; this class itself turns no instance away beyond it.
    /// </summary>
    const int MostIdle = 256;

    readonly Transform parentTransform;

    public MoveSimulatorObjectPool(Transform parentTransform)
    {
        this.parentTransform = parentTransform;
        parentTransform.Owner.ExpectChildren(MostIdle);
    }

    protected override MoveSimulator CreateInstance()
    {
        var o = parentTransform.Owner.AddChild("MoveSimulator");
        o.Active = false;
        return o.Add<MoveSimulator>();
    }

    protected override void OnBeforeRent(MoveSimulator instance)
    {
        base.OnBeforeRent(instance);
        instance.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        instance.Init();
    }

    protected override void OnBeforeReturn(MoveSimulator instance)
    {
        instance.CleanUp();
        instance.InitializeTarget(CharacterFactory.ModelType.MODEL_NONE, 0, null);
        // The local placement needn't be put right here, since OnBeforeRent resets it.
        instance.Owner.SetParent(parentTransform.Owner, keepWorldPlacement: false);
        base.OnBeforeReturn(instance);
    }
}

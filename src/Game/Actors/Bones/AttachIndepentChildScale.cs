using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Marks a model whose bones don't pass their scale on. It stands after the actor, does its work and goes.</summary>
public sealed class AttachIndepentChildScale : Component
{
    protected override void OnCreated()
    {
        if (Get<Actor>() is { } actor && actor.GetBone("root") is { } root)
        {
            root.Owner.GetOrAdd<IndepentChildScale>();
            actor.RefreshBoneCache();
        }
        Destroy();
    }
}

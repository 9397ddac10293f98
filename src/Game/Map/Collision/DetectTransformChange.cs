using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sync;

namespace Velmor.Game.Map;

/// <summary>Has collision follow an object of the map that moves, turns or grows.</summary>
public sealed class DetectTransformChange : Component
{
    Matrix4x4 previous;

    protected override void OnCreated() => previous = Transform.LocalToWorld;

    protected override void OnLateFrame()
    {
        if (Transform.LocalToWorld == previous || SyncPhysicsTransform.Instance is not { } physics || physics.IsNeedSynchronize()) return;
        previous = Transform.LocalToWorld;
        physics.RequestSynchronize();
    }
}

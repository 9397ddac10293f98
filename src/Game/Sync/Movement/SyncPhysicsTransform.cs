using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sync;

/// <summary>Lets all colliders take over their objects' places, at most once a frame and only when somebody asks.</summary>
public sealed class SyncPhysicsTransform : SingletonSkribFast<SyncPhysicsTransform>
{
    bool needSync;

    public void RequestSynchronize() => needSync = true;

    public bool IsNeedSynchronize() => needSync;

    protected override void OnLateFrame()
    {
        if (!needSync) return;
        needSync = false;
        CollisionSpace.Of(World).SyncTransforms();
    }
}

using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Sync;

/// <summary>Shares an object's movement in a room, and knows whether the object is to follow the room just now.</summary>
public abstract class MovementSynchronizeAdapter
{
    int syncCount;

    /// <summary>Where the shared object stood at the last update.</summary>
    public virtual Vector3 ShadowPosition { get; set; }

    public virtual bool Enable { get; set; }

    /// <summary>The owner has fallen silent on his way, and the object waits for him where it is.</summary>
    public abstract bool IsStranded { get; }

    /// <summary>Following is in effect.</summary>
    public abstract bool EnableMoveSync { get; set; }

    /// <summary>Several parties may want the object to follow: true adds a hold, false withdraws one.</summary>
    public bool IsNetworkSynchronized
    {
        get => syncCount != 0;
        set => syncCount = Math.Max(syncCount + (value ? 1 : -1), 0);
    }

    /// <summary>After the next switch the actor eases in, instead of jumping.</summary>
    public bool InterpolateGaps { get; set; }

    /// <summary>The actor eases in; setting it starts over.</summary>
    public bool Interpolation
    {
        get;
        set
        {
            field = value;
            interpolationTime = 0;
        }
    }

    /// <summary>Updates of easing that are done.</summary>
    protected float interpolationTime { get; set; }

    /// <summary>True when following has just begun or ended.</summary>
    public virtual bool SwitchNetworkSync()
    {
        var isWanted = IsNetworkSynchronized && StageManager.IsNetworkSynchronize;
        if (!Enable || EnableMoveSync == isWanted) return false;
        EnableMoveSync = isWanted;
        Interpolation = InterpolateGaps;
        return true;
    }

    /// <summary>Binds the shared object; null lets it go.</summary>
    public abstract void InitializeComponents(SceneObject? shared);

    public abstract void ResetPosition(Vector3 position, Vector3 velocity, Quaternion rotation);

    /// <summary>The owner hands the actor's place to the room; the others put the actor where the room has it.</summary>
    public abstract unsafe void UpdateTransform(SharedParam* record, Transform actor, bool isLocal);
}

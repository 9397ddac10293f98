using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>A combined action.</summary>
public sealed class NotificationCombiActionParam
{
    [NeverAbsent] public ObjUID ownerId = new();
    public short actionType;

    /// <summary>0 for none.</summary>
    public int itemIndex;

    /// <summary>Or the x of the target ring, in hundredths.</summary>
    public int attribute;

    /// <summary>Or the packed target.</summary>
    public short combiCount;

    /// <summary>The z of the target ring in hundredths, where it matters.</summary>
    public int otherParams;

    public void Clear() => ownerId.Reset();
}

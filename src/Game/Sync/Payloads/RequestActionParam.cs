using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>An action that a member asks the host to allow.</summary>
public sealed class RequestActionParam
{
    /// <summary>An <see cref="OrvelActionType"/>.</summary>
    public short actionType;

    [NeverAbsent] public ObjUID ownerId = new();
    [NeverAbsent] public ObjUID targetId = new();
    [NeverAbsent] public ObjUID nearId = new();
    public byte param1;
    public byte param2;

    public void Clear()
    {
        ownerId.Reset();
        targetId.Reset();
        nearId.Reset();
    }
}

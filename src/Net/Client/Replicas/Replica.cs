using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Replicas;

/// <summary>An object of the game that exists once in a room and has a likeness at every member.</summary>
[QuorlClass(Wire.Replica + "model.Replica")]
public sealed class Replica : IModel
{
    public int objectType;
    public UID? ownerUid;
    public long primaryKey;
    [NeverAbsent]
    [Untrusted]
    public Dictionary<int, object?> properties = [];
    public long roomId;
}

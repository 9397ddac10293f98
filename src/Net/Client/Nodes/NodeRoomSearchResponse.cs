using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Nodes;

/// <summary>Carries the rooms found, and the room servers they are on.</summary>
[QuorlClass(Wire.Node + "message.NodeRoomSearchResponse")]
public sealed class NodeRoomSearchResponse<T, R> : DefaultResponseMessage
{
    [NeverAbsent]
    public List<R> nodeRooms = [];
    [NeverAbsent]
    public List<T> nodes = [];
}

using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms.Messages;

/// <summary>A call of a method of a shared object, as a relay carries it from member to member.</summary>
[QuorlClass("veltrane.quorl.quend.message.RpcMessage")]
public sealed class RpcMessage
{
    [NeverAbsent]
    public object?[] arguments = [];
    public long instanceId;
    public int procedureHash;
}

namespace Velmor.Net.Client.Core;

/// <summary>The beginnings of the names under which the classes of the realtime service travel.</summary>
static class Wire
{
    public const string Core = "veltrane.quorl.server.core.";
    public const string Filter = Core + "model.manager.filter.";
    public const string Room = "veltrane.quorl.server.room.message.";
    public const string MatchRoom = "veltrane.quorl.server.match.room.";
    public const string Node = "veltrane.quorl.server.node.";
    public const string MatchNode = "veltrane.quorl.server.match.node.model.";
    public const string Replica = "veltrane.quorl.server.replica.";
}

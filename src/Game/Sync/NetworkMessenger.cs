namespace Velmor.Game.Sync;

/// <summary>Sends and receives the messages of one object in a room.</summary>
// WAITS: NetworkMessenger
public sealed class NetworkMessenger
{
    // WAITS: NetworkMessenger.SendItemThrowActionMessage
    public void SendItemThrowActionMessage(ObjUID item) { }
}

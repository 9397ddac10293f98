namespace Velmor.Game.Web;

/// <summary>Reports that the host has closed the room.</summary>
public sealed class RoomCloseSequencer : RetryableWebApiSequencer
{
    /// <summary>The id of the room's record, not its search id.</summary>
    public long RoomId { get; private set; }

    public static RoomCloseSequencer Request(long roomId)
    {
        var sender = ApiSequenceController.Instance!.Replace<RoomCloseSequencer>();
        sender.RoomId = roomId;
        return sender;
    }

    protected override void Send()
    {
        var close = NetworkManager.WebApi!.Room.Close;
        close.OnResponse += ResponseCallback;
        close.Message.room_id = RoomId;
        close.Send();
    }

    protected override void Clean() => NetworkManager.WebApi?.Room.Close.OnResponse -= ResponseCallback;
}

/*
 * Sends the result of a stage through one of two requests, chosen by whether there are logs.
 * Request only stores the values; the base class calls Send from a later frame, and calls Clean
 * and Send again for each retry.
 */
using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>Reports how a co-op stage ended.</summary>
public sealed class RoomResultSequencer : RetryableWebApiSequencer
{
    /// <summary>The kind of ending, as the service counts them.</summary>
    public int Mode { get; private set; }

    /// <summary>Only the host has it.</summary>
    public RoomLog? Logs { get; private set; }

    public static RoomResultSequencer Request(int mode, RoomLog? logs)
    {
        var sender = ApiSequenceController.Instance!.Replace<RoomResultSequencer>();
        sender.Mode = mode;
        sender.Logs = logs;
        return sender;
    }

    protected override void Send()
    {
        var room = NetworkManager.WebApi!.Room;
        if (Logs is null)
        {
            room.Result.Message.status = Mode;
        }
        else
        {
            room.OwnerResult.Message.status = Mode;
            room.OwnerResult.Message.logs = Logs;
        }
        ActionOf(room).OnResponse += ResponseCallback;
        ActionOf(room).Send();
    }

    protected override void Clean()
    {
        if (NetworkManager.WebApi is { } client) ActionOf(client.Room).OnResponse -= ResponseCallback;
    }

    /// <summary>
    /// Send and Clean both choose by Logs, so it must not change in between, or Clean would
    /// unsubscribe from the wrong request.
    /// </summary>
    IWebApiRequestManager ActionOf(RoomApiController room) => Logs is null ? room.Result : room.OwnerResult;
}

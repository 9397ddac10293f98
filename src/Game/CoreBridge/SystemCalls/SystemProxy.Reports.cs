using Velmor.Game.Session;
using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

// What the web service is told.
partial class SystemProxy
{
    /// <summary>Reports how the room's stage ended. With the modes 0 and 1 the host adds who was there, and how long.</summary>
    public static void SendMultiResult(int mode)
    {
        RoomLog? logs = null;
        if (mode is 0 or 1 && RoomManager.IsHost && RoomManager.GetParser() is { RoomLogs: { } open } room)
            logs = Close(open, room.CurrentMember, UnixTime.Now);
        var report = RoomResultSequencer.Request(mode, logs);
        report.DeleteOnSuccess = true;
        report.DeleteOnFailure = true;
    }

    public static void OnReloadCaravanWork(int index, int year) => NetworkManager.Sequencer?.UserUpdate.UpdateCaravanParam(index, year);

    /// <summary>Ends the log, and each stay in it that has no end yet.</summary>
    internal static RoomLog Close(RoomLog logs, UserHistory? seats, long now)
    {
        logs.close_time = now;
        foreach (var stay in logs.users)
        {
            if (seats?.members.FirstOrDefault(m => m is { user_id: not 0 } && m.user_id == stay.user_id) is not { } member) continue;
            if (member.end_time == 0) stay.leave_time = now;
            else if (stay.join_time == stay.leave_time) stay.leave_time = member.end_time;
        }
        return logs;
    }
}

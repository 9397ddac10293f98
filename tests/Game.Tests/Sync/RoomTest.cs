using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Tests.Net;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Tests.Sync;

/// <summary>A room of four seats on a real server, in which the host sits already.</summary>
public abstract class RoomTest : ServedRuns
{
    const int Marker = 0x99, Number = 100_001;

    /// <param name="furnish">Runs in the host's client when the room is made.</param>
    protected RoomTest(Action? furnish = null)
    {
        Host = Admit();
        var users = new UserHistory
        {
            members = [.. Enumerable.Range(0, 4).Select(seat => new UserProperty { user_id = RoomMember.UserOf(seat) })],
        };
        Host.Do(() => SetRoomParameter(RoomFields.CurrentMember, JsonRecords.Write(users), force: true));
        Host.Do(() => SetRoomParameter(RoomFields.SearchId, (double)Number, force: true));
        Host.Do(() => furnish?.Invoke());
        Seat(Host);
    }

    protected RoomMember Host { get; }

    protected List<RoomMember> Members { get; } = [];

    protected RoomMember Join() => Seat(Admit());

    /// <summary>Takes all members into the stage, and forgets what their cores were told on the way.</summary>
    protected void StartAll()
    {
        var waits = Members.ConvertAll(member => member.WaitToLoad());
        foreach (var (member, wait) in Members.Zip(waits))
        {
            WaitFor(() => wait.IsDone);
            member.StartStage();
        }
        WaitFor(() => Members.TrueForAll(member => member.Get(StageManager.CheckOrvelUpdate)));
        Members.ForEach(member => member.Told.Clear());
    }

    /// <summary>Ends when all that the members have sent so far has arrived, and the answers to it.</summary>
    protected void Settle()
    {
        for (var round = 0; round < 3; round++)
        {
            foreach (var member in Members) member.Do(() => StageManager.SendOrvelSyncMessage(Marker, 0, 0));
            WaitFor(() => Members.TrueForAll(member => member.Told.Count(IsMarker) == Members.Count));
            Members.ForEach(member => member.Told.RemoveAll(IsMarker));
        }

        static bool IsMarker(string told) => told.EndsWith($" {Marker:X} 0 0");
    }

    protected void Quit(RoomMember member)
    {
        Members.Remove(member);
        Quit(member.Player);
    }

    /// <summary>Somebody comes in who has yet to ask for his seat.</summary>
    protected RoomMember Admit()
    {
        var member = new RoomMember(AddPlayer(), Members.Count);
        Enter(member.Player);
        Members.Add(member);
        WaitFor(() => Members.Count == 1 || member.Player.Network.roomSession.replicaData.Count > 0);
        return member;
    }

    RoomMember Seat(RoomMember member)
    {
        member.Arrive();
        WaitFor(() => member.Get(() => MyPartyId >= 0 && StageManager.IsSyncCaravanWork(MyPartyId)));
        Settle();
        return member;
    }
}

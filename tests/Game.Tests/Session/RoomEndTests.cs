/*
 * Deletes a room under its members and checks which message each core is told, depending on the
 * step it is in. The host deletes, and the guests' Told lists are watched until the message
 * arrives.
 */
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Tests.Sync;

namespace Velmor.Game.Tests.Session;

public class RoomEndTests : RoomTest
{
    const string Lost = "message -1 10003 0 6";
    const string Closed = "message -1 10004 0 0";

    [Fact]
    public void A_room_that_goes_in_the_continue_step_is_lost_to_each_core()
    {
        Join();
        Members.ForEach(member => member.Do(() => Assert.True(RoomManager.InitContinueMode())));
        DeleteRoom();
        WaitFor(() => Members.TrueForAll(member => member.Told.Contains(Lost)));
    }

    [Fact]
    public void A_core_in_its_closing_step_hears_once_and_the_step_does_not_reach_into_the_next_room()
    {
        var guest = Join();
        var hasEnded = false;
        guest.Do(RoomManager.InitClosingMode);
        guest.Do(() => QuorlNetwork.instance.roomSessionClosed += _ => hasEnded = true);
        DeleteRoom();
        WaitFor(() => guest.Told.Contains(Closed));
        // The session ends after the message was told, and this second ending must not tell it
        // again.
        guest.Do(() => QuorlNetwork.instance.roomSession.Disconnect());
        WaitFor(() => hasEnded);
        Assert.Single(guest.Told, Closed);

        Assert.False(guest.Connection.ShouldDisconnectIfRoomDeleted);
        // The closing step outlives the room it was set in; JoinReset ends it, so that a deletion
        // of the next room disconnects again.
        guest.Do(RoomManager.JoinReset);
        Assert.True(guest.Connection.ShouldDisconnectIfRoomDeleted);
    }

    void DeleteRoom() => Host.Do(() => QuorlNetwork.instance.DeleteRoom(QuorlNetwork.instance.room!.primaryKey, null, null, null));
}

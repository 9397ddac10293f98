/*
 * Checks when a room reserved for friends opens, by stepping the host's client until
 * CurrentJoinType changes.
 */
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Tests.Sync;

public sealed class RoomOpeningTests() : RoomTest(ReserveForFiveMinutes)
{
    float Battle => Host.Get(() => SyncTimeManager.SyncTime - GetParser().StartBattleTime);

    [Fact]
    public void A_room_for_friends_opens_when_the_battle_has_lasted_its_reserve_time()
    {
        // Twenty seconds go by before the battle, so a reserve counted from the making of the room
        // would end too early.
        for (var frame = 0; frame < 20 * Clock.FrameRate; frame++) Host.Player.StepFrame();
        StartAll();
        while (Host.Get(() => CurrentJoinType) == JoinType.FriendOnly && Battle < 310) Host.Player.StepFrame();
        Assert.InRange(Battle, 300, 300.1);
    }

    static void ReserveForFiveMinutes()
    {
        // In minutes: 5 gives the 300 seconds expected above.
        QuorlNetwork.instance.room!.properties!["reserve_time"] = 5;
        CurrentJoinType = JoinType.FriendOnly;
    }
}

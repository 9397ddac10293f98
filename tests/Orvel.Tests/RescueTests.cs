/*
 * Walks the hero from the start at z 20 to z 80, sends the rescue message and looks where he
 * stands. With a camera that follows him he must be back at 20; with one that moves to a fixed
 * place he must have stayed at 80.
 */
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public unsafe class RescueTests
{
    [Theory]
    [InlineData("camera follow", 20)]
    [InlineData("camera 20 60 -200 to 20 10 -300", 80)]
    public void A_member_is_brought_back_to_the_start_unless_a_scene_looks_elsewhere(string camera, float z)
    {
        using var client = new FakeClient();
        client.Sources["cave_0.cft"] = $"""
            battle
            zone mouth
                map 27 0
                start 20 0 20
                view 180
                enter
                    {camera}
            """;
        client.ChangeScript("cave_0", anew: true);
        client.Advance(30);
        new Player(client).WalkTo(20, 80);
        client.Within(core => core.Orvel_ReceiveSyncMessage(-1, OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RESCUE, 0, 0));
        client.Advance(2);

        // WalkTo stops as soon as he is within 3 of the goal, which the tolerance of 5 allows for.
        Assert.Equal(z, client.Hero->m_pos.Z, 5f);
    }
}

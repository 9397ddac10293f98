using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public unsafe class AdventureTests
{
    [Fact]
    public void A_new_journey_leads_from_the_opening_to_the_village()
    {
        using var client = new FakeClient();
        var player = new Player(client) { View = 0 };
        client.ChangeScript("kq44_1", anew: true);
        player.WaitFor("world");
        Assert.Empty(client.Errors);

        player.WalkTo(-20, 100);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        player.WaitFor("village_0");

        player.View = World.Flat.HalfTurn;
        player.WalkTo(0, 22);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(40);
        Assert.Contains(2003, client.Messages);
        Assert.Equal(3, client.Member(0)->m_item_array[624]);

        player.WalkTo(20, 140);
        player.WaitFor("world");
        Assert.Empty(client.Errors);
    }

    [Theory]
    [InlineData("river_0", 0, "world")]
    [InlineData("gob_0", 1, "festa_0")]
    public void A_dungeon_can_be_gone_through_to_its_end(string script, int dungeon, string next)
    {
        using var client = new FakeClient();
        var player = new Player(client);
        client.ChangeScript(script, anew: true);
        client.Advance(60);

        player.FightAll();
        player.WalkTo(20, -200);
        client.Advance(200);
        player.FightAll();
        player.WaitFor(next);

        Assert.Equal(1, client.Game->m_clear_top[dungeon]);
        Assert.Empty(client.Errors);
    }
}

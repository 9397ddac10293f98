using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public unsafe class FightTests
{
    const int Foe = 125;

    public const string Arena = """
        battle 0
        zone arena
            map 1 1
            start 20 0 90 facing 180
            view 180
            monster claw
                is 20
                at 20 0 0
        """;

    // The winner strikes while the claw rests and steps back when it lifts its arm; the loser only strikes.
    [Theory]
    [InlineData("won", true)]
    [InlineData("lost", false)]
    public void TheOldClawTakesThought(string recording, bool wins)
    {
        using FakeClient client = Begin(Arena);

        foreach (PadStatusParam pad in Recording.Read(recording))
            client.Step(pad);
        client.Advance(2);

        Assert.Equal(wins, client.Body(Foe)->m_nowHP == 0);
        Assert.Equal(wins, client.Hero->m_nowHP > 0);
    }

    static FakeClient Begin(string arena)
    {
        var client = new FakeClient(7);
        client.Sources["arena.cft"] = arena;
        client.ChangeScript("arena", anew: true);
        client.Advance(30);
        return client;
    }
}

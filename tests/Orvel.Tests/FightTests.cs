using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public unsafe class FightTests
{
    const int OldMaw = 20, ThornKing = 21;
    const int Foe = 125;

    // The winner strikes three times while the foe rests, then keeps away until it has struck again; the loser only strikes.
    [Theory]
    [InlineData(OldMaw, "maw-won", true)]
    [InlineData(OldMaw, "maw-lost", false)]
    [InlineData(ThornKing, "king-won", true)]
    public void A_boss_takes_thought(int boss, string recording, bool wins)
    {
        using var client = Challenge(boss);

        foreach (var pad in Recording.Read(recording)) client.Step(pad);
        client.Advance(2);

        Assert.Equal(wins, client.Body(Foe)->m_nowHP == 0);
        Assert.Equal(wins, client.Hero->m_nowHP > 0);
    }

    static FakeClient Challenge(int boss)
    {
        var client = new FakeClient(7);
        client.Sources["arena.cft"] = $"""
            battle
            zone arena
                map 1 1
                start 20 0 90 facing 180
                view 180
                monster boss
                    is {boss}
                    at 20 0 0
            """;
        client.ChangeScript("arena", anew: true);
        client.Advance(30);
        return client;
    }
}

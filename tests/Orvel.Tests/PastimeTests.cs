/*
 * Plays pastimes through to their outcome and checks what is left: a painted pixel, money or a
 * prize. Visit loads a script anew, lets it settle and walks the hero to a spot, where pressing A
 * sets things going. The tests give the core callbacks in place of a player's answers. These are
 * static and can't capture a test's client, so Closing and Bet find it through Run.Current and
 * return its Choice, which has to be set before the core asks.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public unsafe class PastimeTests
{
    const ushort Paint = 0x7F22;

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void A_painting_stays_only_when_it_is_kept(int closing, bool stays)
    {
        using var client = Visit("zib_0", 20, 2);
        client.Within(core =>
        {
            core.Orvel_SetFunctionIP((int)FuncIP.PickZibFur, (delegate* unmanaged<ZibPaintPickParam*, int>)&Stroke);
            core.Orvel_SetFunctionIV((int)FuncIV.GetZibboPaintCloseState, (delegate* unmanaged<int>)&Closing);
        });

        // Player.Press marks the button as newly pressed in each of the 20 frames, while Tap lets
        // go after one.
        for (var frame = 0; frame < 20; frame++) client.Step(Player.Press(PadStatusFlag.PAD_BUTTON_A));
        // Without this check the case that expects no paint would also pass if no stroke had ever
        // been made.
        Assert.Equal(Paint, FirstPixel(client));
        client.Choice = closing;
        client.Advance(3);

        Assert.Equal(stays, FirstPixel(client) == Paint);
    }

    // With the same seed the same runner wins, whoever is chosen.
    [Fact]
    public void One_of_eight_bets_is_paid_and_the_others_cost_their_stake()
    {
        // Each runner gets a client of his own, so that no race starts with the money or the state
        // that another has left.
        var gains = Enumerable.Range(0, 8).Select(runner =>
        {
            using var client = Visit("games_0", 50, 62);
            client.Within(core => core.Orvel_SetFunctionIP((int)FuncIP.OpenCowRaceUI, (delegate* unmanaged<void*, int>)&Bet));
            client.Choice = runner;
            var before = client.Member(0)->m_wuz;
            new Player(client).Tap(PadStatusFlag.PAD_BUTTON_A);
            client.Advance(300);
            return client.Member(0)->m_wuz - before;
        }).ToList();

        Assert.Single(gains, gain => gain > 0);
        // Together with the single gain above zero this accounts for all eight: one winner, and
        // seven who lose exactly 10.
        Assert.Equal(7, gains.Count(gain => gain == -10));
    }

    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(0, 0, 0)]
    [InlineData(1, 1, 0)]
    public void Only_who_catches_enough_gets_a_prize_that_the_caravan_lacks(int playsItself, short anothers, int prizes)
    {
        const int FirstPrize = 821;
        using var client = Visit("games_0", -66, 97);
        client.Member(1)->m_bUse = 1;
        // The first and the last case differ only here: once member 1 holds the prize, playing
        // brings member 0 none.
        client.Member(1)->m_item_array[FirstPrize] = anothers;
        client.Within(core => core.Orvel_SetFunctionIV((int)FuncIV.IsAutoVarlinJump, (delegate* unmanaged<int>)&Closing));
        new Player(client).Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(30);
        client.Choice = playsItself;
        client.Advance(600);

        Assert.Equal(prizes, client.Count(FirstPrize));
    }

    static FakeClient Visit(string script, float x, float z)
    {
        var client = new FakeClient();
        client.ChangeScript(script, anew: true);
        client.Advance(30);
        new Player(client).WalkTo(x, z);
        return client;
    }

    static ushort FirstPixel(FakeClient client)
    {
        var fur = new ushort[4096];
        client.Within(core =>
        {
            // The array must not move while the core writes to it through the raw pointer.
            fixed (ushort* pixels = fur) core.Orvel_GetZibFurTexture(pixels);
        });
        return fur[0];
    }

    [UnmanagedCallersOnly]
    static int Stroke(ZibPaintPickParam* pick)
    {
        *(ushort*)pick->buffer = Paint;
        return 1;
    }

    [UnmanagedCallersOnly]
    static int Closing() => Run.Current.Get<FakeClient>().Choice;

    [UnmanagedCallersOnly]
    static int Bet(void* race) => Run.Current.Get<FakeClient>().Choice;
}

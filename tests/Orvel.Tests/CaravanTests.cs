/*
 * Checks the commands, found items, family and letters of member 0. The tests call entries of the
 * core inside Within or step the client with pad input, then read the member's arrays through its
 * pointer. Most of them begin in a small battle zone without foes, so nothing but the input
 * changes the state.
 */
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Entries;

namespace Velmor.Orvel.Tests;

public unsafe class CaravanTests
{
    const string Meadow = "battle\nzone meadow\n    map 1 1\n    start 20 0 20";
    const short Rune = 424;

    [Fact]
    public void A_joined_command_replaces_the_one_that_it_overlaps()
    {
        using var client = FakeClient.Begin(Meadow);

        client.Within(core =>
        {
            core.Orvel_UniteCommand(3, 2, 1020, 0);
            core.Orvel_UniteCommand(2, 2, 1024, 0);
        });

        // The first command takes slots 3 and 4, the second 2 and 3. They share slot 3, so the
        // second wins: 1024 in slot 2, -1 in slot 3 as its continuation, and slot 4 back to 0.
        Assert.Equal([1024, -1, 0], client.Member(0)->m_UniteComList_array[2..5].ToArray());
    }

    [Fact]
    public void Both_shoulders_choose_the_attack_also_when_one_comes_first()
    {
        using var client = FakeClient.Begin(Meadow);
        client.Within(core => core.Orvel_SetCommand(2, 624, 0));
        // The choice starts away from the attack, which has index 0, so that the result can't be
        // right by mere inaction.
        client.Member(0)->m_idxComList = 1;

        client.Step(Player.Press(PadStatusFlag.PAD_TRIGGER_R));
        // Both buttons are held, but only the left one is new in this frame. This is the usual
        // case, as two fingers seldom press in the same frame.
        client.Step(
            Player.Press(PadStatusFlag.PAD_TRIGGER_L | PadStatusFlag.PAD_TRIGGER_R) with { m_down = (uint)PadStatusFlag.PAD_TRIGGER_L });

        Assert.Equal(0, client.Member(0)->m_idxComList);
    }

    [Fact]
    public void A_command_that_is_chosen_during_a_blow_comes_after_it()
    {
        using var client = FakeClient.Begin(Meadow);
        client.Within(core => core.Orvel_SetCommand(2, 624, 0));

        client.Step(Player.Press(PadStatusFlag.PAD_BUTTON_A));
        client.Step(default);
        client.Step(Player.Press(PadStatusFlag.PAD_TRIGGER_R));
        // The blow is still going on, so the choice must wait; it has to be made by itself within
        // the next 60 frames.
        Assert.Equal(0, client.Member(0)->m_idxComList);
        client.Advance(60);

        Assert.Equal(1, client.Member(0)->m_idxComList);
    }

    [Theory]
    [InlineData(false, -1)]
    [InlineData(true, Rune)]
    public void A_rune_that_was_found_stays_among_the_commands_only_if_it_was_chosen(bool isChosen, short command)
    {
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        client.Member(0)->m_item_array[ItemEntry.FirstFound] = Rune;
        // The rune is put among the commands in both cases. Only AddArtifact, which marks it as
        // chosen, lets it outlast DeleteBattleItems; otherwise the slot falls back to -1.
        client.Within(core =>
        {
            core.Orvel_SetCommand(2, Rune, 0);
            if (isChosen) core.Orvel_AddArtifact(Rune, 0);
            core.Orvel_DeleteBattleItems();
        });
        Assert.Equal(command, client.Member(0)->m_comlist_array[2]);
    }

    [Theory]
    [InlineData(2, 3, 11)]
    [InlineData(5, 5, 12)]
    public void The_trade_decides_the_family_and_only_those_write_who_belong_to_it(byte trade, int relatives, int letters)
    {
        const int TradeAt = 21;
        using var client = FakeClient.Begin(Meadow);

        client.Within(core =>
        {
            var choices = stackalloc byte[23];
            choices[TradeAt] = trade;
            core.Orvel_SetPlayerStatus(choices, 0);
            core.Orvel_DebugLetterALL_SET(0, 0);
        });

        // Slots 19 to 24 name the relatives, and one that is missing isn't above 0. Trade 2 leaves
        // three of them and trade 5 leaves five.
        Assert.Equal(relatives, client.Member(0)->m_evtWord_array[19..25].ToArray().Count(person => person > 0));
        Assert.Equal(letters, client.Member(0)->m_numLetter);
    }

    [Fact]
    public void An_answer_from_the_world_map_reaches_the_relative_though_no_letter_is_left_to_bring()
    {
        const uint Replied = 4, FromMother = 1;
        using var client = FakeClient.Begin(Meadow);
        client.Within(core => core.Orvel_DebugLetterALL_SET(0, 0));
        var letters = new Span<CLetterWork>(&client.Member(0)->m_letter_array, client.Member(0)->m_numLetter);
        ref var answered = ref letters[^1];
        // The sender is kept in nine bits from bit 5 on. The shift binds before the mask, so flags
        // of 32 would give sender 1.
        Assert.Equal(FromMother, answered.m_flags >> 5 & 511);
        (answered.m_flags, answered.m_bSentWuz, answered.m_sentItem) = (answered.m_flags | Replied, 1, 500);
        Span<byte> likes = client.Game->m_like_top;
        var before = likes[..8].ToArray().Sum(like => like);

        client.Within(_ => Assert.False(Run.Current.Get<Border.Seat>().Core!.Remote.Spoils.BringLetter()));

        // BringLetter returned false, and still the reply was marked and the likes rose. The sum
        // over eight entries is compared, so it doesn't matter here which of them grew.
        Assert.Equal((1u, 15), (answered.m_replyFlags, likes[..8].ToArray().Sum(like => like) - before));
    }
}

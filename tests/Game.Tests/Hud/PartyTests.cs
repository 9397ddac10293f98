/*
 * Checks the party display: how hearts follow hit points, which portrait a member gets, and when
 * panels appear or go. Join puts a member with given points into a seat and resets its hearts;
 * tests then write to the member's record, let frames pass and read the hearts back as text
 * through Sixths. The four portraits correspond to the four panels of the HUD run.
 */
using Velmor.Engine;
using Velmor.Game.Hud;
using Velmor.Game.Tests.Actors;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Hud;

public sealed class PartyTests : HudRun
{
    /// <summary>
    /// Two distinct sprites, so that a test can tell by reference which one a heart has taken.
    /// </summary>
    readonly Sprite[] fillings = [.. Enumerable.Range(0, 2)
        .Select(_ => new Sprite { Texture = new Picture(1, 1), Area = new(0, 0, 1, 1) })];
    readonly PlayersUI party;

    public PartyTests() => party = Part<PlayersUI>(ui => ui.portraits = [.. Enumerable.Range(0, 4).Select(_ => Portrait())]);

    /// <summary>
    /// The first portrait belongs to the own member, whatever the seat.
    /// </summary>
    PartyPortrait Own => party.portraits[0];

    /// <summary>
    /// A point is half a heart, or three sixths. With 9 points at most there are four hearts, so 5
    /// points read "6 6 3 0". Going from 1 to 4, four frames fill the first heart from 3 to 6 and
    /// put one sixth in the second. A maximum of 20 would need ten hearts, but the row ends at
    /// eight.
    /// </summary>
    [Theory]
    [InlineData(9, 5, 5, 0, "6 6 3 0")]
    [InlineData(6, 6, 5, 1, "6 6 5")]
    [InlineData(6, 6, 5, 9, "6 6 3")]
    [InlineData(6, 5, 4, 3, "6 6 0")]
    [InlineData(6, 1, 4, 4, "6 1 0")]
    [InlineData(9, 9, 8, 3, "6 6 6 6")]
    [InlineData(20, 20, 15, 15, "6 6 6 6 6 6 6 3")]
    public void Hearts_move_by_a_sixth_a_frame(int max, int from, int to, int frames, string sixths)
    {
        var member = Join(seat: 0, from, max);

        member.Work.m_base.m_hpNow = (ushort)to;
        Frames(frames);

        Assert.Equal(sixths, Sixths(Own));
    }

    [Fact]
    public void A_loss_shakes_heart_and_face_and_the_last_one_turns_the_portrait_grey()
    {
        var member = Join(seat: 0, hp: 1, max: 4);
        // This status entry makes the hearts take the second filling.
        member.Work.m_base.m_sta_array[2] = 1;
        member.Work.m_base.m_hpNow = 0;
        // One point is three sixths, so after two frames the heart is still draining and the face
        // keeps its colour; the third frame empties it.
        Frames(2);
        Assert.Equal([true, false], Own.hearts.heartCtrls.Take(2).Select(heart => heart.Get<UIElementShake>()!.isShaking));
        Assert.True(Own.hearts.faceShake!.isShaking);
        Assert.Equal((Color.White, fillings[1]), (Own.face.Color, Own.hearts.heartCtrls[1].heartFill.Sprite));

        Frames(1);
        Assert.Equal((Color)UIConstValues.DISABLED_COLOR, Own.face.Color);
        Assert.Equal(Own.face.Color, Own.hearts.heartCtrls[1].heartBorder.Color);
    }

    [Fact]
    public void Hearts_that_were_held_still_jump_after_a_reset()
    {
        var member = Join(seat: 0, hp: 4, max: 4);
        party.IsHpUpdate = false;
        member.Work.m_base.m_hpNow = 1;
        // Without the hold, five frames would have taken five sixths away.
        Frames(5);
        Assert.Equal("6 6", Sixths(Own));

        // The reset makes the hearts take over the current points at once; moving from 12 sixths
        // to 3 would otherwise last nine frames.
        party.ResetHearts(member.Player.ObjAdapter);
        party.IsHpUpdate = true;
        Frames(1);
        Assert.Equal("3 0", Sixths(Own));
    }

    [Theory]
    [InlineData(0, new[] { 0, 1, 2, 3 })]
    [InlineData(1, new[] { 1, 0, 2, 3 })]
    [InlineData(2, new[] { 2, 0, 1, 3 })]
    [InlineData(3, new[] { 3, 0, 1, 2 })]
    public void The_own_member_comes_first_and_the_others_by_their_seats(int own, int[] seatsShown)
    {
        FakeRoom.Join(Controller, own);
        // Each has one heart more than the number of its seat.
        foreach (var seat in Enumerable.Range(0, 4).OrderBy(seat => seat != own)) Join(seat, 2, max: 2 * seat + 2, isOwn: seat == own);

        // Seat 3 has a maximum of 8 and so four hearts; one less gives the seat back.
        Assert.Equal(seatsShown, party.portraits.Select(portrait => Sixths(portrait).Split(' ').Length - 1));
    }

    [Fact]
    public void A_portrait_needs_the_hud_and_its_member_and_all_go_with_the_own_one()
    {
        FakeRoom.Join(Controller, seat: 2);
        var own = Join(seat: 2, 2, 2);
        var first = Join(seat: 0, 2, 2, isOwn: false);
        Join(seat: 3, 2, 2, isOwn: false);
        // The portraits stand for seats 2, 0, 1 and 3, so the gap at the third panel is the empty
        // seat 1.
        Assert.Equal([true, true, false, true], Panels.Select(panel => panel.Displayed));

        Hud.Hide();
        Frames(1);
        Assert.DoesNotContain(Panels, panel => panel.Displayed);

        Hud.Show();
        first.Player.Owner.Destroy();
        Frames(2);
        Assert.Equal([true, false, false, true], Panels.Select(panel => panel.Displayed));
        // This list goes by seat, not by portrait: entry 0 is the member who left, while portrait
        // 0 is the own one.
        Assert.True(party.GetBonusPlayerDatas()[0]!.Disconect);

        own.Player.Owner.Destroy();
        Frames(2);
        Assert.DoesNotContain(Panels, panel => panel.Displayed);
    }

    [Fact]
    public void A_model_that_ends_after_its_successor_has_come_leaves_the_portrait_alone()
    {
        var former = Join(seat: 0, 2, 2);
        // Takes the same seat while the former model still exists, so the portrait must not be
        // cleared when that one ends.
        Join(seat: 0, 2, 4);

        former.Player.Owner.Destroy();
        Frames(2);

        Assert.Equal((true, "6 0"), (Panels[0].Displayed, Sixths(Own)));
    }

    /// <summary>
    /// Inactive hearts are left out, so the count of numbers is the count of hearts in use.
    /// </summary>
    static string Sixths(PartyPortrait portrait) => string.Join(' ',
        portrait.hearts.heartCtrls.Where(heart => heart.Owner.Active).Select(heart => MathF.Round(heart.heartFill.FillAmount * 6)));

    LocalMember Join(int seat, int hp, int max, bool isOwn = true)
    {
        var member = Member(seat, isOwn);
        member.Work.m_base.m_hpNow = (ushort)hp;
        member.Work.m_base.m_hpMax = (ushort)max;
        member.Player.NotifyItemStorageInitialized();
        // Resetting after the points are written makes the hearts start at these values instead of
        // moving towards them.
        party.ResetHearts(member.Player.ObjAdapter);
        Frames(1);
        return member;
    }

    PartyPortrait Portrait() => Part<PartyPortrait>(portrait =>
    {
        portrait.group = Part<CanvasGroup>();
        portrait.decoration = Part<Image>();
        portrait.face = Part<Image>();
        portrait.playerName = Part<Label>();
        portrait.connectivityIcon = Canvas.AddChild("Unlinked");
        portrait.hearts = Part<HeartRow>();
        portrait.hearts.faceShake = Part<UIElementShake>();
        portrait.hearts.heartCtrls = [.. Enumerable.Range(0, 8).Select(_ => Part<HeartController>(FillHeart))];
    });

    void FillHeart(HeartController heart)
    {
        // Added while the heart is still asleep, so it is there when the heart wakes.
        heart.Owner.Add<UIElementShake>();
        heart.heartFill = Part<Image>();
        heart.heartShade = Part<Image>();
        heart.heartBorder = Part<Image>();
        heart.heartStatus = fillings;
    }
}

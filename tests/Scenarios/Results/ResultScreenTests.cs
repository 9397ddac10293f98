using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Hud;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Results;

public sealed class ResultScreenTests : ResultRun
{
    [Fact]
    public void The_result_keeps_its_times_and_ends_once()
    {
        Start();
        Member.m_bonusCounter.m_cntKillMonster = 40;
        var opened = Frame;
        Open();
        Game.Play("wait 80\npress A");
        Assert.Equal([SE.DRAW_BONUS, SE.BONUS_COUNT_UP, SE.BONUS_OPEN, SE.BOLL_FALL, SE.DRAW_CHARA], Sounds);

        Game.Play("until selected=Next 100");
        Assert.InRange(Frame - opened, 147, 148);
        Assert.Equal(("40", 41), (Digits(0), Sounds.Count(sound => sound == SE.BONUS_COUNT_UP)));
        Assert.Equal("stand", All<Player>().Single(copy => copy.Owner.Layer == 5).ObjAdapter.animePlayer!.GetCurrentAnimationClip()!.Name);

        var left = Frame;
        Game.Play("press A\nwait 100\npress A\npress B\nuntil selected=Slot4 60");
        Assert.InRange(Frame - left, 138, 141);

        Game.Play("wait 1\npress A\npress A\nwait 55");
        Assert.Equal(0, Ends);
        Game.Play("wait 100\nexpect focus=null");
        Assert.Equal(1, Ends);
        Game.Play("walk 20 200 60");
    }

    [Fact]
    public void Points_have_no_leading_zeros()
    {
        Start();
        foreach (var (points, shown) in new[] { (5, "5"), (105, "105"), (1200, "999"), (-3, "0"), (40, "40") })
        {
            Game.Do(_ => Part("ResultPoints/Row0").Get<BonusMenuPlayerScore>()!.SetNumSprite(points));
            Assert.Equal(shown, Digits(0));
        }
    }

    [Fact]
    public void Result_after_result_looks_the_same_and_leaves_nothing_behind()
    {
        Start();
        var before = Census();
        var pictures = new List<(Vector3, Vector3, int, bool)>();
        foreach (var interruptedAfter in new[] { 1, 70, 100 })
        {
            Open();
            Game.Play($"wait {interruptedAfter}\npress A\nwait 10");
            OpenPick();
            var isMemberSeen = All<Player>().Single(copy => copy.Owner.Layer == 5).ObjAdapter.Renderers.All(part => part.Enabled);
            pictures.Add(
                (Part("Places/Place0/Frame/Rank").Transform.Position, Slot(7).Transform.Position, All<Camera>().Count, isMemberSeen));
            var textures = All<UI3DCamera>().ConvertAll(camera => camera.GetRenderTexture()!);
            Game.Play("tap Slot6\ntap Slot6\ntap Next\nwait 70");
            Assert.All(textures, texture => Assert.True(texture.IsDestroyed));
            Assert.Equal(before, Census());
        }
        Assert.True(Assert.Single(pictures.Distinct()).Item4);
        Assert.Equal((3, 3), (Ends, Count(478)));
    }

    [Theory]
    [InlineData("switched off")]
    [InlineData("destroyed")]
    [InlineData("left behind")]
    public void A_result_that_is_cut_short_lets_the_core_and_the_player_go(string how)
    {
        Start();
        OpenPick();
        Game.Play("press B\npress A\nwait 20");
        if (how == "switched off") Game.Do(_ => UIController.bonusMenu!.Owner.Active = false);
        else if (how == "destroyed") Game.Do(_ => UIController.bonusMenu!.Owner.Destroy());
        else Game.Play("start river_0");

        Game.Play("wait 30\nexpect focus=null\nexpect screens!~ArtifactPick\nwalk 20 200 60");
        Assert.Equal((1, 0), (Ends, All<UI3DCamera>().Count));
    }

    [Fact]
    public void The_core_hears_of_the_end_of_a_result_that_cannot_be_shown()
    {
        Start();
        Game.Do(_ => Assert.ThrowsAny<Exception>(() => Screen.Open(new FakeScores { Rewards = null! })));
        Game.Play("wait 2\nexpect focus=null\nwalk 20 200 60");
        Assert.Equal(1, Ends);
    }

    [Fact]
    public void A_room_is_shown_by_its_scores_and_goes_on_by_its_timer()
    {
        Start();
        var room = new FakeScores();
        room.Scores[0] = new() { active = true, totalBonus = 10, property = new() { m_cntKillMonster = 10, padding2 = 1 } };
        room.Scores[3] = new() { active = true, totalBonus = 900, property = new() { m_cntKillMonster = 900, padding2 = 0 } };
        Game.Do(_ =>
        {
            foreach (var seat in new[] { 0, 2, 3 })
            {
                PlayersUI.Instance!.GetPlayerBossFlgCounts()[seat] = true;
                PlayersUI.Instance.GetBonusPlayerDatas()[seat] = new() { PlayerID = seat, ViewName = $"Seat {seat}", CharacterID = 300 };
            }
            UIController.bonusMenu!.Open(room);
            // The others may go on to the pick before the pictures have come.
            Assert.Contains("3 pick", room.Calls);
        });
        Game.Play("wait 110\nexpect selected=null");
        Assert.Equal(["seat 0 picks 1", "seat 2 picks 2", "seat 3 picks 0", "3 pick", "timer 5 99"], room.Calls);
        Assert.Equal(
            ["f135", "f137", "f138"], All<Item>().Where(item => item.Owner.Layer == 16).Select(item => Sight.NameOf(item.Owner)).Order());
        Assert.Equal(("0", 1f), (Digits(1), Part("Places/Place1/Frame/Plate/LostLink").Get<Image>()!.Color.A));

        Game.Do(_ => Assert.False(room.OnTimeup!(99)));
        Game.Play("until screens~ArtifactPick 60");
        Assert.Equal(["Seat 3", "Seat 0", "Seat 2"], Enumerable.Range(0, 3).Select(NameAt));

        // Alone again, the frames are at home and the long count of the room has ended.
        Open();
        Sounds.Clear();
        Game.Play("wait 120");
        Assert.DoesNotContain(SE.BONUS_COUNT_UP, Sounds);
        Assert.Equal(0, Part("Places/Place0/Frame").Get<BonusMenuPlayerFrame>()!.GetPartyId());
    }

    [Fact]
    public void A_countdown_ends_only_while_its_window_is_shown()
    {
        Start();
        var (window, ends) = (Game.Find<BonusMenuTalkWindow>(), 0);
        foreach (var hides in new[] { true, false })
        {
            Game.Do(_ => window.Show());
            Game.Do(_ => window.StartCountDownPer(1, () => ends++));
            Game.Play("wait 15");
            if (hides) Game.Do(_ => window.Hide());
            Game.Play("wait 20");
            Assert.Equal(hides ? 0 : 1, ends);
        }
    }

    string NameAt(int place) => Part($"Places/Place{place}").GetInChildren<BonusMenuPlayerFrame>()!.GetName();

    string Digits(int row) => string.Concat(new[] { "Hundreds", "Tens", "Ones" }
        .Select(place => Part($"ResultPoints/Row{row}/Points/{place}"))
        .Where(digit => digit.Active).Select(digit => digit.Get<Image>()!.Sprite!.Name[^1]));

    (int Cameras, int Copies) Census() => (All<Camera>().Count, All<Actor>().Count(actor => actor.ObjAdapter?.handle is null or 0));
}

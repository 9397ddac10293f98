using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using Velmor.Game.Save;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using Velmor.Scenarios.Members;
using static Velmor.Game.Caravan.MemberLook;

namespace Velmor.Scenarios.Pastimes;

public sealed class LookTests : MembersRun
{
    const string AskInNest =
        "start zib_0 veteran\nwait 40\nwalk 20 2 200\npress A\nread 100\nwait 10\npress Down\npress A\nuntil screens~Looks 60\nwait 70";

    MonomaneUIController Selector => Run.Find<MonomaneUIController>();

    [Theory]
    [InlineData(true, 1, 0, 0, Fit.Choosable)]
    [InlineData(false, 1, 0, 0, Fit.Closed)]
    [InlineData(true, 1, 0, 310, Fit.Worn)]
    [InlineData(true, 2, 0, 0, Fit.OtherRace)]
    [InlineData(true, 1, 1, 0, Fit.OtherGender)]
    [InlineData(true, 0, 1, 0, Fit.OtherRaceAndGender)]
    public void A_look_fits_a_member_of_its_tribe_and_sex(bool isOpen, int race, int gender, int worn, Fit fit) =>
        Assert.Equal(fit, Judge(new(0, 0, 0, "", 310, Race: 1, Gender: 0, isOpen), race, gender, worn));

    [Fact]
    public void The_cursor_goes_round_in_its_row_and_passes_over_the_empty_cell()
    {
        Run.Play($"{AskInNest}\ntap Cell0");
        var cells = "Left Right Up Left R R R R R R Left Down Left Left".Split(' ').Select(button =>
        {
            Press(button);
            return Selector.selectCharaIdx;
        });
        Assert.Equal([2, 0, 3, 5, 5, 5, 5, 0, 0, 0, 2, 2, 1, 0], cells.ToList());
        Assert.Equal(5, Selector.nowPage);

        var member = Ask(Player.GetMyPlayer);
        Run.Play("press B\nuntil hud~Portrait0 90\nwait 40\nwalk 20 20 200");
        Assert.Same(member, Ask(Player.GetMyPlayer));
    }

    [Fact]
    public void The_selector_goes_with_its_script_and_can_be_opened_again()
    {
        Run.Play($"{AskInNest}\nstart village_0 veteran\nwait 30\nexpect screens!~Looks");
        Run.Play($"{AskInNest}\ntap Cell0\npress Right");
        Assert.Equal(1, Selector.selectCharaIdx);
    }

    [Fact]
    public void In_the_nest_the_member_is_offered_a_look_that_fits_comes_back_in_it_and_can_give_it_up()
    {
        const string Reloaded = "wait 40\nuntil covers!~fill 200\nwait 5";
        Run.Play($"{AskInNest}\ntap Decide\nuntil screens!~Looks 150\n{Reloaded}");
        Assert.Equal(110, Ask(Player.GetMyPlayer)!.CharacterId);
        Run.Play($"walk 20 2 200\npress A\nread 100\nwait 10\npress Down\npress Down\npress A\n{Reloaded}");
        Assert.Equal(Slot(0).Model, Ask(Player.GetMyPlayer)!.CharacterId);
    }

    [Fact]
    public void On_the_world_map_another_member_takes_a_look_and_the_selector_opens_on_it_next_time()
    {
        OpenSelection(OpenAllLooks);
        Run.Play("press Right\npress A\npress Down\npress A\nuntil screens~Looks 120\nwait 70\npress X\npress R\npress R\nwait 10");
        Assert.Equal(310, Selector.SelectedLook.Model);
        Run.Play("press A\npress B\npress Right\nwait 10\npress A\npress A\nwait 80");
        Assert.False(Slot(1).IsMonomane);
        Run.Play("until screens~CharaSelect 120\nwait 30");
        Assert.Equal((0, 311), (Slot(0).ModelVal, Slot(1).ModelVal));

        Reopen(1);
        Assert.Equal(311, Selector.SelectedLook.Model);
        Press("A");
        Assert.Equal(SE.BEEP, Sounds[^1]);
    }

    [Fact]
    public void A_member_without_a_model_can_only_leave()
    {
        OpenSelection(OpenAllLooks);
        Run.Play("press A\npress Down\npress A\nuntil screens~Looks 120\nwait 70\npress B\nuntil screens~CharaSelect 120");
        Reopen(7);
        Run.Play(
            "press R\npress X\npress Right\npress A\npress A\ntap Decide\nwait 100\nexpect screens~Looks\npress B\nuntil screens!~Looks "
                + "60");
        Assert.False(Selector.IsChanged);
    }

    [Fact]
    public void Every_look_has_a_model_that_can_be_glad()
    {
        Run.Play("start world");
        var loader = Run.Client.Ask(world => world.AddObject("Stand").Add<CharaModelLoader>());
        foreach (var look in Ask(() => new MonomaneCharaData().iconData))
        {
            Do(() => loader.Load(look.Model, loader.Transform, default, default, callback: null));
            Run.Play("wait 6");
            Do(() => MenuFigure.Start(loader.adapter!, MenuFigure.Motion.Glad));
            Assert.Equal((look.Model, "glad"), (loader.adapter!.CharacterId, loader.adapter.animePlayer!.GetCurrentAnimationClip()?.Name));
        }
    }

    static void OpenAllLooks()
    {
        for (var id = 0; id < (int)ImitationID.IMITATION_NUM; id++) ApplicationController.Instance!.SetImitationOpenFlg(id, true);
    }

    void Reopen(int slot)
    {
        Do(() =>
        {
            UIController.monomane!.Owner.Parent!.Active = true;
            UIController.monomane.StartInit(slot, () => { });
        });
        Run.Play("wait 80");
    }
}

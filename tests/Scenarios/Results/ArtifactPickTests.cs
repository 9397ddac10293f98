using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Results;

public sealed class ArtifactPickTests : ResultRun
{
    const string Question = "until focus=DialogBoxController 5; wait 20";
    const string Yes = $"{Question}; press Right; press A; wait 20";
    const string No = $"{Question}; press A; wait 20";

    static readonly int[] Offered = [339, 370, 478, 654];

    BonusArtifacts Page => Game.Find<BonusArtifacts>();

    [Theory]
    [InlineData("tap Slot6", BonusArtifacts.Mode.SELECT, 0)]
    [InlineData("tap Slot6; tap Slot6", BonusArtifacts.Mode.NEXT, 0)]
    [InlineData("tap Slot6; tap Slot6; tap Next; press A; press A", BonusArtifacts.Mode.CLOSE, 478)]
    [InlineData("tap Slot6; tap Slot6; tap Slot7; tap Slot7; tap Next", BonusArtifacts.Mode.CLOSE, 654)]
    [InlineData("tap Slot6; tap Slot6; tap Slot7; tap Next", BonusArtifacts.Mode.CLOSE, 654)]
    [InlineData("tap Slot6; tap Slot6; tap Slot2; tap Next", BonusArtifacts.Mode.CLOSE, 478)]
    [InlineData("press A; press A", BonusArtifacts.Mode.CLOSE, 339)]
    [InlineData("press A; press B; expect selected=Slot4", BonusArtifacts.Mode.SELECT, 0)]
    [InlineData("tap Slot7; press Right; expect selected=Slot0", BonusArtifacts.Mode.SELECT, 0)]
    [InlineData("tap Slot5; press Left; expect selected=Slot4", BonusArtifacts.Mode.SELECT, 0)]
    [InlineData("press A; press Left; press A; press A", BonusArtifacts.Mode.CLOSE, 339)]
    [InlineData("press A; press Left; press Up; expect selected=Slot5; tap Next", BonusArtifacts.Mode.CLOSE, 339)]
    [InlineData($"tap Next; {Yes}", BonusArtifacts.Mode.CLOSE, 0)]
    [InlineData($"press A; press B; tap Next; {Yes}", BonusArtifacts.Mode.CLOSE, 0)]
    [InlineData($"press A; press B; tap Next; {No}; tap Next", BonusArtifacts.Mode.WAIT, 0)]
    [InlineData("press B; tap Slot5; tap Next", BonusArtifacts.Mode.CLOSE, 370)]
    [InlineData("tap Slot5; press Up; tap Next", BonusArtifacts.Mode.WAIT, 0)]
    [InlineData("press A; press Left; press Up; click 200 500; press A; press A", BonusArtifacts.Mode.CLOSE, 370)]
    [InlineData("click 200 500; press Up; press A; press A", BonusArtifacts.Mode.CLOSE, 370)]
    [InlineData($"press B; press A; {Yes}", BonusArtifacts.Mode.CLOSE, 0)]
    [InlineData($"press B; press A; {No}; expect selected=Slot4", BonusArtifacts.Mode.SELECT, 0)]
    [InlineData($"tap Slot2; tap Slot2; tap Next; {Yes}", BonusArtifacts.Mode.CLOSE, 0)]
    [InlineData("press B; tap Slot5; tap Slot5; tap Next", BonusArtifacts.Mode.CLOSE, 370)]
    public void The_page_follows_clicks_and_keys_and_gives_one_reward_at_most(string steps, BonusArtifacts.Mode mode, int reward)
    {
        Start();
        OpenPick();
        Game.Play(steps.Replace("; ", "\n") + "\nwait 70");

        Assert.Equal(mode, Page.mode);
        Assert.Equal(Offered.Select(item => item == reward ? 1 : 0), Offered.Select(Count));
        Assert.Equal(mode == BonusArtifacts.Mode.CLOSE ? 1 : 0, Ends);
    }

    [Fact]
    public void The_cursor_follows_the_mouse_until_something_is_chosen()
    {
        Start();
        OpenPick();
        var name = Part("ArtifactPick/Table/ItemName").Get<Label>()!;
        MoveMouseTo(873, 596);
        Game.Play("press A");
        var chosen = name.Text;
        MoveMouseTo(670, 393);
        Assert.NotEqual(chosen, name.Text);
        MoveMouseTo(1162, 58);
        Assert.Equal(chosen, name.Text);
        MoveMouseTo(670, 393);
        Game.Play("press A\nwait 70");
        Assert.Equal((0, 1), (Count(339), Count(478)));

        void MoveMouseTo(int x, int y)
        {
            Game.Do(world => world.Get<InputState>().Post(new(WindowEventKind.MouseMoved) { Position = new Vector2(x, y) }));
            Game.Play("wait 2");
        }
    }

    [Theory]
    [InlineData("press A")]
    [InlineData("click 1162 662")]
    public void Who_hurries_through_the_points_takes_nothing_after_them(string press)
    {
        Start();
        Open();
        Game.Play("until selected=Next 300");
        for (var i = 0; i < 12; i++) Game.Play($"{press}\nwait 15");
        Game.Play($"wait 30\n{press}\n{press}\nwait 70");
        Assert.Equal((true, 0, 0), (Page.Owner.Active, Offered.Sum(Count), Ends));
    }

    [Fact]
    public void Finds_are_offered_and_what_is_owned_or_empty_stays_grey()
    {
        Start();
        Own(339);
        Member.m_item_array[FirstFind + 2] = 400;
        OpenPick();
        Game.Play("expect selected=Slot5\ntap Slot4\ntap Slot0\ntap Slot0");
        Assert.Contains(SE.BEEP, Sounds);
        Game.Play("press B");

        Assert.Equal([0, 5, 6, 7], Enumerable.Range(0, 8).Where(slot => Slot(slot).Find("Model")!.Get<RawImage>()!.Color == Color.White));
        Game.Play("press A\npress A\nwait 70");
        Assert.Equal(400, Member.m_item_array[400 + 661]);
        Assert.True(Member.m_item_array[FirstFind + 2] <= 0);
    }

    [Fact]
    public void With_nothing_to_take_a_message_ends_the_page()
    {
        Start("swamp_0");
        Open();
        Game.Do(_ => Page.SetAvailableItems([]));
        Game.Play("until selected=Next 300\npress A\nuntil focus=DialogBoxController 200\nwait 20");
        Game.Do(_ => Page.NextClick());
        Assert.Equal(BonusArtifacts.Mode.NEXT, Page.mode);

        Game.Play("press A\nwait 90");
        Assert.Equal((1, 0), (Ends, Count(343)));
    }

    [Fact]
    public void An_imitation_item_shows_the_look_that_it_opens()
    {
        Start();
        OpenPick();
        Game.Do(_ =>
        {
            Page.SetItems([830, 0, 0, 0, 0, 0, 0, 0]);
            Page.DisplayItemInformation(0);
            Assert.Equal(GameTextManager.GetText(ResultText.MemoriesCrystal), Part("ArtifactPick/Table/ItemName").Get<Label>()!.Text);
            Assert.Equal(GameTextManager.GetText(GameTextType.Monomane, 112), Part("ArtifactPick/Table/ItemHelp").Get<Label>()!.Text);

            // Who has come back to the result with another treasure of it reads what becomes of that one.
            Page.SetAvailableItems(new() { [0] = true });
            Page.SetHeldTreasure(343);
            Page.DisplayItemInformation(0);
            var held = OrvelEngine.Instance!.GetName(OrvelEngine.NameType.ShortItemName, 343);
            Assert.Contains(held, Part("ArtifactPick/Table/ItemHelp").Get<Label>()!.Text);
        });
    }

    [Theory]
    [ClassData(typeof(EveryLanguage))]
    public void Every_reward_has_room_for_its_name_and_help(LanguageType language)
    {
        Language = language;
        Start();
        OpenPick();
        Label[] labels = [Part("ArtifactPick/Table/ItemName").Get<Label>()!, Part("ArtifactPick/Table/ItemHelp").Get<Label>()!];
        foreach (var item in Enumerable.Range(339, 514).Where(id => id <= 437 || BonusMenu.GetItemKind(id) != BonusMenu.ItemKind.NONE))
        {
            Game.Do(_ =>
            {
                Page.SetItems([item, 0, 0, 0, 0, 0, 0, 0]);
                Page.DisplayItemInformation(0);
                Assert.All(labels, label => Assert.True(label.Fits, $"{item}: {label.Text}"));
                labels[1].SetLiteralText($"{labels[1].Text}\n{GameTextManager.GetText(ResultText.InExchange, labels[0].Text)}");
                Assert.True(labels[1].Fits, labels[1].Text);
            });
        }
    }

    [Fact]
    public unsafe void The_last_stage_offers_eight_and_arms_the_clear_save_even_if_a_model_is_missing()
    {
        Start("skyvo_1");
        Game.Play("read 300");
        Game.Do(_ => GameProxy.itemWork[344].m_model = 999);
        OpenPick();
        Assert.Equal(8, Game.Client.Ask(_ => Page.CheckGettableAll()));
        Assert.Equal(7, All<Item>().Count(copy => copy.Owner.Layer == 5));

        Game.Play("press A\npress A\nwait 70");
        Assert.True(Game.Client.Ask(_ => ApplicationController.Instance!.GetClearSaveAutoOpenFlg()));
    }
}

using Velmor.Engine;
using Velmor.Game;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Menus;
using Velmor.Game.Ui;
using static Velmor.Game.MasterDataManager.DLC_Attribute;

namespace Velmor.Scenarios.Menus;

public sealed class StatusPagesTests : MenuRun
{
    KeyItemList List => run.Client.Ask(world => world.FindFirst<KeyItemList>())!;

    [Theory]
    [InlineData("press R\nwait 2\npress R\nwait 2\npress A", typeof(KeyItemColumn), "Slot1")]
    [InlineData("tap TabTreasures", typeof(KeyItemScroll), "Row1/Slip")]
    public void Treasures_show_what_is_found_and_hide_the_rest(string way, Type form, string secondRow)
    {
        Change((ref member) => member.m_item_array[1099] = 340);
        Press("Y");
        run.Play($"{way}\nwait 3");
        Assert.IsType(form, List);
        Assert.Equal((35, 7), (List.Rows.Count, List.Rows.Count(row => row.IsKnown)));
        Assert.Contains("Sentry’s Horn", TextsOf(Shown("Artifacts/Recent")));

        sounds.Clear();
        Press("Up R");
        Assert.Equal([SE.BEEP, SE.CURSOR], sounds);
        Assert.Equal(["Corvo Brand", "Mirel", .. Enumerable.Repeat("Unknown", 33)], List.Rows.Select(row => row.Name));
        run.Play($"tap {secondRow}");
        Assert.Equal(1, List.Selected);
        run.Play("hold Down 100");
        Assert.Equal((34, SE.BEEP), (List.Selected, sounds[^1]));
        Assert.Equal("Unknown", TextsOf(Shown("Looks/Help")));
    }

    [Fact]
    public void Looks_are_sorted_and_paged()
    {
        Press("Y");
        run.Do(_ =>
        {
            var looks = new MonomaneCharaData();
            Assert.Equal(5, looks.MaxPage);
            Assert.Equal([30, 31, 32, 33, 34, -1], looks.GetIconDataForPage(5).Select(look => look.Index));
            looks.SortIconData(MonomaneUIController.SortOrder.RACE);
            Assert.Equal(
                looks.iconData.Select(look => (look.Race, look.Gender)).Order(), looks.iconData.Select(look => (look.Race, look.Gender)));
            looks.SortIconData(MonomaneUIController.SortOrder.NAME);
            Assert.Equal(("Acorn", 1, 0), (looks.iconData[0].Name, looks.GetMonomaneIndex(511), looks.GetMonomaneIndex(999)));
        });
    }

    [Fact]
    public void Foods_stand_by_liking_and_the_family_shows_its_first_four()
    {
        Change((ref member) =>
        {
            ((ReadOnlySpan<ushort>)[10, 60, 60, 90, 0, 0, 0, 61]).CopyTo(member.m_food_array);
            ((ReadOnlySpan<short>)[20, 0, 22, 23, 24, 25]).CopyTo(member.m_evtWord_array[19..]);
        });
        Press("Y L L");
        Assert.StartsWith("CarrotFishBunch of cherriesBunch of grapesApple", TextsOf(Shown("Tastes/List")));
        Assert.Equal("FatherHarlBig brotherCorbetBig sisterAnnisLittle brotherTolly", TextsOf(Shown("Family/List")));
    }

    [Fact]
    public unsafe void In_a_room_the_affinities_are_those_of_the_member_shown()
    {
        Press("Y L L");
        var mood = Shown("Family/List/Relative0/Mood").Get<Image>()!;
        var neutral = mood.Sprite;
        JoinRoom(seat: 1);
        run.Do(_ =>
        {
            GameProxy.gameWork->m_like_top[1] = 81;
            (GameProxy.gameWork->m_player_top[0], GameProxy.gameWork->m_player_top[1]) = (1, 0);
            LetterUtils.Record(0).m_base.m_no = 1;
            run.Find<FamilyMenuController>().GetInfo();
        });
        Assert.NotSame(neutral, mood.Sprite);
    }

    [Fact]
    public void Extra_items_come_from_rows_and_sets_and_only_those_that_fit_and_lack_are_offered()
    {
        MasterDataManager.DLC_Info[] table =
        [
            new() { ATTR = Item, CONTENT = [90, 91] }, new() { ATTR = Monomane, CONTENT = [27] },
            new() { ATTR = Set, CONTENT = [0, 1, 9, -1] }, new() { ATTR = Set, CONTENT = [2] },
        ];
        Assert.Equal([90, 91, 90, 91], VelmorDlc.Utility.ItemsOf(table));
        Own((90, 1));
        Assert.Equal((3, 94), Ask(() => (SystemProxy.GetDLC_Item(0), SystemProxy.GetDLC_Item(1))));
    }

    SceneObject Shown(string path) => Part("Page/Body").Children.Single(tab => tab.Active).Find(path)!;
}

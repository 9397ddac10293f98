using System.Collections;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Web;
using Velmor.Orvel;
using Velmor.Orvel.Entries;
using Velmor.Orvel.Scripts;
using Velmor.Scenarios.Menus;

namespace Velmor.Scenarios;

public sealed class CoopSaveTests : MenuRun
{
    [Fact]
    public void A_guest_saves_what_the_own_member_carries_at_any_seat()
    {
        run.Do(_ => NetworkManager.Sequencer!.UserUpdate.UpdateCaravanParam(0, 0));
        run.Complete(() => Save(isFirst: true));
        Change((ref member) => member.m_wuz = 4321);
        JoinRoom(seat: 1);
        run.Complete(() => Save(isFirst: false));
        Assert.Equal(4321, run.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.caravan![0]!.Wuz));
    }

    [Theory]
    [InlineData("at the result", 1, 0)]
    [InlineData("while others choose", 0, 1)]
    [InlineData("behind the result", 0, 0)]
    public unsafe void A_guest_has_won_whenever_the_window_closes_and_keeps_one_treasure(string time, int drawn, int chosen)
    {
        const int Flats = 6, Isles = 11, Horn = 342, Found = 401;
        var core = Ask(() => Run.Current.Get<Border.Seat>().Core!);
        int flats = core.Land.Clears(Flats), isles = core.Land.Clears(Isles);
        run.Do(_ => NetworkManager.Sequencer!.UserUpdate.UpdateCaravanParam(0, 0));
        run.Complete(() => Save(isFirst: true));
        JoinRoom();
        core.Blocks.Global[GlobalWord.WonDungeons] = 1 << Flats;
        core.Blocks.Global[GlobalWord.OwedTreasure] = Horn;
        var letter = BringLetter(core);
        run.Do(_ => LetterUtils.RemoveItem(0));
        run.Complete(ResumePoint.SaveVictory);
        if (time == "while others choose")
        {
            core.Roster.OwnBag.Find(Found);
            run.Do(_ => core.Stage.Finish(new Finish(Flats, next: "world")));
            run.Play("until selected=Next 600\npress A\nuntil selected~Slot 200\ntap Slot0\ntap Slot0\ntap ArtifactPick/Next\nwait 10");
        }
        var isCounted = time == "behind the result";
        // In a friend's world the save only gathers what is to be counted at home.
        if (isCounted) run.Do(_ => core.Remote.Home.Keep());
        foreach (var next in isCounted ? (int[])[Isles, Flats] : [])
        {
            core.Remote.Spoils.Forget();
            run.Complete(() => Save(isFirst: false));
            core.Blocks.Global[GlobalWord.WonRun]++;
            core.Blocks.Global[GlobalWord.WonDungeons] = 1 << next;
            run.Complete(ResumePoint.SaveVictory);
            run.Complete(ResumePoint.SaveVictory);
        }

        run.Play("restart\nuntil screens~Prompt 400\nuntil covers!~fill 40\npress Start\nuntil screens~ServerSelect 10\npress A\nwait 15");
        run.Play("press Right\npress A\nuntil screens~TitleMenu 20\nwait 10\ntap Continue\nuntil screens~SaveSlots 600\nwait 40");
        run.Play("tap Panel0\nwait 15\ntap Accept\nwait 30\npress A\nwait 60\nuntil loading=false 300\nuntil world.step=WAIT 300");
        if (drawn > 0) run.Play("until message~\"the fight was won\" 300");
        var home = Ask(() => Run.Current.Get<Border.Seat>().Core!);
        Assert.Equal((flats + (isCounted ? 2 : 1), isles + (isCounted ? 1 : 0)), (home.Land.Clears(Flats), home.Land.Clears(Isles)));
        Assert.Equal((drawn, chosen), (home.Roster.OwnBag.Count(Horn), home.Roster.OwnBag.Count(Found)));
        // What the letter brought is in the bag, so the letter is there too.
        Assert.Equal((letter, true), NewestLetter());
    }

    int BringLetter(Core core)
    {
        Assert.True(Ask(() => core.Mailbox.SendNext(core.Remote.OwnSeat)));
        return NewestLetter().Id;
    }

    (int Id, bool IsTaken) NewestLetter() => Ask(() =>
    {
        var letter = LetterUtils.GetLetters(LetterUtils.LocalMember)[0];
        return (letter.messageID, letter.itemRemoved);
    });

    internal static IEnumerator Save(bool isFirst)
    {
        var save = new SaveManager(SaveLoadMode.MultiPlay);
        yield return save.InitSaveManager(false);
        if (isFirst) yield return save.CreateSaveFile();
        yield return save.SaveMultiAutoData(isFirst);
        save.Finish();
    }
}

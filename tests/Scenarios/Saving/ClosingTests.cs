using System.Collections;
using Velmor.Boundary;
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using Velmor.Orvel;
using Velmor.Orvel.Entries;

namespace Velmor.Scenarios;

/// <summary>What a journey keeps of the place in which the window was closed.</summary>
public sealed class ClosingTests : IDisposable
{
    const string ToTalk = "walk -48 40 300\npress A\nread 200";
    const string ToCounter = ToTalk + "\npress A\nuntil screens~Shop 60\nwait 10";
    const string ToFair = "walk 40 100 200\npress A\nread 200\nwait 10\npress Down\npress Down\npress A\nuntil script=games_0 300";
    const string ToPainting = "walk 20 2 200\npress A\nread 100\nwait 10\npress A\nuntil screens~ZibPaint 60\nwait 20";

    const string ToRing = "press B\nuntil world.step=SELECT 60\nwait 32\n";
    const string Enter = "wait 30\npress A\nwait 100";
    const string ToLetters = ToRing + "until world.entry=LETTER 200 press Left\n" + Enter + "\nexpect screens~LetterControllerMobile";
    const string ToMembers = ToRing + "until world.entry=ADVENTURE 200 press Left\n" + Enter + "\nexpect screens~CharaSelect";
    const string ToOptions = ToRing + "until world.entry=OPTIONS 200 press Left\n" + Enter + "\nexpect screens~SoundPage";
    const string ToTitle = "press R\nwait 5\npress R\nwait 5\npress R\nwait 5\ntap GoToTitle\n"
        + "until focus=DialogBoxController 30\nwait 15\npress Right\npress A\nuntil scene=Title 300\nwait 30";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");

    public void Dispose() => folder.Delete(recursive: true);

    // Money comes while the player is free, and again in the middle of what he does then.
    [Theory]
    [InlineData("village_0", 10, ToTalk, "wait 1", 1)]
    [InlineData("village_0", 10, ToTalk, "press B\nwait 30", 2)]
    [InlineData("village_0", 10, ToCounter, "wait 1", 2)]
    [InlineData("village_0", 10, ToFair, "until loading=false 300\nwait 60\nread 300\nwait 30", 2)]
    [InlineData("zib_0", 350, ToPainting, "wait 1", 1)]
    [InlineData("zib_0", 350, ToPainting, "tap Finish\nwait 3", 2)]
    [InlineData("river_0", 230, "wait 1", "wait 1", 0)]
    [InlineData("world", 330, "wait 1", "wait 1", 0)]
    [InlineData("world", 330, ToLetters, "wait 1", 2)]
    [InlineData("world", 330, ToMembers, "wait 1", 2)]
    [InlineData("world", 330, ToOptions, ToTitle, 2)]
    public void What_is_done_where_no_monsters_are_outlasts_the_window(string script, int stage, string begins, string ends, int kept)
    {
        int money;
        using (var game = Start())
        {
            game.Play("start village_0 veteran");
            money = CoreOf(game).Roster.OwnBag.Money;
            game.Do(_ => OrvelEngine.Instance!.ChangeScript(script, isNewGame: 0, stage));
            game.Play($"until script={script} 300\nuntil loading=false 300\nwait 60\npress Start\nwait 20\npress Start\nwait 20");
            CoreOf(game).Roster.OwnBag.AddMoney(100);
            game.Play(begins);
            CoreOf(game).Roster.OwnBag.AddMoney(100);
            game.Play(ends);
            game.Do(world => world.Get<InputState>().Post(new(WindowEventKind.Quit)));
            game.Client.Play();
        }
        using var next = Start();
        var listed = new SaveFolder(folder.FullName).Read().Data!.slot![SaveDataConst.RESUME_SLOT_NO]!.game!.Location;
        next.Play("start world");
        next.Complete(Resume);
        next.Play($"until script={script} 300\nuntil loading=false 300\nwait 60");
        Assert.Equal(money + kept * 100, CoreOf(next).Roster.OwnBag.Money);
        Assert.Equal(CoreOf(next).Land.Place ?? CoreOf(next).Stage.Script!.Place, listed);
    }

    [Fact]
    public void Who_saves_and_returns_to_the_title_leaves_no_later_auto_save_behind()
    {
        using var game = Start();
        game.Play("start village_0 veteran");
        game.Do(_ => OrvelEngine.Instance!.ChangeScript("world", isNewGame: 0, 330));
        game.Play("until script=world 300\nuntil loading=false 300\nwait 60");
        game.Play($"{ToRing}until world.entry=SAVE_LOAD 200 press Left\n{Enter}\nexpect screens~SaveOrLoad");
        game.Play("press A\nuntil screens~SaveSlots 30\nwait 50\npress A\nuntil focus=DialogBoxController 90\nwait 15\npress A");
        game.Play("wait 30\npress B\nuntil screens~SaveOrLoad 30\nwait 15\npress B\nuntil world.step=SELECT 120\nwait 32");
        game.Play($"until world.entry=OPTIONS 200 press Left\n{Enter}\nexpect screens~SoundPage\n{ToTitle}");
        game.Complete(Compare);

        static IEnumerator Compare()
        {
            var save = new SaveManager(SaveLoadMode.Normal);
            yield return save.InitSaveManager(false);
            Assert.False(save.IsResumeDataOnlyCopy());
            save.Finish();
        }
    }

    [Theory]
    [InlineData("in a village")]
    [InlineData("behind a boss")]
    public void Who_closes_the_window_with_a_full_disk_hears_of_it_once(string place)
    {
        using var game = Start();
        if (place == "behind a boss")
        {
            game.Play("start lava_1 veteran\nuntil awaits=A 300\nconfirm awaits=null 600");
            var monsters = CoreOf(game).World.Monsters;
            game.Do(_ => monsters.All.ToArray().First(monster => monster is { IsAlive: true, Row.Boss: true }).GiveUp());
            game.Play("wait 60");
        }
        else
        {
            game.Play("start village_0 veteran");
            game.Do(_ => OrvelEngine.Instance!.ChangeScript("village_0", isNewGame: 0, 10));
            game.Play("until loading=true 300\nuntil loading=false 300\nwait 60\npress Start\nwait 20\npress Start\nwait 20");
        }
        game.Do(world =>
        {
            world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full };
            world.Get<InputState>().Post(new(WindowEventKind.Quit));
            world.Routines.Start(CloseAgain(world));
        });
        var told = false;
        game.Client.Play();
        Assert.True(told);

        IEnumerator CloseAgain(World world)
        {
            while (DialogBoxController.Instance is not { IsShown: true }) yield return null;
            for (var frame = 0; frame < 60; frame++) yield return null;
            told = true;
            world.Get<InputState>().Post(new(WindowEventKind.Quit));
        }
    }

    [Theory]
    [InlineData("village_0", 10)]
    [InlineData("river_0", 230)]
    public void What_a_full_disk_refused_on_arrival_is_saved_when_the_window_closes(string script, int stage)
    {
        using var game = Start();
        game.Play("start village_0 veteran\nallow not saved");
        CoreOf(game).Roster.OwnBag.AddMoney(100);
        var money = CoreOf(game).Roster.OwnBag.Money;
        var disk = new FailingDisk { Error = FailingDisk.Full };
        game.Do(world =>
        {
            world.Get<SaveFolder>().Disk = disk;
            OrvelEngine.Instance!.ChangeScript(script, isNewGame: 0, stage);
        });
        game.Play("until loading=true 300\nuntil loading=false 300\nuntil focus=DialogBoxController 300\nwait 30\ntap Accept\nwait 30");
        disk.Error = null;
        game.Do(world => world.Get<InputState>().Post(new(WindowEventKind.Quit)));
        game.Client.Play();
        var saved = new SaveFolder(folder.FullName).Read().Data!.slot![SaveDataConst.RESUME_SLOT_NO]!;
        Assert.Equal((script, money), (saved.scriptName, saved.caravan![0]!.Wuz));
    }

    static Core CoreOf(GameRun game) => game.Ask(() => Run.Current.Get<Border.Seat>().Core!);

    static IEnumerator Resume()
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        Assert.Equal(0, save.LoadResumeData());
        QuendPluginIF.Orvel_ResumeStartInit();
        OrvelEngine.Instance!.StartResumeData(save.GetScriptName(), save.GetIsNewGame(), save.GetStageId());
        save.Finish();
    }

    GameRun Start()
    {
        var game = new GameRun(new Options { DataFolder = folder.FullName });
        game.Play("wait 60");
        return game;
    }
}

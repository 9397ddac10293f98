using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

public sealed class LaunchTests : IDisposable
{
    readonly Launch launch = new();

    GameRun Run => launch.Run;

    public void Dispose() => launch.Dispose();

    [Fact]
    public void There_is_no_way_past_the_permission_and_the_boot_loads_once()
    {
        launch.Prefer("""{"device.storage": "Denied", "device.content": false, "device.language": "ja"}""");
        var boots = 0;
        Run.Do(world => world.SceneLoaded += (scene, _) => boots += scene.Name == "Boot" ? 1 : 0);
        Run.Play("allow forbids saving\nallow are not complete");
        Answer(PermissionTexts.noticeDialogMessageList[0], "Accept");
        Answer(PermissionTexts.openSettingDialogMessageList[0], "Decline");
        Answer(PermissionTexts.noticeDialogMessageList[0], "Accept");
        Answer(PermissionTexts.openSettingDialogMessageList[0], "Accept");
        Answer(PermissionTexts.settingDoneDialogMessageList[0], "Accept");
        Run.Do(world => world.Get<Preferences>().Set(StoragePermission.Preference, "ShouldAsk"));
        Answer(PermissionTexts.noticeDialogMessageList[0], "Accept");
        Run.Play("wait 20");
        Run.Do(world => world.Get<Preferences>().Remove(StoragePermission.Preference));
        Answer(PermissionTexts.noticeDialogMessageList[0], "Accept");

        Run.Play("wait 30\nexpect scene=StartUp");
        Run.Do(world =>
        {
            world.Get<Preferences>().Remove(ContentDownloader.Preference);
            world.ReportFocus(true);
            world.ReportFocus(true);
        });
        Run.Play("until scene=Logo 60\nwait 10");
        Assert.Equal(1, boots);
    }

    [Theory]
    [InlineData("none", true, RegionType.Dummy, LanguageType.GR, false)]
    [InlineData("empty", false, RegionType.EU, LanguageType.FR, false)]
    [InlineData("game", false, RegionType.EU, LanguageType.FR, true)]
    [InlineData("damaged", true, RegionType.Dummy, LanguageType.GR, false)]
    public void The_save_file_decides_about_notice_region_language_and_continue(
        string file, bool hasNotice, RegionType region, LanguageType language, bool canContinue)
    {
        launch.Prefer("""{"device.language": "de"}""");
        if (file != "none") launch.WriteSave(withGame: file == "game");
        if (file == "damaged") Damage();
        Run.Play(hasNotice ? Launch.ToLastNotice : "until scene=Logo 60\nwait 15\nexpect screens!~AutoSaveInfo");
        // The back key does nothing, and a click beside the button doesn't take it from the keys.
        if (hasNotice) Run.Play("press Back\nclick 5 5\nexpect focus=AutoSaveInfoDialog\npress A");
        Run.Play("until scene=Title 120");
        if (file == "damaged") Answer(Text(SystemText.Load_LoadSaveFileFailed), "Accept");
        Run.Play("until screens~Prompt 30\nexpect screens!~Dialog");

        Run.Do(_ => Assert.Equal(region, ApplicationController.Instance!.GetSelectServer()));
        Run.Do(_ => Assert.Equal(language, ApplicationController.Instance!.CurrentGameTextLanguage));
        Assert.Equal(canContinue ? TitleUI.SelectType.Continue : TitleUI.SelectType.NewGame, Run.Find<TitleUI>().selectIndex);
        var saved = launch.Saves.Read().Data!;
        Assert.Equal((7, 5, canContinue), (saved.save_data_ver, saved.slot!.Length, saved.slot.Any(slot => slot is not null)));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_file_that_cannot_be_written_is_told_over_the_title(bool isDamaged, bool isFull)
    {
        if (isDamaged) Damage();
        Run.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = isFull ? FailingDisk.Full : new IOException() });
        Run.Play(Launch.ToLastNotice + "press A\nuntil scene=Title 120");
        if (isDamaged) Answer(Text(SystemText.Load_LoadSaveFileFailed), "Accept");
        Run.Play("wait 30");
        Assert.Equal(Text(isFull ? SystemText.Save_NewSaveSpaceError : MenuText.Save_SaveFailed), Message);
        Run.Play("press A\nwait 15\nexpect screens!~Dialog\nexpect screens~Prompt");
    }

    [Fact]
    public void Keeping_an_unreadable_file_shows_the_logo_for_three_seconds_and_then_the_same_question()
    {
        Damage();
        Run.Play(Launch.ToLastNotice + "press A\nuntil scene=Title 120");
        Answer(Text(SystemText.Load_LoadSaveFileFailed), "Decline");
        Run.Play("until scene=Logo 20\nexpect screens!~AutoSaveInfo");
        var black = Run.Find<LogoController>().Owner.Find("Canvas/Black")!.Get<Image>()!;
        foreach (var (frames, least, most) in new[] { (15, 0.1f, 0.9f), (18, 0f, 0f), (26, 0f, 0f), (30, 0.95f, 1f) })
        {
            Run.Play($"wait {frames}\nexpect scene=Logo");
            Assert.InRange(black.Color.A, least, most);
        }
        Run.Play("until scene=Title 15\nwait 25");
        Assert.Equal(Text(SystemText.Load_LoadSaveFileFailed), Message);
        Assert.Equal("damaged", File.ReadAllText(launch.Saves.GetSaveFilePath()));

        // Left in the middle of its question, the title lets go of the file.
        Run.Do(_ => SceneLoader.RegisterChangeSceneAsync("Blank", null, LoadSceneMode.Single));
        Run.Play("until scene=Blank 10\nwait 2");
        Run.Do(_ => Assert.False(SaveManager.IsSaveManagerAlive()));
    }

    string Message => Run.Find<DialogBoxController>().Owner.Find("Background/Content/Message")!.Get<Label>()!.Text;

    string Text(TextId id) => Run.Client.Ask(_ => GameTextManager.GetText(id));

    void Damage()
    {
        launch.Saves.Create();
        File.WriteAllText(launch.Saves.GetSaveFilePath(), "damaged");
    }

    void Answer(string message, string button)
    {
        Run.Play("wait 25\nexpect focus=DialogBoxController");
        Assert.Equal(message, Message);
        Run.Play($"tap {button}");
    }
}

using System.Net;
using System.Net.Sockets;
using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Scenarios;

public sealed class TransferScreenTests
{
    [Fact]
    public void Every_refusal_leads_back_to_the_filled_form_and_the_next_download_works()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        var screen = run.Open<TransferController>("ui/titleui:TransferCanvas");
        run.Do(_ => ApplicationController.Instance!.SetSelectServer(RegionType.US));
        // Of another server.
        run.Do(_ => ServiceManager.SetFriendCode_Vyx("1234123412341234"));
        run.Do(_ => screen.Show(null));
        run.Play("until transfer.step=MENU 900");

        run.Do(world => world.Get<ServiceSearch>().IsForThisMachine = true);
        const string Ask = "tap Download\nuntil focus=DialogBoxController 30\nwait 15";
        run.Play($"{Ask}\npress Back\nwait 15\nexpect transfer.step=MENU\n{Ask}\ntap Accept\nuntil screens~DownloadForm 90");
        Enter(run, "Password", new string('0', TransferUploadState.PASSWORD_MAX_LENGTH + 1));
        company.Services.Mishaps.Plan("/user/getnonce", new() { Refusal = "MAINTENANCE_MODE" });
        Fail(run, TransferText.Error_Maintenance);
        Assert.Equal(TransferUploadState.PASSWORD_MAX_LENGTH, run.Ask(() => VyxData.Instance.Password.Length));

        Enter(run, "Code", Upload(run, new SaveData { Region = "EU" }));
        company.Services.Mishaps.Plan("/velmor/getdata", new() { Status = 500 });
        Fail(run, TransferText.Error_NetworkError);
        Fail(run, TransferText.Download_RegionError);

        var improper = Upload(run, new SaveData { Region = "US", DspLangType = LanguageType.US, user_name = "poopy" });
        company.Services.Mishaps.Plan("/user/getnonce", new() { Refusal = "USER_NOT_EXIST" }, times: 2);
        Fail(run, TransferText.Error_NetworkError);
        run.Do(_ => VyxData.Instance.ContentCode = improper);
        run.Do(_ => screen.Fsm.ChangeState(TransferStateRunner.Step.DOWNLOAD));
        run.Play("tap Start\nuntil screens~Downloaded 900\ntap Close");
        run.Answer(TransferText.Download_NGWord, MenuText.Close);
        run.Play("until scene=Logo 90");
    }

    [Fact]
    public void Typing_fills_the_marked_field_and_enter_goes_on_from_there()
    {
        using var company = new Company();
        using var run = new GameRun(company);
        var screen = run.Open<TransferController>("ui/titleui:TransferCanvas");
        run.Do(_ => ApplicationController.Instance!.SetSelectServer(RegionType.US));
        run.Do(_ => screen.Show(null));
        run.Play("until transfer.step=MENU 900\ntap Download\nuntil screens~DownloadForm 90\nwait 5");
        run.Play("type 12x34\npress A\ntype Ab.1\npress A\nuntil transfer.step!=DOWNLOAD 30");
        Assert.Equal(("1234", "Ab1"), run.Ask(() => (VyxData.Instance.ContentCode, VyxData.Instance.Password)));
    }

    [Fact]
    public void The_back_key_ends_the_wait_for_a_line_that_has_died()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        using var run = new GameRun(new Options { Services = new($"http://{silent.LocalEndpoint}", 1), Language = LanguageType.US });
        var screen = run.Open<TransferController>("ui/titleui:TransferCanvas");
        run.Do(_ => screen.Show(null));
        run.Play("until transfer.step=LOGIN 90\nwait 5\nexpect focus=TransferController\npress Back\nexpect transfer=null");
        run.Do(_ => screen.Show(null));
        run.Do(_ => VyxData.Instance.SaveDataByte = [0]);
        GiveUp(TransferStateRunner.Step.DOWNLOADING, "DOWNLOAD");
        run.Do(_ => screen.SetLoginFirstFlg(TransferController.LoginToStep.DOWNLOAD));
        GiveUp(TransferStateRunner.Step.LOGIN, "DOWNLOAD");
        GiveUp(TransferStateRunner.Step.UPLOADING, "UPLOAD");

        void GiveUp(TransferStateRunner.Step transfer, string form)
        {
            run.Do(_ => screen.Fsm.ChangeState(transfer));
            run.Play($"wait 5\nexpect transfer.step={transfer}");
            Assert.True(run.Ask(() => ConnectingDisplay.Instance!.Owner.Active));
            run.Play($"press Back\nexpect transfer.step={form}");
        }
    }

    static void Enter(GameRun run, string field, string digits) =>
        run.Play($"tap {field}\nuntil focus~KeyboardController 90\ndial {digits}\ntap Decide\nwait 20");

    static void Fail(GameRun run, TransferText message)
    {
        run.Play("tap Start\nuntil focus=DialogBoxController 900");
        run.Answer(message, MenuText.Close);
        run.Play("until transfer.step=DOWNLOAD 30\nwait 10");
    }

    /// <summary>Under the password that the form has sent last.</summary>
    static string Upload(GameRun run, SaveData data)
    {
        data.save_data_ver = 7;
        data.slot = new SaveSlot[SaveDataConst.RESUME_SLOT_NO + 1];
        string? code = null;
        run.Do(_ => new VyxTransferController().UploadSaveDataToTransferCode(
            SaveFormat.Encode(data), VyxData.Instance.Password, answer => code = answer.Code, error => code = error.Message, null));
        for (var frame = 0; frame < 900 && code is null; frame++) run.Play("wait 1");
        return code!;
    }
}

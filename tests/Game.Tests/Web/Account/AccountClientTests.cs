/*
 * Runs the account client against a real server started in this process, with its data in a
 * temporary folder. Serve starts it and makes it known to the world, and has to come before
 * SignIn, Download or Mishaps. Mishaps plans refusals, delays and statuses for a path and counts
 * the requests to it. The client answers through callbacks as frames pass, so Await turns one
 * exchange into an error code by playing frames until a callback has come.
 */
using Velmor.Engine;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Web;
using Velmor.Net.Services;
using Velmor.Server;
using Velmor.Server.Accounts;
using Velmor.Server.Common;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Tests.Web;

public sealed class AccountClientTests : TestRun
{
    /// <summary>
    /// The order matters: Signing_in_registers_once joins the counts of these paths into one
    /// string, so 111011 means that only the fourth, RE_REGISTER_URL, was not asked for.
    /// </summary>
    static readonly string[] SignInPaths =
    [
        VyxConfig.GET_ENV_URL, VyxConfig.GET_UUID_URL, VyxConfig.REGISTER_URL, VyxConfig.RE_REGISTER_URL, VyxConfig.GET_NONCE_URL,
        VyxConfig.LOGIN_URL,
    ];

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");
    readonly VyxTransferController transfers = new();

    Services? services;

    Mishaps Mishaps => services!.Mishaps;

    [Theory]
    [InlineData("Code", "1234", "04436F64650400000031323334")]
    [InlineData("", "é", "00010000003F")]
    public void A_record_is_written_as_the_service_reads_it(string key, string value, string bytes)
    {
        using var body = new MemoryStream();
        // A record is one byte for the key's length, the key, four bytes for the value's length,
        // lowest first, and the value: 04, Code, 04000000, 1234. The text is ASCII, so é becomes
        // 3F, a question mark.
        VyxRequestBase.SetByteData(new BinaryWriter(body), key, value);
        Assert.Equal(bytes, Convert.ToHexString(body.ToArray()));
    }

    [Theory]
    [InlineData("OK", "", null)]
    [InlineData("USER_EXISTS", "", VyxErrorCode.USER_EXISTS)]
    [InlineData("user_exists", "", VyxErrorCode.INVALID_ERROR_CODE)]
    [InlineData("5", "", VyxErrorCode.INVALID_ERROR_CODE)]
    [InlineData(null, "", VyxErrorCode.INVALID_ERROR_CODE)]
    [InlineData("OK", "C841", VyxErrorCode.INVALID_ERROR_CODE)]
    [InlineData("OK", "0141FFFFFFFF", VyxErrorCode.INVALID_ERROR_CODE)]
    [InlineData("OK", "0141FFFFFF7F00", VyxErrorCode.INVALID_ERROR_CODE)]
    public void An_answer_is_good_only_when_it_is_whole_and_says_so(string? result, string tail, VyxErrorCode? error)
    {
        // A key of 200 letters has the length byte C8, which is above 127 and must be read as one
        // plain unsigned byte for the next record to be found.
        var records = new Records().With(new string('k', 200), "skipped").With("Code", "007");
        if (result is not null) records.With("Result", result);
        // The tails break off or lie about their length: C841 promises 200 letters and has one,
        // FFFFFFFF is -1, and FFFFFF7F is 2147483647 with a single byte behind it.
        var answer = new VyxUploadResponse([.. records.ToBytes(), .. Convert.FromHexString(tail)]);
        // Code stays readable beside an error, since the records before the broken one are kept.
        Assert.Equal((error, "007"), (answer.GetResponseError()?.ErrorCode, answer.Code));
    }

    [Theory]
    [InlineData(false, "", "", 0, VyxErrorCode.OK, "111011")]
    [InlineData(true, "", "", 0, VyxErrorCode.OK, "211022")]
    [InlineData(true, VyxConfig.LOGIN_URL, "USER_EXISTS", 1, VyxErrorCode.OK, "211133")]
    [InlineData(true, VyxConfig.LOGIN_URL, "USER_EXISTS", 2, VyxErrorCode.USER_EXISTS, "211133")]
    [InlineData(false, VyxConfig.GET_NONCE_URL, "MAINTENANCE_MODE", 1, VyxErrorCode.MAINTENANCE_MODE, "111010")]
    public void Signing_in_registers_once(bool wasSignedIn, string path, string refusal, int times, VyxErrorCode outcome, string requests)
    {
        Serve(isStaging: wasSignedIn);
        if (wasSignedIn) SignIn();
        // Planned after the first sign-in, so the refusal meets the second. One USER_EXISTS leads
        // to a re-registration and a new nonce and login, 211133; a second one is reported without
        // another attempt.
        Mishaps.Plan(path, new() { Refusal = refusal }, times);
        Assert.Equal(outcome, SignIn());
        Assert.Equal(requests, string.Concat(SignInPaths.Select(Mishaps.Count)));
    }

    [Theory]
    [InlineData(null, VyxErrorCode.NETWORK_ERROR, 3)]
    [InlineData(500, VyxErrorCode.HTTP_ERROR, 0)]
    [InlineData(204, VyxErrorCode.HTTP_ERROR, 0)]
    public void Only_a_time_out_is_tried_again(int? status, VyxErrorCode expected, int retries)
    {
        Serve();
        // Four delays cover the first attempt and its three retries. The two seconds far exceed
        // the time-out of a millisecond, while the other cases answer at once with their status.
        Mishaps.Plan(VyxConfig.GET_ENV_URL, new() { Status = status, Delay = TimeSpan.FromSeconds(status is null ? 2 : 0) }, times: 4);
        var sender = status is null ? new VyxApiController { TimeOut = TimeSpan.FromMilliseconds(1) } : new VyxApiController();
        var request = new VyxGetEnvRequest();
        Assert.Equal(expected, Await(ended => sender.Ask(request, body => new VyxGetEnvResponse(body), _ => ended(null), ended)));
        Assert.Equal(retries, request.retryCount);
    }

    [Fact]
    public void A_save_comes_down_as_it_went_up_and_only_until_its_code_is_deleted()
    {
        Serve();
        SignIn();
        var save = new byte[VyxConfig.SAVE_FILE_SIZE];
        new Random(1).NextBytes(save);
        var code = "";
        // This download occupies the controller, so the next one is turned away. After Abort
        // neither of its callbacks may come, or the test fails.
        transfers.DownloadSaveDataFromTransferCode("1", "lost", _ => Assert.Fail("aborted"), _ => Assert.Fail("aborted"), null);
        Assert.Equal(VyxErrorCode.ALREADY_RUNNING, Download("1", "word", out _));
        transfers.Abort();
        // The progress callback throws on purpose: a fault in the display must not spoil the
        // upload.
        Await(ended => transfers.UploadSaveDataToTransferCode(save, "word", answer =>
        {
            code = answer.Code!;
            ended(null);
        }, ended, _ => throw new InvalidOperationException("A broken gauge")));

        // The password is compared by case, so Word does not open what was stored with word.
        Assert.Equal(VyxErrorCode.INVALID_PASSWORD, Download(code, "Word", out _));
        Assert.Equal(VyxErrorCode.OK, Download(code, "word", out var arrived));
        Assert.Equal(save, arrived);

        var isDeleted = false;
        // DeleteCode is given no callback, so its end is known only from the line in the log. The
        // listener has to be in place before the call.
        World.Log.Written += (_, line) => isDeleted |= line == "引き継ぎコード削除完了";
        transfers.DeleteCode(code, "word");
        PlayUntil(() => isDeleted);
        Assert.Equal(VyxErrorCode.FILE_NOT_EXIST, Download(code, "word", out _));
    }

    [Theory]
    [InlineData(289_792, 0.5f)]
    [InlineData(600_000, 0.95f)]
    public void The_gauge_of_a_download_stops_short_of_its_end(int bytes, float shown) =>
        Assert.Equal(shown, VyxApiController.DownloadProgress(bytes));

    public override void Dispose()
    {
        // The world goes first, then the server it talks to, and last the folder in which that
        // server keeps its data. Tests without Serve have no services to end.
        base.Dispose();
        services?.Dispose();
        folder.Delete(recursive: true);
    }

    void Serve(bool isStaging = false)
    {
        services = new Services(new ServerOptions { Data = folder.FullName, Staging = isStaging });
        World.Add(new HttpService());
        // The search finds the local server at once, so no real network is looked through.
        World.Add(new ServiceSearch(() => Task.FromResult<ServiceEndpoints?>(services.Endpoints)));
    }

    VyxErrorCode SignIn() => Await(ended => new VyxLoginMBController().StartLogin(_ => ended(null), ended));

    VyxErrorCode Download(string code, string password, out byte[]? save)
    {
        byte[]? arrived = null;
        var outcome = Await(ended => transfers.DownloadSaveDataFromTransferCode(code, password, bytes =>
        {
            arrived = bytes;
            ended(null);
        }, ended, _ => { }));
        // On failure save is null, because only the success callback sets it.
        save = arrived;
        return outcome;
    }

    VyxErrorCode Await(Action<Action<VyxResponseError?>> start)
    {
        List<VyxErrorCode> outcomes = [];
        // An error of null stands for success and becomes OK. The outcomes are kept in a list so
        // that Single also notices a second callback.
        start(error => outcomes.Add(error?.ErrorCode ?? VyxErrorCode.OK));
        PlayUntil(() => outcomes.Count > 0);
        return Assert.Single(outcomes);
    }

    /// <summary>
    /// SpinUntil calls its condition on this thread, so the frames run here as well. If nothing has
    /// come after 60 seconds the test fails instead of hanging.
    /// </summary>
    void PlayUntil(Func<bool> holds) => Assert.True(SpinWait.SpinUntil(() =>
    {
        if (!holds()) Frames(1);
        return holds();
    }, TimeSpan.FromSeconds(60)));
}

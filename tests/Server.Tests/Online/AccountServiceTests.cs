using System.Text;
using Velmor.Server.Accounts;

namespace Velmor.Server.Tests.Online;

public sealed class AccountServiceTests : ServedTest
{
    const string Password = "pebble77";

    string friendCode = "";
    string token = "";

    string Key => Options.Keys.Production.DigestKey;

    [Fact]
    public void A_record_is_its_key_and_its_value_each_behind_its_length() =>
        Assert.Equal("04436F64650400000031323334", Convert.ToHexString(new Records().With("Code", "1234").ToBytes()));

    [Fact]
    public async Task A_save_goes_up_from_one_device_and_down_to_another_until_it_is_deleted()
    {
        var save = new byte[580_000];
        new Random(1).NextBytes(save);
        await SignIn();
        var code = await Upload(save);
        Assert.Matches("^[0-9]{9}$", code);
        Assert.DoesNotContain(Password, Stored());
        Assert.DoesNotContain(token, Stored());
        Assert.DoesNotContain(Encoding.Latin1.GetString(save, 64, 16), Stored());
        foreach (var file in Directory.GetFiles(Options.Data))
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

        await SignIn();
        Assert.Equal("INVALID_PASSWORD", await Result("/velmor/deletecode", Claim(code, "guess")));
        Assert.Equal(save, (await Ask("/velmor/getdata", Claim(code, Password))).Bytes("Data"));
        Assert.Equal("OK", await Result("/velmor/deletecode", Claim(code, Password)));
        Assert.Equal("FILE_NOT_EXIST", await Result("/velmor/getdata", Claim(code, Password)));
    }

    [Theory]
    [InlineData(60, 0)] // while the server runs
    [InlineData(0, -60)] // before it starts again
    public async Task A_save_on_its_way_is_not_lost_when_the_clock_is_set(int daysAhead, int daysAtRestart)
    {
        await SignIn();
        var code = await Upload([1]);
        SetClockAhead(TimeSpan.FromDays(daysAhead));
        Assert.Equal("OK", await Result("/velmor/getdata", Claim(code, Password)));
        Services.Dispose();
        SetClockAhead(TimeSpan.FromDays(daysAtRestart));
        Restart();
        await SignIn();
        await Upload([2]);
        Assert.Equal([1], (await Ask("/velmor/getdata", Claim(code, Password))).Bytes("Data"));
        Pass(TimeSpan.FromDays(30));
        await SignIn();
        Assert.Equal("FILE_NOT_EXIST", await Result("/velmor/getdata", Claim(code, Password)));
    }

    [Fact]
    public async Task A_device_that_has_lost_its_friend_code_gets_it_back_and_nobody_else_signs_in_with_it()
    {
        var uuid = await SignIn();
        Assert.Equal("USER_EXISTS", await Result("/user/register", Signed(uuid)));
        Assert.Equal(friendCode, (await Ask("/user/re-register", Signed(uuid))).Text("Friend-Code"));
        Assert.Equal("INVALID_DATA", await Result("/user/re-register", Signed(uuid).With("Digest", "0")));
        var nonce = (await Ask("/user/getnonce")).Bytes("Nonce");
        Assert.Equal("USER_NOT_EXIST", await Result("/user/login", Proof(uuid + "0", nonce)));
        Assert.Equal("OK", await Result("/user/login", Proof(uuid, nonce)));
        Assert.Equal("INVALID_DATA", await Result("/user/login", Proof(uuid, nonce)));
    }

    [Fact]
    public async Task Credential_digest_and_token_are_checked()
    {
        await SignIn();
        const string path = "/velmor/getdispfriendcode";
        var own = new Records().With("Friend-Code", friendCode).ToBytes();
        Assert.Equal("OK", (await Post(path, own)).Text("Result"));
        Assert.Equal("401", (await Post(path, own, ("Authorization", Options.Keys.Staging.Authorization))).Text("Result"));
        Assert.Equal("INVALID_DATA", (await Post(path, own, ("X-Vyx-Digest", "0"))).Text("Result"));
        Assert.Equal("INVAILD_TOKEN", (await Post(path, own, ("X-Vyx-Token", "0"))).Text("Result"));
        Pass(TimeSpan.FromHours(1));
        Assert.Equal("TOKEN_EXPIRED", (await Post(path, own)).Text("Result"));
    }

    [Fact]
    public async Task Guessing_is_slowed_also_with_a_new_device()
    {
        await SignIn();
        var code = await Upload([1]);
        for (var player = 0; player < 6; player++)
        {
            await SignIn();
            for (var i = 0; i < 10; i++) Assert.Equal("FILE_NOT_EXIST", await Result("/velmor/getdata", Claim($"{player}{i}", "guess")));
            Assert.Equal("OVER_RATE_LIMIT", await Result("/velmor/getdata", Claim(code, Password)));
        }
        await SignIn();
        Assert.Equal("OVER_RATE_LIMIT", await Result("/velmor/getdata", Claim(code, Password)));
    }

    [Fact]
    public async Task An_address_given_as_a_code_does_not_shut_that_address_out()
    {
        await SignIn();
        var code = await Upload([1]);
        for (var i = 0; i < 10; i++) Assert.Equal("FILE_NOT_EXIST", await Result("/velmor/getdata", Claim("127.0.0.1", "guess")));
        Assert.Equal("OK", await Result("/velmor/getdata", Claim(code, Password)));
    }

    [Theory]
    [InlineData("04436F", 0, "INVALID_DATA")] // Cut in the key,
    [InlineData("01410500000031", 0, "INVALID_DATA")] // cut in the value,
    [InlineData("0141FFFFFFFF31", 0, "INVALID_DATA")] // a negative length,
    [InlineData("", (16 << 20) + 1, "413")] // too much.
    public async Task A_broken_body_is_refused(string hex, int padding, string result) =>
        Assert.Equal(result, (await Post("/velmor/getcode", [.. Convert.FromHexString(hex), .. new byte[padding]])).Text("Result"));

    static Records Claim(string code, string password) => new Records().With("Code", code).With("Password", password);

    Records Signed(string uuid) => new Records().With("Request-Code", uuid).With("Digest", Md5([], uuid + Key)).With("Region", "EU");

    Records Proof(string uuid, byte[] nonce) => new Records().With("Request-Code", uuid).With("Digest", Md5(nonce, Key));

    /// <summary>Becomes a new device; answers its UUID.</summary>
    async Task<string> SignIn()
    {
        Assert.Equal("pro", (await Ask("/admin/getenv")).Text("Env"));
        var uuid = (await Ask("/uuid/get")).Text("UUID");
        friendCode = (await Ask("/user/register", Signed(uuid))).Text("Friend-Code");
        var nonce = (await Ask("/user/getnonce")).Bytes("Nonce");
        token = (await Ask("/user/login", Proof(uuid, nonce))).Text("Token");
        return uuid;
    }

    async Task<string> Upload(byte[] save) =>
        (await Ask("/velmor/getcode", new Records().With("Data", save).With("Password", Password))).Text("Code");

    async Task<string> Result(string path, Records records) => (await Ask(path, records)).Text("Result");

    Task<Records> Ask(string path, Records? records = null) => Post(path, records?.ToBytes() ?? []);

    /// <summary>An HTTP status other than 200 comes back as the result.</summary>
    async Task<Records> Post(string path, byte[] body, params (string Name, string Value)[] forged)
    {
        var headers = new Dictionary<string, string>
        {
            ["X-Vyx-Version"] = "1",
            ["X-Vyx-Title-Code"] = Options.Keys.TitleCode,
            ["Authorization"] = Options.Keys.Production.Authorization,
            ["X-Vyx-Friend-Code"] = friendCode,
            ["X-Vyx-Token"] = token,
            ["X-Vyx-Digest"] = Md5(body, token + Key),
        };
        foreach (var (name, value) in forged) headers[name] = value;
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{Services.Endpoints.WebUrl}/{Options.Keys.TitleCode}{path}");
        request.Content = new ByteArrayContent(body);
        request.Headers.ExpectContinue = body.Length > ushort.MaxValue;
        foreach (var (name, value) in headers) request.Headers.TryAddWithoutValidation(name, value);
        using var response = await Http.SendAsync(request);
        return response.IsSuccessStatusCode
            ? Records.Read(await response.Content.ReadAsByteArrayAsync())!
            : new Records().With("Result", $"{(int)response.StatusCode}");
    }
}

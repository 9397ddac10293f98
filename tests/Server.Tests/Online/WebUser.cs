using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Velmor.Net.Services;

namespace Velmor.Server.Tests.Online;

/// <summary>Speaks to the web service as a game does, from the description of the wire alone.</summary>
sealed class WebUser(HttpClient http, string address)
{
    static readonly ServiceKeys Keys = ServiceKeys.Read();

    public string Address { get; set; } = address;

    public string Account { get; private set; } = "";

    public string Session { get; set; } = "";

    public string Sequence { get; set; } = "111111111111";

    public string Id { get; private set; } = "";

    static string Tag => Md5(Keys.DefaultUserId + Keys.PlatformKeys[1]);

    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static async Task<WebUser> SignUp(HttpClient http, string address)
    {
        var user = new WebUser(http, address);
        user.Account = (string)(await user.Ask("/auth/create", new { platform_hash = Tag }))["account_token"]!;
        await user.Login();
        return user;
    }

    public async Task Login()
    {
        var answer = await Ask("/auth/login", new { account_token = Account, platform_hash = Tag });
        Session = (string)answer["session_token"]!;
        Id = (string)answer["user"]!["user_id"]!;
    }

    /// <summary>The answer of an action that must succeed.</summary>
    public async Task<JsonNode> Ask(string path, object? data = null)
    {
        var (status, text) = await Send(path, data);
        return status == 200 ? JsonNode.Parse(text)! : throw new InvalidOperationException($"{path}: {status} {text}");
    }

    /// <summary>The code with which an action is refused; else its HTTP status.</summary>
    public async Task<int> Try(string path, object? data = null) => CodeOf(await Send(path, data));

    public async Task<int> TryRaw(string path, string envelope, string? digest = null) => CodeOf(await Post(path, envelope, digest));

    public async Task<JsonNode> Profile(string id) => (await Ask("/user/profile", new { ids = new[] { id } }))["user_list"]![0]!;

    static int CodeOf((int Status, string Text) answer) =>
        answer.Status == 400 ? (int)JsonNode.Parse(answer.Text)!["code"]! : answer.Status;

    Task<(int Status, string Text)> Send(string path, object? data)
    {
        var json = data as string ?? JsonSerializer.Serialize(data ?? new { });
        return Post(path, $$"""{  "token" :"{{Session}}",  "seq_id":"{{Sequence}}",  "data"  :{{json}}}""", null);
    }

    async Task<(int Status, string Text)> Post(string path, string envelope, string? digest)
    {
        const string key = "0123456789ab";
        using var request = new HttpRequestMessage(HttpMethod.Post, Address + path) { Content = new StringContent(envelope) };
        request.Headers.ExpectContinue = envelope.Length > ushort.MaxValue;
        request.Headers.Add("REQUEST-KEYS", key);
        request.Headers.Add("REQUEST-BODY", digest ?? Md5(key + Sequence + envelope));
        using var response = await http.SendAsync(request);
        var text = await response.Content.ReadAsStringAsync();
        if (response.IsSuccessStatusCode && (string)JsonNode.Parse(text)!["seq_id"]! is { Length: > 0 } next) Sequence = next;
        return ((int)response.StatusCode, text);
    }
}

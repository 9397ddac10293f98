using System.Text;
using System.Text.Json.Nodes;
using Velmor.Engine;
using Velmor.Game.Web;

namespace Velmor.Game.Tests.Web;

/// <summary>A web service that notes its requests. It answers as planned, and else with a success in the next frame.</summary>
public sealed class FakeService(Clock clock) : IWebTransport
{
    public const string UserId = "000000000042";

    readonly Dictionary<string, Queue<WebReply?>> planned = [];

    public List<Request> Requests { get; } = [];

    /// <summary>The last words of the paths that were asked for, in their order.</summary>
    public string Heard => string.Join(' ', Requests.Select(request => request.Path[(request.Path.LastIndexOf('/') + 1)..]));

    public static WebReply Success(string fields) => new(200, $"{{{fields.Replace('\'', '"')}}}");

    /// <summary>
    /// 1 is the usual success, 0 no connection, up to 999 a status of HTTP, beyond it a refusal; -11 is no answer at all.
    /// </summary>
    public void Plan(string path, params int[] codes)
    {
        foreach (var code in codes)
            Plan(path, code == 1 ? Usual(path, null) : code < 0 ? null : code < 1000 ? new(code, "") : new(400, $$"""{"code":{{code}}}"""));
    }

    /// <param name="reply">Null leaves the request unanswered.</param>
    public void Plan(string path, WebReply? reply)
    {
        planned.TryAdd(path, []);
        planned[path].Enqueue(reply);
    }

    public List<Request> To(string path) => Requests.FindAll(request => request.Path == path);

    public IWebTransfer Post(string address, WebEnvelope envelope)
    {
        var request = new Request(new Uri(address), JsonNode.Parse(Encoding.UTF8.GetString(envelope.Bytes))!, clock.RealTime);
        Requests.Add(request);
        var isPlanned = planned.TryGetValue(request.Path, out var replies) && replies.Count > 0;
        request.Reply = isPlanned ? replies!.Dequeue() : Usual(request.Path, request.Data);
        return request;
    }

    WebReply Usual(string path, JsonNode? data) => Success($"'seq_id':'s{Requests.Count}'" + path switch
    {
        "/auth/create" => ",'account_token':'account'",
        "/auth/login" => $",'session_token':'session{clock.Frame}','user':{Profile(UserId)}",
        "/user/set" or "/room/result" => $",'user':{Profile(UserId)}",
        "/user/profile" => $",'user_list':[{string.Join(',', data?["ids"]!.AsArray().Select(id => Profile($"{id}")) ?? [])}]",
        "/friend/friendcode" => ",'code':'123456'",
        "/friend/friendcodeUser" => $",'id':'000000{data?["code"]}'",
        _ => "",
    });

    static string Profile(string id) => $"{{'user_id':'{id}','name':'User{id.TrimStart('0')}'}}";

    public sealed class Request(Uri address, JsonNode envelope, double time) : IWebTransfer
    {
        public string Host => address.Host;

        public string Path => address.AbsolutePath;

        public string Token => $"{envelope["token"]}";

        public string Sequence => $"{envelope["seq_id"]}";

        public JsonNode Data => envelope["data"]!;

        public string Body => Data.ToJsonString().Replace('"', '\'');

        public double Time => time;

        public WebReply? Reply { get; set; }

        public bool IsAborted { get; private set; }

        public void Abort() => IsAborted = true;
    }
}

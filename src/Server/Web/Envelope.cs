using System.Text.Json;
using System.Text.Unicode;
using Microsoft.AspNetCore.Http;
using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>What every request is wrapped in.</summary>
sealed record Envelope(string Token, string Sequence, JsonElement Data)
{
    /// <exception cref="WebRefusal">The body is no envelope, or doesn't fit the digest in the headers.</exception>
    public static Envelope Open(byte[] body, IHeaderDictionary headers)
    {
        if (Read(body) is not { } envelope || headers["REQUEST-BODY"] != Secrets.Md5(headers["REQUEST-KEYS"] + envelope.Sequence, body))
            throw new WebRefusal(WebCode.InvalidRequestFormat);
        return envelope;
    }

    static Envelope? Read(byte[] body)
    {
        try
        {
            if (!Utf8.IsValid(body)) return null;
            var root = JsonElement.Parse(body);
            var data = root.GetProperty("data");
            if (data.ValueKind != JsonValueKind.Object) return null;

            // A key with half a character in it throws here, instead of in the action that looks past it.
            foreach (var field in data.EnumerateObject()) _ = field.Name;
            return new(root.GetProperty("token").GetString() ?? "", root.GetProperty("seq_id").GetString() ?? "", data);
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return null;
        }
    }
}

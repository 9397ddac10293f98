using System.Globalization;
using System.Net;
using Velmor.Engine;
using Velmor.Net.Services;

namespace Velmor.Desktop.Online;

/// <summary>A server as a guest names it: "host:port#thumbprint".</summary>
/// <param name="Thumbprint">Without one, a server elsewhere needs a certificate that this machine trusts anyway.</param>
public sealed record ServerAddress(Uri Url, string? Thumbprint)
{
    /// <summary>Stands for the services that the game starts beside itself.</summary>
    public const string Own = "own";

    const int ThumbprintLength = 40;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);
    static readonly TimeSpan HeadStart = TimeSpan.FromSeconds(2);
    static readonly TimeSpan LookInterval = TimeSpan.FromMilliseconds(10);

    /// <summary>Null when the text is no such address.</summary>
    public static ServerAddress? Read(string text)
    {
        // A line that was copied out of a chat may have characters in it that nobody sees.
        var parts = string.Concat(text.Where(static c => char.GetUnicodeCategory(c) != UnicodeCategory.Format)).Split('#', 2);
        var thumbprint = parts.ElementAtOrDefault(1);
        if (thumbprint is not null && (thumbprint.Length != ThumbprintLength || !thumbprint.All(char.IsAsciiHexDigit))) return null;
        if (!parts[0].Contains(':') || !Uri.TryCreate("https://" + parts[0], UriKind.Absolute, out var url)
            || url.PathAndQuery != "/")
            return null;
        // Name servers and certificates know a name in plain letters only.
        var scheme = thumbprint is null && url.IsLoopback ? Uri.UriSchemeHttp : Uri.UriSchemeHttps;
        return new(new UriBuilder(scheme, url.IdnHost, url.Port).Uri, thumbprint);
    }

    /// <summary>Asks the server where its other services are.</summary>
    /// <exception cref="IOException">It doesn't answer, or isn't the one with the thumbprint.</exception>
    public async Task<ServiceEndpoints> Greet(HttpService http)
    {
        var byName = Ask(http);
        if (await Task.WhenAny(byName, Task.Delay(HeadStart)) == byName) return await byName;
        // One of the name's addresses may be silent, as that of a router that lets nobody in, and whoever connects by name waits for it.
        var byAddress = (await Dns.GetHostAddressesAsync(Url.DnsSafeHost)).Select(one =>
        {
            var single = new UriBuilder(Url) { Host = one.ToString() }.Uri;
            http.NamesByAddress[single.Authority] = Url.Authority;
            return (this with { Url = single }).Ask(http);
        });
        await foreach (var answer in Task.WhenEach([byName, .. byAddress]))
            if (answer.IsCompletedSuccessfully) return await answer;
        return await byName;
    }

    async Task<ServiceEndpoints> Ask(HttpService http)
    {
        var address = Url.GetLeftPart(UriPartial.Authority);
        var call = http.Send(address + ServiceEndpoints.MasterPortPath, timeout: Patience);
        while (!call.IsDone) await Task.Delay(LookInterval);
        if (call.Error.Length == 0 && int.TryParse(call.Body, CultureInfo.InvariantCulture, out var port)) return new(address, port);
        throw new IOException($"{Url.Authority} {(http.IsOtherServer ? "has another thumbprint" : "doesn't answer")}: {call.Error}");
    }
}

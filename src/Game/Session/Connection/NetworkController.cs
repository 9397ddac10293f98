using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Net.Serialization;

namespace Velmor.Game.Session;

/// <summary>
/// Knows the addresses of the online services: those that the program has found, until a region's settings or a redirection
/// name others.
/// </summary>
public sealed class NetworkController : SingletonSkrib<NetworkController>
{
    /// <summary>Of further certificates that the web service may show: SHA-1, in upper case.</summary>
    [Setting] internal string[] thumbprint = [];

    /// <summary>Off, an address with TLS is used without. That reaches this machine only.</summary>
    [Setting] internal bool enableSsl = true;

    /// <summary>By server region.</summary>
    [Setting] internal Addresses[] defaultUrls = [];

    /// <summary>By server region.</summary>
    [Setting] internal Addresses[] debugUrls = [];

    Environments environment;
    QuorlInfo? quorlUrl;

    public enum Environments
    {
        Production = 0,
        Development = 1,

        /// <summary>The one that is in use.</summary>
        None = 2,
    }

    /// <summary>Null while the services are looked for, and when there are none.</summary>
    public string? WebApiBaseUrl
    {
        get => field ?? Services.Endpoints?.WebUrl;
        set;
    }

    /// <summary>The master server.</summary>
    public QuorlInfo QuorlUrl
    {
        get => quorlUrl ?? new(Services.Endpoints?.Host ?? "", Services.Endpoints?.MasterPort ?? 0, QuorlAppId);
        set => quorlUrl = value;
    }

    ServiceSearch Services => ServiceSearch.Of(World);

    string QuorlAppId => Services.Keys.ApplicationId;

    /// <summary>Takes the addresses of the selected server region.</summary>
    public void DefaultSet(Environments environments)
    {
        var isProduction = (environments == Environments.None ? environment : environments) == Environments.Production;
        var region = ApplicationController.Instance?.GetSelectServer() ?? RegionType.US;
        if ((isProduction ? defaultUrls : debugUrls).ElementAtOrDefault((int)region) is { } addresses)
            RedirectSet(new() { api_url = addresses.api_url, match_url = addresses.match_url });
    }

    /// <summary>What the record leaves empty stays as it is.</summary>
    public void RedirectSet(RedirectExceptionResponse record)
    {
        if (!string.IsNullOrEmpty(record.api_url))
            WebApiBaseUrl = enableSsl ? record.api_url : record.api_url.Replace("https://", "http://", StringComparison.Ordinal);
        if (string.IsNullOrEmpty(record.match_url)) return;
        var parts = record.match_url.Split(':');
        var hasPort = int.TryParse(parts.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out var port);
        QuorlUrl = new(parts[0], hasPort ? port : QuorlUrl.port, QuorlAppId);
    }

    public bool CheckThumbprints(string shown) => thumbprint.Contains(shown);

    public bool IsDisableSSLPlatform() => !enableSsl;

    protected override void OnStarted()
    {
        environment = Environments.Production;
        DefaultSet(environment);
        World.GetOrNull<HttpService>()?.IsPinned = CheckThumbprints;
        SyncPayloads.Register();
        ObjectFactory.Instance.Register(typeof(MatchingApproved));
    }

    public readonly record struct QuorlInfo(string host, int port, string appId);

    /// <summary>The services of one region.</summary>
    public sealed class Addresses
    {
        [Setting] public string api_url = "";

        /// <summary>"host:port" of the master server.</summary>
        [Setting] public string match_url = "";
    }
}

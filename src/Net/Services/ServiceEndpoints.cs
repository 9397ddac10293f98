namespace Velmor.Net.Services;

/// <summary>Where a client finds the services.</summary>
/// <param name="WebUrl">The base address of the web service and of the account service, without a slash at its end.</param>
/// <param name="MasterPort">The port of the master server, on the same host.</param>
public sealed record ServiceEndpoints(string WebUrl, int MasterPort)
{
    /// <summary>The path below the base address that answers with the port of the master server, as a plain number.</summary>
    public const string MasterPortPath = "/master-port";

    /// <summary>The host of all services.</summary>
    public string Host => new Uri(WebUrl).DnsSafeHost;
}

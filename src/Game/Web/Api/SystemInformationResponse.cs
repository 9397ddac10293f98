namespace Velmor.Game.Web;

/// <summary>The service's notice, and the period in which it is shown.</summary>
// WAITS: SystemInformationResponse (as a ResponseHeader)
public sealed class SystemInformationResponse
{
    public string start_time { get; set; } = "";

    public string end_time { get; set; } = "";

    public string title { get; set; } = "";

    public string message { get; set; } = "";
}

namespace Velmor.Game.Web;

public sealed class SystemInformationRequest : ApiRequestData
{
    public int region_code = SelectedRegion;
    public int language_id;
}

/// <summary>The service's notice, and the period in which it is shown.</summary>
public sealed class SystemInformationResponse : ResponseHeader
{
    public string start_time = "";
    public string end_time = "";
    public string title = "";
    public string message = "";
}

public sealed class SystemReportRequest : ApiRequestData
{
    public string text = "";
}

public sealed class SystemReportResponse : ResponseHeader;

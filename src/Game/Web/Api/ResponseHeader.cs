namespace Velmor.Game.Web;

public class ApiSeqHeader
{
    /// <summary>What the next request has to carry. Empty leaves it as it is.</summary>
    public string seq_id = "";
}

/// <summary>What every successful answer begins with.</summary>
public class ResponseHeader : ApiSeqHeader
{
    public ServiceHeader service = new();

    /// <summary>The server's clock, in Unix seconds.</summary>
    public long post_id;
}

/// <summary>Any successful answer, as far as the client itself reads it.</summary>
public sealed class ApiDefaultResponse : ResponseHeader;

/// <summary>An announced maintenance. The client doesn't act on it.</summary>
public sealed class ServiceHeader
{
    public int maintenance;
    public string title = "";
    public string message = "";
    public string start_time = "";
    public string end_time = "";
    public int is_default;
    public string close_time = "";
}

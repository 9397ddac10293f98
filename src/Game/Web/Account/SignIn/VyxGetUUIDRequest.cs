namespace Velmor.Game.Web;

/// <summary>Asks for the secret by which this device will be known.</summary>
public sealed class VyxGetUUIDRequest() : VyxRequestBase(VyxConfig.GET_UUID_URL)
{
    protected override void SetHeaderData()
    {
        SetCommonHeader();
        Message.Headers[AuthorizationHeader] = GetAuth();
    }
}

public sealed class VyxGetUUIDResponse(byte[] body) : VyxResponseBase(body)
{
    public string? UUID { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "UUID") UUID = Text(value);
    }
}

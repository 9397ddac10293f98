namespace Velmor.Game.Web;

/// <summary>Leaves a save with the service, under a password, for a transfer code.</summary>
public sealed class VyxUploadRequest(byte[] saveData, string password) : VyxSignedRequest(VyxConfig.GET_CODE_URL)
{
    protected override void SetBodyData(BinaryWriter writer)
    {
        SetByteData(writer, "Data", saveData);
        SetByteData(writer, "Password", password);
    }
}

public sealed class VyxUploadResponse(byte[] body) : VyxResponseBase(body)
{
    public string? Code { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "Code") Code = Text(value);
    }
}

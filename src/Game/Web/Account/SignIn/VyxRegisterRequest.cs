/*
 * Registers the device under its UUID, which must be stored before this is sent, and brings back
 * the friend code that later requests carry.
 */
namespace Velmor.Game.Web;

/// <summary>Makes this device a user of the service.</summary>
public sealed class VyxRegisterRequest() : VyxRequestBase(VyxConfig.REGISTER_URL)
{
    protected override void SetHeaderData()
    {
        SetCommonHeader();
        Message.Headers[AuthorizationHeader] = GetAuth();
    }

    protected override void SetBodyData(BinaryWriter writer)
    {
        SetByteData(writer, "Request-Code", StoredUuid);
        SetByteData(writer, "Digest", CalcMd5(StoredUuid + GetSecretKey()));
        // Sent only here; VyxReRegisterRequest has the same two entries before it but no region.
        SetByteData(writer, "Region", VyxConfig.REGEON);
    }
}

public sealed class VyxRegisterResponse(byte[] body) : VyxResponseBase(body)
{
    public string? FriendCode { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "Friend-Code") FriendCode = Text(value);
    }
}

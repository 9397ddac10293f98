namespace Velmor.Game.Web;

/// <summary>Asks for the form in which the friend code of this device is shown.</summary>
public sealed class VyxDispFriendCodeRequest() : VyxSignedRequest(VyxConfig.GET_FRIENDCODE_URL)
{
    protected override void SetBodyData(BinaryWriter writer) => SetByteData(writer, "Friend-Code", StoredFriendCode);
}

public sealed class VyxDispFriendCodeResponse(byte[] body) : VyxResponseBase(body)
{
    public string? dispFriendCode { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "Display-Friend-Code") dispFriendCode = Text(value);
    }
}

/*
 * Asks for a save by transfer code and password, and hands back its bytes unread.
 */
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.Web;

/// <summary>Fetches the save of a transfer code.</summary>
public sealed class VyxDownloadRequest(string code, string password) : VyxSignedRequest(VyxConfig.GET_DATA_URL)
{
    /// <summary>
    /// Leaves room for the largest save plus the usual size of an answer around it.
    /// </summary>
    public override int LongestAnswer => SaveDataConst.SAVE_DATA_MAX + HttpService.UsualAnswer;

    protected override void SetBodyData(BinaryWriter writer)
    {
        SetByteData(writer, "Code", code);
        SetByteData(writer, "Password", password);
    }
}

public sealed class VyxDownloadResponse(byte[] body) : VyxResponseBase(body)
{
    /// <summary>
    /// Stays null when no Data entry comes, and the download's callback then gets null.
    /// </summary>
    public byte[]? Data { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "Data") Data = value;
    }
}

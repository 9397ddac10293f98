/*
 * Names a transfer code and its password to the service in a signed request.
 */
namespace Velmor.Game.Web;

/// <summary>Makes a transfer code useless.</summary>
public sealed class VyxDeleteCodeRequest(string code, string password) : VyxSignedRequest(VyxConfig.DELETE_CODE_URL)
{
    protected override void SetBodyData(BinaryWriter writer)
    {
        SetByteData(writer, "Code", code);
        SetByteData(writer, "Password", password);
    }
}

/// <summary>
/// Reads no entries of its own; only a refusal matters.
/// </summary>
public sealed class VyxDeleteCodeResponse(byte[] body) : VyxResponseBase(body);

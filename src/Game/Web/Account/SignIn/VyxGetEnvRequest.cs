/*
 * Fetches the Env text, which GetEnv stores in VyxData before it goes on.
 */
namespace Velmor.Game.Web;

/// <summary>Asks which keys the service expects.</summary>
public sealed class VyxGetEnvRequest() : VyxRequestBase(VyxConfig.GET_ENV_URL);

public sealed class VyxGetEnvResponse(byte[] body) : VyxResponseBase(body)
{
    /// <summary>
    /// Null until an Env entry has been read.
    /// </summary>
    public string? Env { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "Env") Env = Text(value);
    }
}

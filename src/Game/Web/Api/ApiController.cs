using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>The client of the web service.</summary>
// WAITS: ApiController
public sealed class ApiController : SingletonSkrib<ApiController>, IApiController
{
    string? sessionToken;

    public string? AccountToken { get; private set; }

    public string? UserId { get; private set; }

    public bool NetworkService { get; set; } = true;

    public bool ForcedUpdateClient { get; set; }

    public SystemApiController System { get; } = new();

    public bool IsLogined => !string.IsNullOrEmpty(sessionToken);

    public void AccountRegister(string? accountToken) => AccountToken = accountToken;

    public void SetConnection(string? sessionToken, string? userId)
    {
        this.sessionToken = sessionToken;
        UserId = userId;
    }
}

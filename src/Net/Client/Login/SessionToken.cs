using System.Buffers.Text;
using System.Net.Http.Headers;
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Velmor.Net.Client.Login;

/// <summary>Exchanges an access token for the right to take up a session on a room server.</summary>
static class SessionToken
{
    static readonly HttpClient Http = new() { Timeout = TimeSpan.FromSeconds(20) };

    /// <summary>Asks the room server's login for a session, and proves with the answer that its password is known.</summary>
    public static async Task<string> RequestAsync(string authUrl, string accessToken)
    {
        var body = JsonSerializer.Serialize(new { access_token = accessToken });
        using var content = new StringContent(body, new MediaTypeHeaderValue("application/json"));
        using var response = await Http.PostAsync(authUrl, content).ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        var session = await response.Content.ReadFromJsonAsync<AuthTokenResponse>().ConfigureAwait(false)
            ?? throw new HttpRequestException("the answer is empty");
        return Make(session, Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(16)));
    }

    static string Make(AuthTokenResponse session, string clientNonce)
    {
        var secret = HMACSHA256.HashData(Encoding.ASCII.GetBytes(session.nonce), Encoding.ASCII.GetBytes(session.session_password));
        var hash = HMACSHA256.HashData(Encoding.ASCII.GetBytes(clientNonce), secret);
        return $"{session.session_id}&{session.nonce}&{clientNonce}&{Base64Url.EncodeToString(hash)}";
    }

    sealed record AuthTokenResponse(string session_id, string session_password, string nonce);
}

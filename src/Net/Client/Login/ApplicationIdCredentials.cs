using System.Security.Cryptography;
using System.Text;
using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Proves that the client knows the application id, without sending it.</summary>
[QuorlClass(Wire.Core + "auth.ApplicationIdCredentials")]
public sealed class ApplicationIdCredentials
{
    /// <summary>Major, minor and build number of the protocol, three digits each.</summary>
    public const long LibraryVersion = 2_002_005;

    [NeverAbsent]
    public byte[] clientId = [];
    [NeverAbsent]
    public byte[] token = [];
    public long version;

    /// <summary>Makes credentials for one login; the client id is to be fresh every time.</summary>
    public static ApplicationIdCredentials Create(string applicationId, byte[] clientId) =>
        new() { clientId = clientId, token = MakeToken(applicationId, clientId), version = LibraryVersion };

    /// <summary>The proof that belongs to an application id and a client id.</summary>
    public static byte[] MakeToken(string applicationId, byte[] clientId) =>
        SHA512.HashData([.. Encoding.UTF8.GetBytes(applicationId), .. clientId]);
}

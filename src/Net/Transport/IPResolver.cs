using System.Net;

namespace Velmor.Net.Transport;

/// <summary>Finds the address of a host.</summary>
public static class IPResolver
{
    /// <summary>The first address that the system gives for a host name or address; blanks around it do not count.</summary>
    /// <exception cref="IOException">The host has no address.</exception>
    public static IPAddress Parse(string host)
    {
        var name = host.Trim(' ');
        Exception? cause = null;
        try
        {
            if (IPAddress.TryParse(name, out var literal)) return literal;
            if (Dns.GetHostAddresses(name) is [var first, ..]) return first;
        }
        catch (Exception e)
        {
            cause = e;
        }
        throw Unknown(host, cause);
    }

    internal static IOException Unknown(string host, Exception? cause) => new("Couldn't resolve addresses for given host " + host, cause);
}

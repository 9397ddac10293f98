using System.Net;

namespace Velmor.Server.Common;

static class Households
{
    const int NetworkLength = 8;

    /// <summary>
    /// What limits count as one: an address of IPv4, however it is written, or the whole network of IPv6 that a household is given.
    /// </summary>
    public static IPAddress Household(this IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        if (address.GetAddressBytes() is not { Length: > NetworkLength } bytes || IPAddress.IsLoopback(address)) return address;
        bytes.AsSpan(NetworkLength).Clear();
        return new IPAddress(bytes);
    }
}

using System.Net;

namespace Velmor.Net.Transport;

/// <summary>A local address at which connections are accepted.</summary>
public interface IServerSocketChannel
{
    /// <summary>The address listened at, with the port really used.</summary>
    IPEndPoint LocalAddress { get; }

    /// <summary>Stops accepting; connections already accepted stay open.</summary>
    void Close();
}

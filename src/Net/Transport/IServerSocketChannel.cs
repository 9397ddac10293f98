using System.Net;

namespace Velmor.Net.Transport;

/// <summary>A local address at which connections are accepted.</summary>
public interface IServerSocketChannel
{
    /// <summary>Whether connections are accepted.</summary>
    bool IsOpen { get; }

    /// <summary>The address listened at, with the port really used.</summary>
    IPEndPoint LocalAddress { get; }

    /// <summary>Stops accepting; connections already accepted stay open, except over UDP, where they share the port.</summary>
    void Close();
}

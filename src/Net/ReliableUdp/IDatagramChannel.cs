namespace Velmor.Net.ReliableUdp;

/// <summary>What the reliability layer asks of the channel that it works for.</summary>
interface IDatagramChannel
{
    /// <summary>Sends one datagram before the call returns. It may get lost; that is what the layer is for.</summary>
    void SendBuffer(ReadOnlySpan<byte> packet);

    /// <summary>Both ends have agreed on the connection.</summary>
    void OnSynchronize();

    /// <summary>Ends the connection: by the peer, by its silence, or, with an error, before it stood.</summary>
    void Close(Exception? error);
}

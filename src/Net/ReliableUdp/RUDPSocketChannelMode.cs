namespace Velmor.Net.ReliableUdp;

/// <summary>Which end of a connection a channel is.</summary>
public enum RUDPSocketChannelMode
{
    SERVER = 0,
    CLIENT = 1,
}

namespace Velmor.Net.Transport;

/// <summary>The bytes that one end of a connection has been given to send, and those that it has ready for its listener.</summary>
public readonly record struct Traffic(long Sent, long Received)
{
    /// <summary>Whether nothing is on its way between this end and the other.</summary>
    public bool Matches(Traffic otherEnd) => Sent == otherEnd.Received && Received == otherEnd.Sent;
}

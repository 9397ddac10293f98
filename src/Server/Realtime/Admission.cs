using System.Net;

namespace Velmor.Server.Realtime;

/// <summary>Knows the connections of one server, and decides which of them may stay.</summary>
sealed class Admission(ServerLimits limits, TimeSpan silenceLimit)
{
    readonly HashSet<ClientConnection> clients = [];
    readonly Dictionary<IPAddress, int> countByAddress = [];

    /// <summary>Those who haven't logged in, the oldest first.</summary>
    readonly List<ClientConnection> strangers = [];

    public IReadOnlySet<ClientConnection> Clients => clients;

    /// <summary>How often <see cref="DropOverdue"/> is worth calling.</summary>
    public TimeSpan CheckInterval => (silenceLimit < limits.LoginTime ? silenceLimit : limits.LoginTime) / 10;

    public void Add(ClientConnection client)
    {
        clients.Add(client);
        var fromThere = countByAddress.GetValueOrDefault(client.Address) + 1;
        countByAddress[client.Address] = fromThere;
        if (clients.Count > limits.MaxConnections || (fromThere > limits.MaxConnectionsPerAddress && !IPAddress.IsLoopback(client.Address)))
        {
            client.Drop();
            return;
        }
        strangers.Add(client);
        if (strangers.Count <= limits.MaxStrangers) return;
        strangers[0].Drop();
        strangers.RemoveAt(0);
    }

    public void OnLoggedIn(ClientConnection client) => strangers.Remove(client);

    public void Remove(ClientConnection client)
    {
        clients.Remove(client);
        strangers.Remove(client);
        if (--countByAddress[client.Address] == 0) countByAddress.Remove(client.Address);
    }

    /// <summary>Drops those who take too long to log in, or have been silent too long.</summary>
    public void DropOverdue()
    {
        foreach (var client in clients)
            if (client.Silence > silenceLimit || (client.Uid == null && client.Age > limits.LoginTime)) client.Drop();
    }
}

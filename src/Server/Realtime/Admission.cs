using System.Net;

namespace Velmor.Server.Realtime;

/// <summary>Knows the connections of one server, and decides which of them may stay.</summary>
sealed class Admission(ServerLimits limits, TimeSpan silenceLimit)
{
    readonly HashSet<ClientConnection> clients = [];
    readonly Dictionary<IPAddress, int> countByHousehold = [];

    /// <summary>Those who haven't logged in, the oldest first.</summary>
    readonly List<ClientConnection> strangers = [];

    public IReadOnlySet<ClientConnection> Clients => clients;

    /// <summary>How often <see cref="DropOverdue"/> is worth calling.</summary>
    public TimeSpan CheckInterval => (silenceLimit < limits.LoginTime ? silenceLimit : limits.LoginTime) / 10;

    public void Add(ClientConnection client)
    {
        clients.Add(client);
        var fromThere = countByHousehold.GetValueOrDefault(client.Household) + 1;
        countByHousehold[client.Household] = fromThere;
        var isTooMany = fromThere > limits.MaxConnectionsPerAddress && !IPAddress.IsLoopback(client.Household);
        if (isTooMany || clients.Count > limits.MaxConnections)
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
        if (--countByHousehold[client.Household] == 0) countByHousehold.Remove(client.Household);
    }

    /// <summary>Drops those who take too long to log in, or have been silent too long.</summary>
    public void DropOverdue()
    {
        foreach (var client in clients)
            if (client.Silence > silenceLimit || (client.Uid == null && client.Age > limits.LoginTime)) client.Drop();
    }
}

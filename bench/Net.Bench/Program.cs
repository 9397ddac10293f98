/*
 * Sets the log filter and registers Move before a benchmark starts, then chooses by the shape of
 * the arguments. Arguments that fit no pattern run nothing, and room counts that aren't numbers
 * throw.
 */
using Velmor.Net.Bench;
using Velmor.Net.Logging;
using Velmor.Net.Serialization;

// Without arguments: everything. Or "encoding", "web", or "rooms ROOMS ROOM_SERVERS".
LogManager.Instance.Filter = Level.WARNING;
ObjectFactory.Instance.Register(typeof(Move));
if (args is [] or ["encoding"]) EncodingBench.Run();
if (args is [] or ["web"]) await WebBench.Run(users: 1000);
if (args is ["rooms", var rooms, var servers]) RelayBench.Run(int.Parse(rooms), int.Parse(servers));
if (args is [])
{
    RelayBench.Run(rooms: 1, roomServers: 1);
    RelayBench.Run(rooms: 100, roomServers: 1);
    RelayBench.Run(rooms: 250, roomServers: 4);
}

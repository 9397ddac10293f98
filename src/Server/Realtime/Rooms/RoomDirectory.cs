using System.Collections.Concurrent;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Nodes;
using Velmor.Net.Client.Rooms;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>All that the loops of the service share: the list of rooms, the memory that these take, and the next key.</summary>
sealed class RoomDirectory
{
    readonly ConcurrentDictionary<long, CustomizableMatchServerNodeRoom> rooms = new();

    /// <summary>Begins anywhere: whoever lost his room with the last server must not find another under its key.</summary>
    long lastId = Random.Shared.Next(1 << 30);

    long totalSize;

    /// <summary>Each room as it was when it was last listed. An entry is replaced, never changed.</summary>
    public IEnumerable<CustomizableMatchServerNodeRoom> Rooms => rooms.Select(entry => entry.Value);

    /// <summary>A key for a new room, member or replica. None is given twice.</summary>
    public long NextId() => Interlocked.Increment(ref lastId);

    /// <summary>Counts more bytes, unless that takes all rooms together beyond a limit; fewer always.</summary>
    public bool TryResize(long change, long limit)
    {
        if (Interlocked.Add(ref totalSize, change) <= limit || change <= 0) return true;
        Interlocked.Add(ref totalSize, -change);
        return false;
    }

    public void Unlist(long roomId) => rooms.TryRemove(roomId, out _);

    public void List(CustomizableMatchRoom room, ServerUID node) => rooms[room.primaryKey] = new CustomizableMatchServerNodeRoom
    {
        capacity = room.capacity,
        memberCount = room.memberCount,
        nodeUid = node,
        roomId = room.primaryKey,
        isJoinable = room.isJoinable,
        isPasswordProtected = !string.IsNullOrEmpty(room.password),
        name = room.name,
        primaryKey = room.primaryKey,
        state = room.state,
        key1 = room.key1,
        key2 = room.key2,
        key3 = room.key3,
        key4 = room.key4,
        key5 = room.key5,
        key6 = room.key6,
        key7 = room.key7,
        key8 = room.key8,
        properties = room.properties,
        stringKey = room.stringKey,
    };
}

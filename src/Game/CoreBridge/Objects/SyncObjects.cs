using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.CoreBridge;

/// <summary>The objects that a room shares, by kind and room-wide id.</summary>
sealed class SyncObjects
{
    const int PartySeats = 4;
    const int Monsters = 64;
    const int ObjectsOfKind = 64;
    const int FirstMonster = 101;

    readonly Dictionary<long, SyncReference>[] byKind =
        [.. Enumerable.Range(0, (int)OrvelObjectType.OBJECT_TYPE_MAX).Select(_ => new Dictionary<long, SyncReference>(ObjectsOfKind))];

    // Party members and monsters can still be found here after their ids were given up.
    readonly SyncReference?[] party = new SyncReference?[PartySeats];
    readonly SyncReference?[] monsters = new SyncReference?[Monsters];

    public void Add(OrvelObjectType type, long uid, SyncReference entry)
    {
        if (uid == -1)
            return;
        byKind[(int)type][uid] = entry;
        if (Slot(type, uid, out var slots) is >= 0 and var slot)
            slots[slot] = entry;
    }

    public SyncReference? FindEntry(OrvelObjectType type, long uid) => byKind[(int)type].GetValueOrDefault(uid);

    public ObjectAdapter? Find(OrvelObjectType type, long uid)
    {
        if (type is OrvelObjectType.PUBLIC_PARTYOBJ or OrvelObjectType.PUBLIC_MONOBJ)
            return Slot(type, uid, out var slots) is >= 0 and var slot ? slots[slot]?.Adapter : null;

        var entry = FindEntry(type, uid);
        if (entry is { IsOrphaned: true })
            Remove(type, uid);
        return entry?.Adapter;
    }

    public void Remove(OrvelObjectType type, long uid) => byKind[(int)type].Remove(uid);

    /// <summary>Changes only what the id stands for.</summary>
    public void Replace(OrvelObjectType type, long uid, SyncReference entry) => byKind[(int)type][uid] = entry;

    public IEnumerable<KeyValuePair<long, SyncReference>> All(OrvelObjectType type) => byKind[(int)type];

    /// <summary>The place in the party or among the monsters; -1 for other kinds and for ids that the core never gives.</summary>
    int Slot(OrvelObjectType type, long uid, out SyncReference?[] slots)
    {
        slots = type == OrvelObjectType.PUBLIC_PARTYOBJ ? party : monsters;
        int slot = type switch
        {
            OrvelObjectType.PUBLIC_PARTYOBJ => (int)uid,
            OrvelObjectType.PUBLIC_MONOBJ => (int)uid - FirstMonster,
            _ => -1,
        };
        return (uint)slot < (uint)slots.Length ? slot : -1;
    }
}

using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>What all members of a room know an object of the core by.</summary>
public sealed class ObjUID
{
    const long None = -1;

    /// <summary>The core's number of the object at the sender; 0 for none.</summary>
    public short orvelNo;

    /// <summary>The category in the high half, the index in the low one; -1 for none. A member's is (0, seat).</summary>
    public long uniqueId = None;

    public ObjUID() { }

    public ObjUID(ObjectAdapter? mirror) => Update(mirror);

    public static long GetUniqueId(int category, int number) => (long)category << 32 | (uint)number;

    public static int GetIndexFromUniqueId(long id) => id == None ? 0 : (int)id;

    public static int GetCategoryFromUniqueId(long id) => (int)(id >> 32);

    public static string UniqueIdToString(long id) => id == None ? "0-0" : $"{GetCategoryFromUniqueId(id)}-{(int)id}";

    public void Reset() => Update(0, None);

    public void Update(ObjectAdapter? mirror)
    {
        if (mirror.Exists()) Update(mirror.orvelObjNo, mirror.UniqueObjId);
        else Reset();
    }

    public void Update(ObjUID other) => Update(other.orvelNo, other.uniqueId);

    public void Update(int number, long id)
    {
        orvelNo = (short)number;
        uniqueId = id;
    }

    public override string ToString() => UniqueIdToString(uniqueId);
}

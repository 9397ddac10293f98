using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using static Velmor.Boundary.Core.CarryItemType;
using static Velmor.Boundary.Core.OrvelObjectType;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// Decides who drives an object. Each player drives their own member, and the host all monsters and the things that can be
/// carried about. The others' objects are registered by their room-wide ids, so that messages find them before they have a model.
/// </summary>
static class ObjectOwnership
{
    const int Local = 0;
    const int Remote = 1;

    static NativeObjDatabase Database => NativeObjDatabase.Instance;

    static bool IsHostOfRoom => !RoomManager.IsSingleMode && RoomManager.IsHost;

    public static OrvelObjectType KindOf(int objNo) => (OrvelObjectType)(objNo >> 8 & 0xFF);

    /// <summary>Tells the core if this is the player's own member.</summary>
    public static void ClaimOwnMember(int objNo)
    {
        if (KindOf(objNo) == PUBLIC_PARTYOBJ && SeatOf(objNo) == RoomManager.MyPartyId) InitializeAvatarMessage.Send(objNo, Local);
    }

    /// <summary>Gives an object its room-wide id. False when the core has yet to hear who drives it.</summary>
    /// <param name="category">Of an item: low 16 bits how it is carried, high 16 bits the item id.</param>
    public static bool Construct(int handle, int objNo, int uniqueId, int category)
    {
        var kind = KindOf(objNo);
        var uid = ObjUID.GetUniqueId((ushort)category, uniqueId);
        var snapshot = Database.FindLagData(handle);
        var registered = Database.Find(kind, uid);
        snapshot?.uniqueId = uid;

        if (Database.Find(handle) is { } mirror)
        {
            if (registered is null && (IsShared(kind) || IsSharedFieldObject((CarryItemType)(ushort)category)))
                Database.Add(kind, uid, new SyncReference(mirror, snapshot));
            return true;
        }
        if (!IsShared(kind)) return true;
        if (registered is not null)
        {
            registered.orvelStatus = ObjectAdapter.OrvelStatus.Initialize;
            InitializeAvatarMessage.Send(objNo, Remote);
            return false;
        }
        if (RoomManager.IsSingleMode)
        {
            if (kind == PUBLIC_MONOBJ) InitializeAvatarMessage.Send(objNo, Local);
            return true;
        }

        switch (kind)
        {
            case PUBLIC_ITEMOBJ:
                Database.Add(kind, uid, new SyncReference(lagCache: snapshot));
                snapshot?.carryId = category;
                InitializeAvatarMessage.Send(objNo, Local);
                break;
            case PUBLIC_PARTYOBJ when uniqueId == RoomManager.MyPartyId:
                break;
            case not PUBLIC_PARTYOBJ when RoomManager.IsHost:
                InitializeAvatarMessage.Send(objNo, Local);
                break;
            default:
                Database.Add(kind, uid, new SyncReference(lagCache: snapshot));
                break;
        }
        return false;
    }

    public static void ChangeUniqueId(int handle, int category, int objNo, int uniqueId)
    {
        var uid = ObjUID.GetUniqueId(category, uniqueId);
        var snapshot = Database.FindLagData(handle);
        var mirror = Database.Find(handle);
        var former = mirror is { UniqueObjId: not -1 } ? mirror.UniqueObjId : snapshot?.uniqueId ?? -1;
        if (former != -1) Database.Remove(KindOf(objNo), former);

        snapshot?.uniqueId = uid;
        mirror?.SetUniqueId(uid);
        mirror?.item?.UniqueId = uniqueId;
        var standIn = mirror is null ? new LagData { orvelIndex = objNo, uniqueId = uid } : null;
        Database.Add(KindOf(objNo), uid, new SyncReference(mirror, standIn));
    }

    /// <summary>False when a model that is registered under the object's room-wide id serves it.</summary>
    public static bool IsNeedCharacterCreate(LagData snapshot, OrvelObjectType kind) => kind switch
    {
        <= PUBLIC_PARTYOBJ => true,
        PUBLIC_MONOBJ => RoomManager.IsSingleMode || RoomManager.IsHost
            || Database.FindObjIndex(kind, snapshot.uniqueId) == snapshot.orvelIndex,
        _ => Database.Find(kind, snapshot.uniqueId) is null,
    };

    /// <summary>The link through which this client shares an object that it drives; null for all others.</summary>
    public static QuorlAdapter? InitializeForMultiplay(LagData snapshot, OrvelObjectType kind, SceneObject obj)
    {
        switch (kind)
        {
            case PUBLIC_ITEMOBJ when IsHostOfRoom && IsCarriedAbout((CarryItemType)(ushort)snapshot.carryId):
                return NewAdapter(CharacterFactory.NetworkType.Item);
            case PUBLIC_MONOBJ when IsHostOfRoom:
                return NewAdapter(CharacterFactory.NetworkType.Enemy);
            case PUBLIC_PARTYOBJ when RoomManager.IsSingleMode || SeatOf(snapshot.orvelIndex) == RoomManager.MyPartyId:
                obj.Get<Actor>()?.SetRemote(false);
                if (snapshot.uniqueId == -1) snapshot.uniqueId = ObjUID.GetUniqueId(0, SeatOf(snapshot.orvelIndex));
                return RoomManager.MyPlayerAdapter;
            default:
                return null;
        }
    }

    static QuorlAdapter? NewAdapter(CharacterFactory.NetworkType type) =>
        CharacterFactory.Instance?.InstantiateNetworkAdapter(type)?.Get<QuorlAdapter>();

    static int SeatOf(int objNo) => (objNo & 0xFF) - 1;

    static bool IsShared(OrvelObjectType kind) => kind >= PUBLIC_PARTYOBJ;

    static bool IsSharedFieldObject(CarryItemType category) => category is CARRY_HOT_SPOT or CARRY_TELEPO;

    static bool IsCarriedAbout(CarryItemType carry) => carry is CARRY_XTAL or CARRY_KEY or CARRY_WATER_POT or CARRY_OIL_POT or CARRY_MSTONE;
}

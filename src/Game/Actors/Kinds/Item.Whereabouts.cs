using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// Where an item has got to, so that the host can tell a guest who joins late.
partial class Item
{
    readonly ObjUID hotSpot = new();
    readonly ObjUID hotSpotOwner = new();
    readonly ObjUID lavaHole = new();
    readonly ObjUID lavaHoleOwner = new();

    public static SyncItemParameters GetInitializeParameter(ObjectAdapter adapter)
    {
        var description = new SyncItemParameters
        {
            orvelStat = adapter.orvelStat,
            orvelSubStat = adapter.orvelSubStat,
            position = adapter.Transform.Position,
        };
        description.objId.Update(adapter);
        adapter.item?.Describe(description);
        return description;
    }

    /// <summary>Has this device's core do with the item what the host describes.</summary>
    public static void OnInitialize(SyncItemParameters param)
    {
        var mirror = NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_ITEMOBJ, param.objId.uniqueId);
        if (mirror?.item is { IsAttached: false } item) item.Restore(param);
    }

    /// <summary>Whether a member puts this crystal down on a hot spot.</summary>
    public bool CheckHotSpot(ObjUID? hotSpot, ObjUID? owner, int action) =>
        action == (int)CarryMode.PutDown && CarryId == CarryItemType.CARRY_XTAL && IsUsed(hotSpot, CarryItemType.CARRY_HOT_SPOT, owner);

    /// <summary>Whether a member throws this pot of water at a lava hole.</summary>
    public bool CheckLavaHole(ObjUID? lavaHole, ObjUID? owner, int action) =>
        action == (int)CarryMode.Throw && CarryId == CarryItemType.CARRY_WATER_POT
            && IsUsed(lavaHole, CarryItemType.CARRY_LAVA_HOLE, owner);

    public void CheckAttachToHotSpot(ObjectAdapter? hotSpot, ObjectAdapter? owner, int action)
    {
        var fits = CheckHotSpot(new ObjUID(hotSpot), new ObjUID(owner), action);
        this.hotSpot.Update(fits ? hotSpot : null);
        hotSpotOwner.Update(fits ? owner : null);
    }

    public void CheckAttachToLavaHole(ObjectAdapter? lavaHole, ObjectAdapter? owner, int action)
    {
        var fits = CheckLavaHole(new ObjUID(lavaHole), new ObjUID(owner), action);
        this.lavaHole.Update(fits ? lavaHole : null);
        lavaHoleOwner.Update(fits ? owner : null);
    }

    static bool IsUsed(ObjUID? place, CarryItemType kind, ObjUID? user) =>
        user is not null && IsMember(user.orvelNo)
        && place is { uniqueId: not -1 } && ObjUID.GetCategoryFromUniqueId(place.uniqueId) == (int)kind;

    static void SendCarry(short carrier, short target, short near, CarryMode mode, bool atOnce) =>
        CarryActionMessage.Send(carrier, target, near, (int)mode, atOnce ? 1 : 0);

    void Describe(SyncItemParameters description)
    {
        description.targetId.Update(AttachParent);
        var (place, user) = hotSpot.orvelNo != 0 ? (hotSpot, hotSpotOwner) : (lavaHole, lavaHoleOwner);
        if (place.orvelNo == 0) return;
        description.targetId.Update(user);
        description.subTarget.Update(place);
    }

    void Restore(SyncItemParameters param)
    {
        var (own, user, place) = (ObjAdapter.orvelObjNo, param.targetId, param.subTarget);
        if (user.orvelNo == 0)
        {
            var at = param.position;
            at.CorrectPositionForOrvel();
            InitializeItemMessage.Send(own, param.orvelStat, param.orvelSubStat, at.X, at.Y, at.Z);
        }
        else if (CheckHotSpot(place, user, (int)CarryMode.PutDown))
        {
            hotSpotOwner.Update(user);
            hotSpot.Update(place);
            SendCarry(user.orvelNo, own, place.orvelNo, CarryMode.OntoHotSpot, atOnce: false);
        }
        else if (CheckLavaHole(place, user, (int)CarryMode.Throw))
        {
            lavaHoleOwner.Update(user);
            lavaHole.Update(place);
            SendCarry(user.orvelNo, own, place.orvelNo, CarryMode.IntoLavaHole, atOnce: false);
        }
        else if (NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, user.uniqueId) is { } carrier)
        {
            SendCarry(carrier.orvelObjNo, own, own, CarryMode.TakeUp, atOnce: true);
        }
        else
        {
            ActionManager.PushDelay(OrvelActionType.DelayCarry, user.orvelNo, own, own, (int)CarryMode.TakeUp, param2: 1);
        }
    }
}

using System.Numerics;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>How the host settles who gets an item.</summary>
static class Arbitration
{
    /// <summary>An arm's length, and the way that a member runs while the news of it is late.</summary>
    const float FarthestReach = 100;

    /// <summary>An item that is allowed to a member is reserved for it.</summary>
    public static bool Allows(RequestActionParam request)
    {
        var action = (OrvelActionType)request.actionType;
        if (ObjectAdapter.FindAdapter(request.targetId) is not { } target)
            return action != OrvelActionType.RequestJunbi || Player.GetMyPlayer()?.PlayerId == Drivers.SeatOf(request.ownerId.orvelNo);
        if (target.item is not { IsReserved: false } item || !IsInReach(request.ownerId, target)) return false;
        item.IsReserved = (action, (CarryMode)request.param1) switch
        {
            (OrvelActionType.RequestPickup, _) => true,
            (OrvelActionType.RequestCarry, CarryMode.TakeUp) => !item.IsAttached,
            (OrvelActionType.RequestCarry, CarryMode.PutDown or CarryMode.Throw) => true,
            _ => false,
        };
        return item.IsReserved;
    }

    static bool IsInReach(ObjUID member, ObjectAdapter item) => ObjectAdapter.FindAdapter(member) is not { } mirror
        || Vector3.Distance(mirror.Transform.Position, item.Transform.Position) <= FarthestReach;
}

using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>How the host settles who gets an item.</summary>
static class Arbitration
{
    /// <summary>An item that is allowed to a member is reserved for it.</summary>
    public static bool Allows(RequestActionParam request)
    {
        var action = (OrvelActionType)request.actionType;
        if (ObjectAdapter.FindAdapter(request.targetId) is not { } target)
            return action != OrvelActionType.RequestJunbi || Player.GetMyPlayer()?.PlayerId == Drivers.SeatOf(request.ownerId.orvelNo);
        if (target.item is not { IsReserved: false } item) return false;
        item.IsReserved = (action, (CarryMode)request.param1) switch
        {
            (OrvelActionType.RequestPickup, _) => true,
            (OrvelActionType.RequestCarry, CarryMode.TakeUp) => !item.IsAttached,
            (OrvelActionType.RequestCarry, CarryMode.PutDown or CarryMode.Throw) => true,
            _ => false,
        };
        return item.IsReserved;
    }
}

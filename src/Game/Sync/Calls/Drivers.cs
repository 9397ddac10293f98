using System.Diagnostics.CodeAnalysis;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Net;

namespace Velmor.Game.Sync;

/// <summary>Whose word counts about an object: about a member its player's, about a monster or an item the host's.</summary>
static class Drivers
{
    public static bool Drives(this QuorlRpcContext caller, [NotNullWhen(true)] ObjUID? id) =>
        id is not null && caller.Drives(id.orvelNo, id.uniqueId);

    public static bool Drives(this QuorlRpcContext caller, [NotNullWhen(true)] ObjectAdapter? mirror) =>
        mirror is not null && caller.Drives(mirror.orvelObjNo, mirror.UniqueObjId);

    /// <summary>Null when there is no such object, or the caller does not drive it.</summary>
    public static ObjectAdapter? DrivenMirror(this QuorlRpcContext caller, ObjUID? id) =>
        caller.Drives(id) ? ObjectAdapter.FindAdapter(id) : null;

    public static int SeatOf(short orvelNo) => (orvelNo & 0xFF) - 1;

    static bool Drives(this QuorlRpcContext caller, short orvelNo, long uniqueId) => (OrvelObjectType)(orvelNo >> 8) switch
    {
        OrvelObjectType.PUBLIC_PARTYOBJ => caller.Is(Seats.At(SeatOf(orvelNo))?.quorlId) && uniqueId == SeatOf(orvelNo),
        OrvelObjectType.PUBLIC_MONOBJ or OrvelObjectType.PUBLIC_ITEMOBJ => caller.IsHost(),
        _ => false,
    };
}

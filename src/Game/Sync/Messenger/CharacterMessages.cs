/*
 * Gives the other methods of this class their common ground: the answers to the core, the check of
 * the link, and the requests for an object's state. Ask sends at once or reports false, and
 * AskWhenReady waits for the link and then asks once. Both hand the messenger and the object's id
 * to a small delegate that picks the question.
 */
using System.Diagnostics.CodeAnalysis;
using R3;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Sync;

/// <summary>
/// Tells the room what an object does, and asks it how one stands. Every call makes a record of its own, since the sender's
/// handler may keep it.
/// </summary>
public static partial class CharacterMessages
{
    // The answers to the core.
    const int LeftToRoom = 0;
    const int GoOn = 1;

    public enum NetworkError
    {
        None,
        IsSingle,
        NullAdapter,
        NullNetwork,
        NotReady,
        IsWaiting,
    }

    /// <summary>
    /// The network is handed out even when it is not ready, so callers must go by the result and
    /// not by a null check.
    /// </summary>
    public static NetworkError CheckNetworkReady(ObjectAdapter? adapter, out INetworkAdapterInterface? network)
    {
        network = adapter?.Network;
        if (adapter is null) return NetworkError.NullAdapter;
        if (network is null) return NetworkError.NullNetwork;
        return network.IsReady ? NetworkError.None : NetworkError.NotReady;
    }

    /// <summary>
    /// True means that the question was sent, not that it was answered.
    /// </summary>
    public static bool RequestInitializeStat(ObjectAdapter? mirror) => Ask(mirror, static (room, id) => room.RequestInitializeStat(id));

    public static bool RequestInitializeParameters(ObjectAdapter? mirror) =>
        Ask(mirror, static (room, id) => room.RequestInitializeParameters(id));

    public static bool RequestInitializeItemStorage(ObjectAdapter? mirror) =>
        Ask(mirror, static (room, id) => room.RequestInitializeItemStorage(id));

    public static bool RequestInitializeTransform(ObjectAdapter? mirror) =>
        Ask(mirror, static (room, id) => room.RequestInitializeTransform(id));

    public static bool RequestOilPotPos_toHost(ObjectAdapter? mirror) => Ask(mirror, static (room, id) => room.RequestOilPotPos_toHost(id));

    /// <summary>
    /// Whoever drives the object has nothing to catch up on, so a local one gives false without
    /// asking.
    /// </summary>
    public static bool RequestLastAnimation(ObjectAdapter? mirror) =>
        mirror is { isLocal: false } && Ask(mirror, static (room, _) => room.SyncLastAnimation());

    public static bool RequestCarryStatus(ObjectAdapter? mirror) => Ask(mirror, static (room, _) => room.RequestCarryItemStatus());

    public static IDisposable RequestPosition(ObjectAdapter? mirror) =>
        AskWhenReady(mirror, static (room, id) => room.RequestInitializeTransform(id));

    public static IDisposable RequestHp(ObjectAdapter? mirror) => AskWhenReady(mirror, static (room, id) => room.RequestHp(id));

    /// <summary>
    /// A ready link whose Message is null still counts as not ready. On true both mirror and room
    /// are not null.
    /// </summary>
    static bool IsReady([NotNullWhen(true)] ObjectAdapter? mirror, [NotNullWhen(true)] out NetworkMessenger? room)
    {
        room = CheckNetworkReady(mirror, out var network) == NetworkError.None ? network!.Message : null;
        return mirror is not null && room is not null;
    }

    /// <summary>The messenger of an object that this client drives, once it can send.</summary>
    static NetworkMessenger? OfOwn(ObjectAdapter? mirror) => IsReady(mirror, out var room) && mirror.isLocal ? room : null;

    /// <summary>
    /// Handle 0 stands for no object and is not looked up.
    /// </summary>
    static ObjectAdapter? Find(int handle) => handle == 0 ? null : NativeObjDatabase.Instance.Find(handle);

    static bool Ask(ObjectAdapter? mirror, Action<NetworkMessenger, ObjUID> request)
    {
        if (!IsReady(mirror, out var room)) return false;
        request(room, new(mirror));
        return true;
    }

    /// <summary>
    /// Take(1) ends the wait after the first link, so a later one does not ask again. A null mirror
    /// yields Disposable.Empty, so the caller can dispose without a check.
    /// </summary>
    static IDisposable AskWhenReady(ObjectAdapter? mirror, Action<NetworkMessenger, ObjUID> request) =>
        mirror?.ReadyNetwork.WhereNotNull().Take(1).Subscribe(link => request(link.Message, new(mirror))).EndWith(mirror)
        ?? Disposable.Empty;
}

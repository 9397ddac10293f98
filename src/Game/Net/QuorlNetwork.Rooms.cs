/*
 * Offers the requests about rooms: searching, creating, joining, leaving, changing and relaying.
 * Searches, creating, joining and leaving the joined room go through networkStrategy, while
 * leaving by id, changes, member requests and relays go straight to the room client of
 * roomSession. The shorter overloads fill in defaults or build property objects and end in the one
 * that sends. On the way back, success is wrapped in the event arguments of its handler. Failures
 * pass through Failed, which logs them, or for relays through FailedQuietly, which doesn't.
 */
using System.Runtime.CompilerServices;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Search;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

/// <content>The requests about rooms.</content>
public sealed partial class QuorlNetwork
{
    static readonly Logger Logger = Logger.GetLogger(nameof(QuorlNetwork));

    /// <summary>
    /// Searches with neither a condition nor an order.
    /// </summary>
    public void SearchRoom(
        int limit, int offset, RoomSearchEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        SearchRoom(null, null, limit, offset, handler, failed, config);

    public void SearchRoom(
        ICondition? condition, int limit, int offset,
        RoomSearchEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        SearchRoom(condition, null, limit, offset, handler, failed, config);

    /// <summary>
    /// The overload in which the other searches end. The handler may be null; the rooms found are
    /// then dropped, but a failure is still logged.
    /// </summary>
    public void SearchRoom(
        ICondition? condition, Order? order, int limit, int offset,
        RoomSearchEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        networkStrategy.SearchRoom(condition, order, limit, offset, rooms => handler?.Invoke(new(rooms)), Failed(failed), config);

    /// <summary>
    /// Passes null for condition and order, so that a free seat is all that is asked for.
    /// </summary>
    public void SearchJoinableRoom(
        int limit, int offset, RoomSearchEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        SearchJoinableRoom(null, null, limit, offset, handler, failed, config);

    /// <summary>Lists the rooms with a free seat that meet a condition.</summary>
    public void SearchJoinableRoom(
        ICondition? condition, Order? order, int limit, int offset,
        RoomSearchEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        networkStrategy.SearchJoinableRoom(condition, order, limit, offset, rooms => handler?.Invoke(new(rooms)), Failed(failed), config);

    /// <summary>Leaves the joined room if there is one, creates another on any room server, and joins it.</summary>
    public void CreateRoom(
        RoomProperties properties, RoomMemberProperties memberProperties,
        RoomCreateEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        networkStrategy.CreateRoom(properties, memberProperties, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>
    /// The dictionary describes the room and follows the same rule as in SetRoom: names of fields,
    /// with values of exactly their types. Of the member's properties only the name is set.
    /// </summary>
    public void CreateRoom(
        IReadOnlyDictionary<string, object?> properties, string playerName,
        RoomCreateEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        CreateRoom(new RoomProperties(properties), new RoomMemberProperties { name = playerName }, handler, failed, config);

    /// <summary>
    /// Like the overload with a player name, but the member's fields are given by name as well, so
    /// that more than the name can be set.
    /// </summary>
    public void CreateRoom(
        IReadOnlyDictionary<string, object?> properties, IReadOnlyDictionary<string, object?> memberProperties,
        RoomCreateEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        CreateRoom(new RoomProperties(properties), new RoomMemberProperties(memberProperties), handler, failed, config);

    /// <summary>
    /// The arguments carry the server's address, the room's id and the member's properties
    /// together.
    /// </summary>
    public void JoinRoom(RoomJoinArgs args, RoomJoinEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        networkStrategy.JoinRoom(args, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>
    /// The braces after memberProperties set the name on the object that RoomJoinArgs already
    /// holds; they don't create a new one. RoomJoinArgs must therefore make that object itself.
    /// </summary>
    public void JoinRoom(
        string host, int port, string protocol, long roomId, string playerName,
        RoomJoinEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        JoinRoom(
            new RoomJoinArgs { host = host, port = port, protocol = protocol, roomId = roomId, memberProperties = { name = playerName } },
            handler, failed, config);

    /// <summary>Joins the first room with a free seat.</summary>
    public void JoinRandomRoom(
        RoomMemberProperties memberProperties, RoomJoinEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        networkStrategy.JoinRandomRoom(memberProperties, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>
    /// Sets no member property but the name.
    /// </summary>
    public void JoinRandomRoom(
        string playerName, RoomJoinEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        JoinRandomRoom(new RoomMemberProperties { name = playerName }, handler, failed, config);

    /// <summary>Leaves the joined room; without one that has succeeded at once.</summary>
    public void LeaveRoom(RoomLeaveEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        networkStrategy.LeaveRoom(() => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>
    /// Names the room by its id and asks the room server directly. It doesn't pass through
    /// networkStrategy, so the immediate success of the other overload doesn't apply here.
    /// </summary>
    public void LeaveRoom(long roomId, RoomLeaveEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Leave(roomId, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>
    /// Sends the properties object as given; the overload below builds one from a dictionary and
    /// comes here.
    /// </summary>
    public void SetRoom(
        long roomId, RoomProperties properties, RoomSetEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Set(roomId, properties, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>Changes fields of a room, given by name: each must have exactly the type of the field.</summary>
    public void SetRoom(
        long roomId, IReadOnlyDictionary<string, object?> properties,
        RoomSetEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        SetRoom(roomId, new RoomProperties(properties), handler, failed, config);

    /// <summary>
    /// Takes any id, not just that of the joined room; whether the request is granted shows in
    /// which handler runs.
    /// </summary>
    public void DeleteRoom(long roomId, RoomDeleteEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Delete(roomId, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>
    /// The members arrive in the handler's arguments; nothing is returned or stored here.
    /// </summary>
    public void GetRoomMembers(
        long roomId, RoomMemberGetEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.GetMembers(roomId, members => handler?.Invoke(new(members)), Failed(failed), config);

    /// <summary>Changes the player's own member record.</summary>
    public void SetRoomMember(
        long memberId, RoomMemberProperties properties,
        RoomMemberSetEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.SetMember(memberId, properties, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>
    /// The names and types in the dictionary must match the fields of RoomMemberProperties, which
    /// is built before anything is sent.
    /// </summary>
    public void SetRoomMember(
        long memberId, IReadOnlyDictionary<string, object?> properties,
        RoomMemberSetEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        SetRoomMember(memberId, new RoomMemberProperties(properties), handler, failed, config);

    /// <summary>Turns a member out of the room; only its owner may.</summary>
    public void KickRoomMember(
        UID member, RoomMemberKickEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Kick(member, () => handler?.Invoke(new()), Failed(failed), config);

    /// <summary>Sends an object of any registered class to all other members; a <see cref="RoomRelayMessage"/> as it is.</summary>
    public void SendRoomRelay(object payload, RoomRelayEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Relay(payload, Relayed(handler), FailedQuietly(failed), config);

    /// <summary>Sends an object of any registered class to one member.</summary>
    public void SendRoomDirectRelay(
        UID to, object payload, RoomDirectRelayEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.DirectRelay(to, payload, Relayed(handler), FailedQuietly(failed), config);

    /// <summary>
    /// For a message that is already composed: there is no parameter for the receiver, so the
    /// message has to name it. Handlers are treated as in the other overload.
    /// </summary>
    public void SendRoomDirectRelay(
        RoomDirectRelayMessage message, RoomDirectRelayEventHandler? handler, FailureEventHandler? failed, RequestConfig? config = null) =>
        roomSession.roomClient.DirectRelay(message, Relayed(handler), FailedQuietly(failed), config);

    // A relay without handlers goes out without an id, so that the server spares itself the answer.
    static Action? Relayed(RoomRelayEventHandler? handler) => handler == null ? null : () => handler(new());

    /// <summary>
    /// Needed beside the other overload because the two handler types are separate delegates and
    /// don't convert into each other, though both are wrapped alike.
    /// </summary>
    static Action? Relayed(RoomDirectRelayEventHandler? handler) => handler == null ? null : () => handler(new());

    /// <summary>
    /// Null has to stay null, or the relay would ask for an answer. Rpc("Hit", 5) passes two null
    /// handlers, so both Relayed and this return null and no answer is awaited. A failure is not
    /// logged here, so only the handler hears of it.
    /// </summary>
    Action<Exception>? FailedQuietly(FailureEventHandler? failed) => failed == null ? null : cause => failed(new(roomSession, cause));

    /// <summary>
    /// The compiler fills in operation with the name of the method that calls Failed, such as
    /// JoinRoom, so callers must leave it out. Overloads that pass on to another are logged under
    /// the name of the last one. The result is never null, even without a handler, so that the
    /// failure is logged in any case.
    /// </summary>
    Action<Exception> Failed(FailureEventHandler? failed, [CallerMemberName] string operation = "") => cause =>
    {
        // A refusal with an error code is logged by the code's name, and other causes, such as a
        // broken connection, by their message.
        var reason = cause is ErrorCodeException refusal ? "error = " + ErrorCode.GetErrorCodeName(refusal.errorCode) : cause.Message;
        Logger.Warning($"{operation} failed. {reason}");
        // Comes after the log line, which is thus written even if the handler throws. The handler
        // gets the exception itself and can read the error code from it.
        failed?.Invoke(new FailureEventArgs(roomSession, cause));
    };
}

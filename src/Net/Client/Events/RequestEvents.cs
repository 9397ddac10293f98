using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Sessions;

namespace Velmor.Net.Client.Events;

/// <summary>A request failed: with an error code, or because its server could not be reached.</summary>
public sealed record FailureEventArgs(AbstractSession session, Exception cause);

/// <summary>Takes a <see cref="FailureEventArgs"/>.</summary>
public delegate void FailureEventHandler(FailureEventArgs args);

/// <summary>The rooms that a search found.</summary>
public sealed record RoomSearchEventArgs(IReadOnlyList<RoomInfo> roomInfoCollection);

/// <summary>Takes a <see cref="RoomSearchEventArgs"/>.</summary>
public delegate void RoomSearchEventHandler(RoomSearchEventArgs args);

/// <summary>The members of a room.</summary>
public sealed record RoomMemberGetEventArgs(IReadOnlyList<CustomizableMatchRoomMember> members);

/// <summary>Takes a <see cref="RoomMemberGetEventArgs"/>.</summary>
public delegate void RoomMemberGetEventHandler(RoomMemberGetEventArgs args);

/// <summary>The room was created and joined.</summary>
public sealed record RoomCreateEventArgs;

/// <summary>Takes a <see cref="RoomCreateEventArgs"/>.</summary>
public delegate void RoomCreateEventHandler(RoomCreateEventArgs args);

/// <summary>The room was joined.</summary>
public sealed record RoomJoinEventArgs;

/// <summary>Takes a <see cref="RoomJoinEventArgs"/>.</summary>
public delegate void RoomJoinEventHandler(RoomJoinEventArgs args);

/// <summary>The room was left, or there was none.</summary>
public sealed record RoomLeaveEventArgs;

/// <summary>Takes a <see cref="RoomLeaveEventArgs"/>.</summary>
public delegate void RoomLeaveEventHandler(RoomLeaveEventArgs args);

/// <summary>The room was deleted.</summary>
public sealed record RoomDeleteEventArgs;

/// <summary>Takes a <see cref="RoomDeleteEventArgs"/>.</summary>
public delegate void RoomDeleteEventHandler(RoomDeleteEventArgs args);

/// <summary>The fields of the room were changed.</summary>
public sealed record RoomSetEventArgs;

/// <summary>Takes a <see cref="RoomSetEventArgs"/>.</summary>
public delegate void RoomSetEventHandler(RoomSetEventArgs args);

/// <summary>The fields of the member were changed.</summary>
public sealed record RoomMemberSetEventArgs;

/// <summary>Takes a <see cref="RoomMemberSetEventArgs"/>.</summary>
public delegate void RoomMemberSetEventHandler(RoomMemberSetEventArgs args);

/// <summary>The member was turned out.</summary>
public sealed record RoomMemberKickEventArgs;

/// <summary>Takes a <see cref="RoomMemberKickEventArgs"/>.</summary>
public delegate void RoomMemberKickEventHandler(RoomMemberKickEventArgs args);

/// <summary>The server passes the object on to the other members.</summary>
public sealed record RoomRelayEventArgs;

/// <summary>Takes a <see cref="RoomRelayEventArgs"/>.</summary>
public delegate void RoomRelayEventHandler(RoomRelayEventArgs args);

/// <summary>The server passes the object on to the one member.</summary>
public sealed record RoomDirectRelayEventArgs;

/// <summary>Takes a <see cref="RoomDirectRelayEventArgs"/>.</summary>
public delegate void RoomDirectRelayEventHandler(RoomDirectRelayEventArgs args);

/// <summary>Some room was joined.</summary>
public sealed record JoinRandomRoomEventArgs;

/// <summary>Takes a <see cref="JoinRandomRoomEventArgs"/>.</summary>
public delegate void JoinRandomRoomEventHandler(JoinRandomRoomEventArgs args);

/// <summary>The server passes the call on.</summary>
public sealed record RpcSuccessEventArgs;

/// <summary>Takes a <see cref="RpcSuccessEventArgs"/>.</summary>
public delegate void RpcSuccessEventHandler(RpcSuccessEventArgs args);

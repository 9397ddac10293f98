using Velmor.Game.Session;

namespace Velmor.Game.Web;

public sealed class RoomCreateRequest : ApiRequestData
{
    /// <summary>The room's key at the realtime service.</summary>
    public long room_id;

    public int comment_id;

    /// <summary>Who may join: 0 anyone, 1 friends only.</summary>
    public int type;

    public int stage_id;
    public int stage_level;
    public int capacity;
    public string[] reserve_member = [];
    public int reserve_time;
}

public sealed class RoomCreateResponse : ResponseHeader
{
    /// <summary>The id of the record, by which the room is closed.</summary>
    public long id;

    /// <summary>The search id, by which the room is found, joined and left.</summary>
    public long room_id;
}

public sealed class RoomJoinRequest : ApiRequestData
{
    /// <summary>The search id.</summary>
    public long room_id;
}

public sealed class RoomJoinResponse : ResponseHeader;

public sealed class RoomLeaveRequest : ApiRequestData
{
    /// <summary>The search id.</summary>
    public long room_id;
}

public sealed class RoomLeaveResponse : ResponseHeader;

public sealed class RoomCloseRequest : ApiRequestData
{
    /// <summary>The id of the record.</summary>
    public long room_id;
}

public sealed class RoomCloseResponse : ResponseHeader;

/// <summary>The service knows the user's room, so both ids stay 0.</summary>
public sealed class RoomResultRequest : ApiRequestData
{
    public long id;
    public long room_id;
    public int status;
}

/// <inheritdoc cref="RoomResultRequest"/>
public sealed class RoomResultOwnerRequest : ApiRequestData
{
    public long id;
    public long room_id;
    public int status;
    public RoomLog logs = new();
}

public sealed class RoomResultResponse : UserSetResponse;

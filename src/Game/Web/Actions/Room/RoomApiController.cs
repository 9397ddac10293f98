namespace Velmor.Game.Web;

/// <summary>The actions that tell the service of a room's life. The room itself is at the realtime service.</summary>
public sealed class RoomApiController(ApiController client)
{
    const string RoomResultAction = "/room/result";

    public IWebApiRequestManager<RoomCreateRequest, RoomCreateResponse> Create { get; } =
        new WebApiRequestManager<RoomCreateRequest, RoomCreateResponse>(client, "/room/create");

    public IWebApiRequestManager<RoomJoinRequest, RoomJoinResponse> Join { get; } =
        new WebApiRequestManager<RoomJoinRequest, RoomJoinResponse>(client, "/room/join");

    public IWebApiRequestManager<RoomLeaveRequest, RoomLeaveResponse> Leave { get; } =
        new WebApiRequestManager<RoomLeaveRequest, RoomLeaveResponse>(client, "/room/leave");

    public IWebApiRequestManager<RoomCloseRequest, RoomCloseResponse> Close { get; } =
        new WebApiRequestManager<RoomCloseRequest, RoomCloseResponse>(client, "/room/close");

    /// <summary>Its answer brings the new play count, and any penalty.</summary>
    public IWebApiRequestManager<RoomResultRequest, RoomResultResponse> Result { get; } =
        new WebApiRequestManager<RoomResultRequest, RoomResultResponse>(client, RoomResultAction)
        {
            Take = UserApiController.TakeOwnProfile,
        };

    /// <summary>The host's form of <see cref="Result"/>, with the room's log.</summary>
    public IWebApiRequestManager<RoomResultOwnerRequest, RoomResultResponse> OwnerResult { get; } =
        new WebApiRequestManager<RoomResultOwnerRequest, RoomResultResponse>(client, RoomResultAction)
        {
            Take = UserApiController.TakeOwnProfile,
        };
}

using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;
using Velmor.Net.Client.Rooms;
using Failure = Velmor.Game.Web.NetworkManager.ConnectionFailureEventHandler;
using RequestConfig = Velmor.Net.Client.Core.RequestConfig;
using Success = Velmor.Game.Web.NetworkManager.ConnectionSuccessEventHandler;

namespace Velmor.Game.Session;

// A new room is made on a room server first. The web service then gives it its number.
partial class GameConnectionManager
{
    [Setting] Template? uniqueSynchronizer;

    bool isCreating;

    public bool CreateRoom(MatchingManager matchingManager, Success? success, Failure? failure, RequestConfig? config)
    {
        LastError = ErrorCode.None;
        if (IsRoomConnected) return Refuse(ErrorCode.GameCreateAlready, ErrorEventType.CreateRoom, failure);
        if (isCreating || join is not null) return Refuse(ErrorCode.GameCreateRequesting, ErrorEventType.CreateRoom, failure);

        // Made at once: a stage that doesn't exist is the caller's error, and leaves nothing under way.
        matchingManager.CheckStage();
        isCreating = true;
        WithMaster(connected =>
        {
            // The room refuses those whom this list holds. Without an answer it is made all the same.
            if (connected == ErrorCode.None) SendOnce(NetworkManager.WebApi!.Block.Listup, _ => Create());
            else Fail(SessionErrors.Report(connected, ErrorEventType.MultiLogin));
        });
        return true;

        void Create()
        {
            var room = matchingManager.CreateRoomInfo();
            var member = matchingManager.CreateUserInfo(MatchingManager.MatchMode.FriendMatch);
            Network.autoInstantiateReplica = true;
            Network.CreateRoom(
                room, member, _ => Register(member), args => Fail(SessionErrors.Report(ErrorEventType.CreateRoom, args)), config);
        }

        void Register(RoomMemberProperties member)
        {
            // With it the room opens for guests, who then load the stage together with this member.
            var synchronizer = uniqueSynchronizer is null ? null : World.Copy(uniqueSynchronizer.Root);
            synchronizer?.KeepAcrossScenes();
            EnterRoom(LastRoom.OfSession(member));

            var request = WebRooms.Create;
            var body = request.Message;
            body.Clean();
            matchingManager.CopyToWebMessage(ref body);
            body.room_id = Network.room!.primaryKey;
            SendOnce(request, code => Finish(code, synchronizer));
        }

        void Finish(ErrorCode registered, SceneObject? synchronizer)
        {
            // The room may have been lost while the web service thought about it.
            if (registered == ErrorCode.None && !IsJoined) registered = ErrorCode.GameCreateConnectionError;
            if (registered != ErrorCode.None)
            {
                synchronizer.OrNull()?.Destroy();
                Session.Disconnect();
                Fail(SessionErrors.Report(registered, ErrorEventType.CreateRoom));
                return;
            }
            EndMatchingTimeout();
            RoomManager.UpdateRoomId(WebRooms.Create.Response!.id, WebRooms.Create.Response.room_id);
            lastRoom = lastRoom! with { Number = RoomManager.GetParser().SearchId };
            isCreating = isForcedOut = false;
            Reconnectable = RoomReconnectState.Enable;
            ShouldWaitForRoomUnlocked = true;
            success.Tell(World.Log, static l => l());
            Monitoring = true;
        }

        void Fail(ErrorCode error)
        {
            LastError = error;
            isCreating = false;
            SetJoined(false);
            EndMatchingTimeout();
            failure?.Invoke((int)error);
        }
    }

    static void SendOnce(IWebApiRequestManager request, Action<ErrorCode> answered)
    {
        request.OnResponse += OnResponse;
        request.Send();

        void OnResponse(IWebApiResult result)
        {
            request.OnResponse -= OnResponse;
            answered(result.Code);
        }
    }
}

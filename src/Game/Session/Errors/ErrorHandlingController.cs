/*
 * Takes failures around rooms as a failed connection, a failed request or a ready code, and
 * funnels them into one overload. Exceptions are first translated by LibraryFailures, which also
 * says whether the online services must be closed. That closing comes before the code is reported.
 * The last overload folds the code if need be, tells OnError and returns the code to the caller.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;
using Velmor.Net.Client.Events;
using static Velmor.Game.Foundation.ErrorCode;

namespace Velmor.Game.Session;

/// <summary>Turns failures into the game's codes, and closes the online services after those that leave the link unusable.</summary>
public sealed class ErrorHandlingController : SingletonSkrib<ErrorHandlingController>, IErrorHandlingController
{
    public Action<ErrorCode, ErrorEventType>? OnError { get; set; }

    public ErrorCode ErrorHandling(QuorlNetworkConnectFailedEventArgs args) => Handle(ErrorEventType.MultiLogin, args.cause);

    public ErrorCode ErrorHandling(ErrorEventType type, FailureEventArgs args) => Handle(type, args.cause);

    public ErrorCode ErrorHandling(ErrorCode error, ErrorEventType type)
    {
        // Folded before the listeners hear, so they and the caller get the same code: a join's
        // GameJoinTimeout becomes MatchingNetworkError, while a LeaveRoom code stays as it is.
        if (type is ErrorEventType.CreateRoom or ErrorEventType.JoinRoom) error = Fold(error);
        OnError.Tell(World.Log, l => l(error, type));
        return error;
    }

    /// <summary>Of the many ways in which making or joining a room fails, the screens tell only a few apart.</summary>
    static ErrorCode Fold(ErrorCode error) => error switch
    {
        WebRoomUnderPenalty => MatchingPenaltyError,
        WebRoomUnderPenaltyForCreate => MatchingPenaltyForCreateError,
        None or GameLoginAlready or GameLoginRequesting or GameCreateMaxRoomCountReached or GameCreateAlready or GameCreateRequesting
            or GameJoinAlready or GameJoinRequesting or GameJoinTryLater => error,
        (>= GameLoginInternalError and <= GameCreateTimeout) or (>= GameJoinInternalError and <= GameJoinConnectionError)
            or GameJoinLockTimeout or GameJoinInvalidProperty or GameJoinTimeout or GameJoinUnknownRoomInfo or RoomSearchNetworkError
            or (>= InvitedNotificationNetworkError and <= InvitedNotificationAnyError) => MatchingNetworkError,
        _ => MatchingNotFoundError,
    };

    ErrorCode Handle(ErrorEventType type, Exception? cause)
    {
        var (code, closesService) = LibraryFailures.Convert(type, cause);
        if (closesService)
        {
            ApiController.Instance?.NetworkService = false;
            // Logout changes nothing while a login is under way or when there is none. Otherwise
            // whoever needs the master server next has to log in anew.
            NetworkManager.GameConnection?.Logout();
        }
        return ErrorHandling(code, type);
    }
}

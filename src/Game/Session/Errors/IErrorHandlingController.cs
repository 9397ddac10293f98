using Velmor.Game.Foundation;
using Velmor.Net.Client.Events;

namespace Velmor.Game.Session;

/// <summary>The kind of operation that has failed.</summary>
public enum ErrorEventType
{
    MultiLogin,
    CreateRoom,
    DeleteRoom,
    JoinRoom,
    LeaveRoom,
    SetRoom,
    SearchRoom,
    KickRoom,
    DirectMessage,
    RpcMessage,
}

/// <summary>Takes every failure around rooms, and answers the code that the caller passes on.</summary>
public interface IErrorHandlingController
{
    Action<ErrorCode, ErrorEventType>? OnError { get; set; }

    /// <summary>The master server could not be reached.</summary>
    ErrorCode ErrorHandling(QuorlNetworkConnectFailedEventArgs args);

    ErrorCode ErrorHandling(ErrorEventType type, FailureEventArgs args);

    ErrorCode ErrorHandling(ErrorCode error, ErrorEventType type);
}

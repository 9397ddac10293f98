/*
 * Translates an exception of the realtime library into a game code and a flag that tells
 * ErrorHandlingController whether to close the online services. Convert picks the row for the kind
 * of operation, then the entry with the exception's number, and falls back on the row's more
 * general meanings. The table is built once and only read afterwards. A bare code in it leaves the
 * services open, and one wrapped in Closes shuts them.
 */
using Velmor.Net.Client.Core;
using static Velmor.Game.Foundation.ErrorCode;
using static Velmor.Net.Client.Core.AuthErrorCode;
using static Velmor.Net.Client.Core.RoomErrorCode;
using static Velmor.Net.Client.Core.StandardErrorCode;
using ErrorCode = Velmor.Game.Foundation.ErrorCode;

namespace Velmor.Game.Session;

/// <summary>What each failure of the realtime library means to the game, by the kind of operation.</summary>
static class LibraryFailures
{
    /// <summary>
    /// Each kind in ErrorEventType has a row, and only creating, joining and searching can close
    /// the services. The same code may stand with and without closing: in CreateRoom,
    /// InvalidCredentialsType gives GameCreateInternalError and keeps the services, while
    /// InternalError gives that code and closes them. Without its own entry, InvalidCredentialsType
    /// would end as a GameUnknown that closes.
    /// </summary>
    static readonly IReadOnlyDictionary<ErrorEventType, Row> Rows = new Dictionary<ErrorEventType, Row>
    {
        [ErrorEventType.MultiLogin] = new(GameLoginInternalError,
        [
            (UnsupportedLibraryVersion, GameLoginUnsupportedLibraryVersion),
            (InvalidApplicationIdToken, GameLoginInvalidApplicationIdToken),
        ]),
        [ErrorEventType.CreateRoom] = new(Closes(GameCreateInternalError),
        [
            (LockTimeout, GameCreateLockTimeout),
            (NoSuchProperty, GameCreateInvalidProperty),
            (RequestTimeout, Closes(GameCreateTimeout)),
            (ConnectionError, Closes(GameCreateConnectionError)),
            (InvalidCredentialsType, GameCreateInternalError),
            (UnsupportedLibraryVersion, GameCreateUnsupportedLibraryVersion),
            (InvalidApplicationIdToken, GameCreateInvalidApplicationIdToken),
            (RoomNotFound, GameCreateCouldNotLeavePreviousRoom),
            (MaxRoomCountReached, GameCreateMaxRoomCountReached),
            (InternalError, Closes(GameCreateInternalError)),
        ], OtherCode: Closes(GameUnknown), InvalidCast: Closes(GameCreateInvalidProperty)),
        [ErrorEventType.DeleteRoom] = new(GameDeleteInternalError,
        [
            (LockTimeout, GameDeleteLockTimeout),
            (RequestTimeout, GameDeleteTimeout),
            (ModelNotFound, GameDeleteNotFound),
            (ConnectionError, GameDeleteConnectionError),
            (NotRoomOwner, GameDeletePermissionDenied),
        ], OtherCode: GameUnknown),
        [ErrorEventType.JoinRoom] = new(Closes(GameJoinInternalError),
        [
            (LockTimeout, GameJoinLockTimeout),
            (NoSuchProperty, GameJoinInvalidProperty),
            (RequestTimeout, Closes(GameJoinTimeout)),
            (ConnectionError, Closes(GameJoinConnectionError)),
            (InvalidCredentialsType, GameJoinInternalError),
            (UnsupportedLibraryVersion, GameJoinUnsupportedLibraryVersion),
            (InvalidApplicationIdToken, GameJoinInvalidApplicationIdToken),
            (RoomFullOfMembers, GameJoinFullMembers),
            (RoomNotFound, GameJoinNotFound),
            (AlreadyInRoom, GameJoinAlready),
            (WrongRoomPassword, GameJoinUnmatch),
            (RoomNotJoinable, GameJoinTryLater),
            (InternalError, Closes(GameJoinInternalError)),
        ], OtherCode: Closes(GameUnknown), InvalidCast: Closes(GameJoinInvalidProperty)),
        [ErrorEventType.LeaveRoom] = new(GameLeaveInternalError,
        [
            (LockTimeout, GameLeaveLockTimeout),
            (RequestTimeout, GameLeaveTimeout),
            (ConnectionError, GameLeaveConnectionError),
            (RoomNotFound, GameLeaveAlready),
        ]),
        [ErrorEventType.SetRoom] = new(GameRoomInternalError,
        [
            (LockTimeout, GameRoomLockTimeout),
            (NoSuchProperty, GameRoomPermissionDenied),
            (NotRoomOwner, GameRoomPermissionDenied),
            (RequestTimeout, GameRoomTimeout),
            (ModelNotFound, GameRoomNotFound),
            (ConnectionError, GameRoomConnectionError),
        ], InvalidCast: GameRoomInvalidProperty),
        [ErrorEventType.SearchRoom] = new(Closes(GameSearchInternalError),
        [
            (RequestTimeout, Closes(GameSearchTimeout)),
            (ConnectionError, Closes(GameSearchConnectionError)),
        ], InvalidCast: Closes(GameSearchInvalidProperty)),
        [ErrorEventType.KickRoom] = new(GameKickInternalError,
        [
            (LockTimeout, GameKickLookTimeout),
            (RequestTimeout, GameKickTimeout),
            (ConnectionError, GameKickConnectionError),
            (NotRoomOwner, GameKickPermissionDenied),
            (MatchErrorCode.SelfKickProhibited, GameKickPermissionDenied),
            (RoomMemberNotFound, GameKickNotMember),
        ]),
        [ErrorEventType.DirectMessage] = new(GameDirectMessageInternalError,
        [
            (LockTimeout, GameDirectMessageLockTimeout),
            (RequestTimeout, GameDirectMessageTimeout),
            (ConnectionError, GameDirectMessageConnectionError),
            (NotRoomMember, GameDirectMessageNotFound),
        ]),
        [ErrorEventType.RpcMessage] = new(GameRpcMessageInternalError,
        [
            (RequestTimeout, GameRpcMessageTimeout),
            (ConnectionError, GameRpcMessageConnectionError),
            (MessageLimitReached, GameRpcMessageLimitReached),
            (NotRoomMember, GameRpcMessageNotFound),
            (ReplicaErrorCode.ReplicaNotSynchronized, GameRpcMessageNotSynchronized),
        ]),
    };

    /// <summary>
    /// A kind without a row gives None and closes nothing. With LeaveRoom, an unlisted number finds
    /// no OtherCode and ends as GameLeaveInternalError. With DeleteRoom, an unlisted number gives
    /// GameUnknown, but a null cause or an exception of another type gives GameDeleteInternalError.
    /// </summary>
    public static Meaning Convert(ErrorEventType type, Exception? cause) => !Rows.TryGetValue(type, out var row) ? None : cause switch
    {
        ErrorCodeException refusal => row.Find(refusal.errorCode) ?? row.OtherCode ?? row.Otherwise,
        InvalidCastException => row.InvalidCast ?? row.Otherwise,
        _ => row.Otherwise,
    };

    static Meaning Closes(ErrorCode code) => new(code, ClosesService: true);

    public readonly record struct Meaning(ErrorCode Code, bool ClosesService)
    {
        /// <summary>
        /// Lets the table name a plain code where a Meaning is expected, and turns the None in
        /// Convert into a result.
        /// </summary>
        public static implicit operator Meaning(ErrorCode code) => new(code, ClosesService: false);
    }

    /// <summary>
    /// Otherwise is required because lookups that find nothing better end there. OtherCode and
    /// InvalidCast stay null where a row makes no such distinction, which sends Convert on to
    /// Otherwise.
    /// </summary>
    sealed record Row(Meaning Otherwise, (Enum Failure, Meaning Meaning)[] Known, Meaning? OtherCode = null, Meaning? InvalidCast = null)
    {
        /// <summary>
        /// Compares by number alone, as the entries come from several enums; if two in a row shared
        /// a number, the first would win. The cast goes through object because Enum has no direct
        /// cast to int, and the unboxing needs enums based on int. The cast to a nullable Meaning
        /// makes FirstOrDefault answer null when nothing matches, so that Convert can fall back.
        /// </summary>
        public Meaning? Find(int errorCode) =>
            Known.Where(known => (int)(object)known.Failure == errorCode).Select(known => (Meaning?)known.Meaning).FirstOrDefault();
    }
}

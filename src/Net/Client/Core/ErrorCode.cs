namespace Velmor.Net.Client.Core;

/// <summary>Names the failures of the realtime service.</summary>
public static class ErrorCode
{
    static readonly Type[] Families =
    [
        typeof(StandardErrorCode),
        typeof(AuthErrorCode),
        typeof(SessionErrorCode),
        typeof(NodeErrorCode),
        typeof(RoomErrorCode),
        typeof(ReplicaErrorCode),
        typeof(MatchErrorCode),
    ];

    /// <summary>The name of a failure, or null when the number stands for none.</summary>
    public static string? GetErrorCodeName(int code)
    {
        var family = Array.Find(Families, family => Enum.IsDefined(family, code));
        return family == null ? null : $"{family.Name}.{Enum.GetName(family, code)}";
    }
}

/// <summary>Failures that any request can have.</summary>
public enum StandardErrorCode
{
    UnknownError = 0,
    InternalError = 1,
    PermissionDenied = 2,
    LockFailed = 3,
    LockTimeout = 4,
    InstantiationFailed = 5,
    NoSuchProperty = 6,
    InvalidPropertySetting = 7,
    IncorrectMessageType = 8,
    RequestTimeout = 9,
    ModelNotFound = 10,
    ConnectionError = 11,
}

/// <summary>Failures of logging in.</summary>
public enum AuthErrorCode
{
    DuplicateConnectionForSameUid = 1000,
    CouldNotCalculateHash = 1001,
    InvalidCredentialsType = 1002,
    InvalidCredentialsValue = 1003,
    WrongCredentials = 1004,
    DuplicateUid = 1005,
    UnsupportedLibraryVersion = 1006,
    InvalidApplicationIdToken = 1007,
    ApplicationIdRequired = 1008,
    UserNotFound = 1009,
    InvalidDigest = 1010,
    InvalidNonce = 1011,
    NonceExpired = 1012,
    NonceGenerationFailed = 1013,
    RegisterFailed = 1014,
    TokenAuthorizationRequired = 1015,
    AuthorizationNotEnabled = 1016,
}

/// <summary>Failures of taking up an earlier session.</summary>
public enum SessionErrorCode
{
    InvalidSessionToken = 2000,
    SessionNotFound = 2001,
}

/// <summary>Failures of finding a room server.</summary>
public enum NodeErrorCode
{
    NoNodesAvailable = 4000,
    NodeAlreadyExists = 4001,
}

/// <summary>Failures in and around rooms.</summary>
public enum RoomErrorCode
{
    MessageLimitReached = 5000,
    NotRoomMember = 5001,
    NotRoomOwner = 5002,
    RoomFullOfMembers = 5003,
    RoomNotFound = 5004,
    RoomMemberNotFound = 5005,
    NotAllowedForOtherRoomMember = 5006,
    AlreadyInRoom = 5007,
    WrongRoomPassword = 5008,
    RoomNotJoinable = 5009,
    NoRoomsAvailable = 5010,
    MaxRoomCountReached = 5011,
}

/// <summary>Failures of replicated objects.</summary>
public enum ReplicaErrorCode
{
    NotReplicaOwner = 6000,
    NotRoomMember = 6001,
    NotRoomOwner = 6002,
    WrongPropertyMapFormat = 6003,
    ReplicaNotSynchronized = 6004,
}

/// <summary>Failures of steering a room.</summary>
public enum MatchErrorCode
{
    SelfKickProhibited = 7000,
}

/*
 * Turns the number of a failure into a name or a description by asking a shared queue of
 * formatters in order. The first one that has a name for the number answers for it, and null comes
 * back when none has. The built-in families are enumerations whose ranges of numbers do not
 * overlap, so their order among themselves changes no result. A family added later is asked after
 * them and stays for the life of the process.
 */
using System.Collections.Concurrent;
using System.ComponentModel;

namespace Velmor.Net.Client.Core;

/// <summary>Names the failures of the realtime service.</summary>
public static class ErrorCode
{
    /// <summary>
    /// Order matters for added families: a number that an earlier formatter already names never
    /// reaches a later one. Enumerating a concurrent queue works on a snapshot, so a lookup can run
    /// while another thread adds a formatter.
    /// </summary>
    static readonly ConcurrentQueue<IErrorFormatter> Formatters = new(
    [
        new ErrorFormatter<StandardErrorCode>(),
        new ErrorFormatter<AuthErrorCode>(),
        new ErrorFormatter<SessionErrorCode>(),
        new ErrorFormatter<NodeErrorCode>(),
        new ErrorFormatter<RoomErrorCode>(),
        new ErrorFormatter<ReplicaErrorCode>(),
        new ErrorFormatter<MatchErrorCode>(),
    ]);

    /// <summary>Makes one more family known, behind the others.</summary>
    public static void AddFormatter(IErrorFormatter formatter) => Formatters.Enqueue(formatter);

    /// <summary>The name of a failure, or null when the number stands for none.</summary>
    public static string? GetErrorCodeName(int code) => Find(code)?.GetErrorCodeName(code);

    /// <summary>A failure in plain words, or null when the number stands for none.</summary>
    public static string? GetErrorDescription(int code) => Find(code)?.GetErrorDescription(code);

    /// <summary>
    /// Having a name is the test of belonging, so a formatter must return null for foreign numbers
    /// or it hides those behind it. For 5004 the first four formatters return null, the one for
    /// rooms gives "RoomErrorCode.RoomNotFound", and the rest are not asked.
    /// </summary>
    static IErrorFormatter? Find(int code) => Formatters.FirstOrDefault(formatter => formatter.GetErrorCodeName(code) != null);
}

/// <summary>Failures that any request can have.</summary>
public enum StandardErrorCode
{
    /// <summary>
    /// Zero is also what an errorCode field holds until it is set, so a failure without a code
    /// reads as this one.
    /// </summary>
    [Description("Unknown error")] UnknownError = 0,
    [Description("Internal error")] InternalError = 1,
    [Description("Permission denied")] PermissionDenied = 2,
    [Description("Lock failed")] LockFailed = 3,
    [Description("Lock timed out")] LockTimeout = 4,
    [Description("Instantiation failed")] InstantiationFailed = 5,
    [Description("No such property")] NoSuchProperty = 6,
    [Description("Invalid property setting")] InvalidPropertySetting = 7,
    /// <summary>
    /// The request dispatcher also raises this in the client, when a granting answer is not of the
    /// class that the caller expects.
    /// </summary>
    [Description("Incorrect message type")] IncorrectMessageType = 8,
    /// <summary>
    /// Raised in the client by CheckTimeout once the deadline of a request that still waits has
    /// passed.
    /// </summary>
    [Description("Request timeout")] RequestTimeout = 9,
    [Description("Model not found")] ModelNotFound = 10,
    /// <summary>
    /// Raised in the client when sending returns false, when the waiting requests are cleared, or
    /// when all 65535 request ids are taken.
    /// </summary>
    [Description("Connection error")] ConnectionError = 11,
}

/// <summary>Failures of logging in.</summary>
public enum AuthErrorCode
{
    [Description("Duplicate connection for same uid")] DuplicateConnectionForSameUid = 1000,
    [Description("Could not calculate hash")] CouldNotCalculateHash = 1001,
    [Description("Invalid credentials type")] InvalidCredentialsType = 1002,
    [Description("Invalid credentials value")] InvalidCredentialsValue = 1003,
    [Description("Wrong credentials")] WrongCredentials = 1004,
    [Description("Duplicate uid")] DuplicateUid = 1005,
    [Description("Unsupported library version")] UnsupportedLibraryVersion = 1006,
    [Description("Invalid token for applicationId credentials")] InvalidApplicationIdToken = 1007,
    [Description("ApplicationId required")] ApplicationIdRequired = 1008,
    [Description("User not found")] UserNotFound = 1009,
    [Description("Invalid digest")] InvalidDigest = 1010,
    [Description("Invalid nonce")] InvalidNonce = 1011,
    [Description("Nonce is expired")] NonceExpired = 1012,
    [Description("Failed to generate nonce")] NonceGenerationFailed = 1013,
    [Description("Register failed")] RegisterFailed = 1014,
    [Description("Token authorization required")] TokenAuthorizationRequired = 1015,
    [Description("Authorization not enabled")] AuthorizationNotEnabled = 1016,
}

/// <summary>Failures of taking up an earlier session.</summary>
public enum SessionErrorCode
{
    [Description("Invalid session token")] InvalidSessionToken = 2000,
    [Description("Session not found")] SessionNotFound = 2001,
}

/// <summary>Failures of finding a room server.</summary>
public enum NodeErrorCode
{
    /// <summary>
    /// No built-in family covers the numbers from 2002 to 3999, so 3000 yields null unless an added
    /// formatter names it.
    /// </summary>
    [Description("No nodes available")] NoNodesAvailable = 4000,
    [Description("Node already exists")] NodeAlreadyExists = 4001,
}

/// <summary>Failures in and around rooms.</summary>
public enum RoomErrorCode
{
    [Description("Message limit reached")] MessageLimitReached = 5000,
    [Description("Not room member")] NotRoomMember = 5001,
    [Description("Not room owner")] NotRoomOwner = 5002,
    [Description("The room is full of members")] RoomFullOfMembers = 5003,
    [Description("Room not found")] RoomNotFound = 5004,
    [Description("Room member not found")] RoomMemberNotFound = 5005,
    [Description("Not allowed for other room member")] NotAllowedForOtherRoomMember = 5006,
    [Description("Already in the room")] AlreadyInRoom = 5007,
    [Description("Wrong room password")] WrongRoomPassword = 5008,
    [Description("The room is not joinable")] RoomNotJoinable = 5009,
    [Description("No rooms available")] NoRoomsAvailable = 5010,
    [Description("Max room count reached")] MaxRoomCountReached = 5011,
}

/// <summary>Failures of replicated objects.</summary>
public enum ReplicaErrorCode
{
    [Description("Not replica owner")] NotReplicaOwner = 6000,
    /// <summary>
    /// Shares its member name and description with 5001. Only the name tells them apart, since the
    /// formatter puts the enumeration in front: "ReplicaErrorCode.NotRoomMember".
    /// </summary>
    [Description("Not room member")] NotRoomMember = 6001,
    [Description("Not room owner")] NotRoomOwner = 6002,
    [Description("Wrong property map format")] WrongPropertyMapFormat = 6003,
    [Description("Replica is not synchronized")] ReplicaNotSynchronized = 6004,
}

/// <summary>Failures of steering a room.</summary>
public enum MatchErrorCode
{
    [Description("Kicking yourself from the room is not allowed")] SelfKickProhibited = 7000,
}

namespace Velmor.Server.Web;

/// <summary>The result codes of the web service that this server has a use for.</summary>
enum WebCode
{
    /// <summary>The one code that goes out as an HTTP status of its own.</summary>
    TooManyRequests = 429,
    SessionExpired = 1101,
    SessionInvalid = 1102,
    SessionInvalidSequence = 1104,
    UserNotFound = 1301,
    FriendAlreadyFollow = 1402,
    FriendAlreadyCancel = 1403,
    FriendFollowLimit = 1404,
    FriendCodeInvalid = 1405,
    BlockAlreadyBlocked = 1602,
    BlockNeedToUnfollow = 1603,
    RoomNotFound = 1701,
    RoomNotJoined = 1702,
    RoomNotOpen = 1703,
    RoomUnderPenalty = 1704,
    RoomUnderPenaltyForCreate = 1705,
    ForcedUpdate = 11006,
    AccountCreateLimit = 12003,
    InvalidRequestFormat = 13002,

    /// <summary>For every bad value: 13003 would make the client sign in anew and send the same again.</summary>
    InvalidValue = 13004,
}

/// <summary>Ends an action; nothing that it has changed is kept.</summary>
sealed class WebRefusal(WebCode code) : Exception(code.ToString())
{
    public WebCode Code => code;
}

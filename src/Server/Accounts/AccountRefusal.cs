namespace Velmor.Server.Accounts;

/// <summary>The words by which the account service refuses. They travel as they are spelt here, the odd one too.</summary>
enum AccountError
{
    INVALID_DATA,
    UNSUPPORTED_VERSION,
    USER_EXISTS,
    INVAILD_TOKEN,
    TOKEN_EXPIRED,
    USER_NOT_EXIST,
    OTHER_CLIENT,
    INVALID_PASSWORD,
    FILE_NOT_EXIST,
    OVER_RATE_LIMIT,
}

/// <summary>Ends an action; nothing that it has changed is kept.</summary>
sealed class AccountRefusal(AccountError error) : Exception(error.ToString());

/*
 * Describes a failure as a small value and wraps it in an exception, so that a routine can fail
 * with it. Errors compare by value, and default(Error) equals None, as both hold type 0 and detail
 * 0.
 */
namespace Velmor.Game.Web;

/// <summary>A failure of the platform's user service.</summary>
/// <param name="detail">A code of the platform's own.</param>
public readonly record struct Error(Error.Type error, int detail = 0)
{
    public static readonly Error General = new(Type.System);
    public static readonly Error None = new(Type.None);
    public static readonly Error NotSignedIn = new(Type.NotSignedIn);
    public static readonly Error UnavailableNetwork = new(Type.UnavailableNetwork);
    public static readonly Error InternalError = new(Type.InternalError);
    public static readonly Error NoUser = new(Type.NoUser);

    public enum Type
    {
        None = 0,
        System = 1,
        DllNotFound = 2,
        InternalError = 3,
        UnavailableNetwork = 4,
        NotSignedIn = 5,
        NoUser = 6,
    }

    /// <summary>
    /// Only the type decides; a detail beside Type.None doesn't make it a failure.
    /// </summary>
    public bool IsSet => error != Type.None;
}

/// <summary>
/// GetErrorCode answers None for null and for foreign exceptions alike, so None doesn't prove that
/// nothing was thrown.
/// </summary>
public sealed class UserServiceException(Error error, string? message = null, Exception? inner = null) : Exception(message, inner)
{
    public Error ErrorCode => error;

    /// <summary><see cref="Error.None"/> for every other kind of exception.</summary>
    public static Error GetErrorCode(Exception? exception) => (exception as UserServiceException)?.ErrorCode ?? Error.None;
}

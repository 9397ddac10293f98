/*
 * Sorts a finished web request by the first case that fits: the error flags outrank the status,
 * and an unflagged 204 still counts as HttpError.
 */
using System.Net;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Session;

public static class ErrorUtility
{
    /// <summary>How a finished request has ended.</summary>
    public static ErrorCode GetWebRequestErrorCode(HttpCall request) => request switch
    {
        { IsNetworkError: true } => ErrorCode.NetworkError,
        { IsHttpError: true } => ErrorCode.InternalHttpError,
        { Status: (int)HttpStatusCode.OK } => ErrorCode.None,
        _ => ErrorCode.HttpError,
    };
}

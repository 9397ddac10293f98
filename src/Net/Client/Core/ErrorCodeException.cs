namespace Velmor.Net.Client.Core;

/// <summary>A request failed for a reason that has a number.</summary>
public sealed class ErrorCodeException(int errorCode) : Exception($"Error: {errorCode} {ErrorCode.GetErrorCodeName(errorCode)}")
{
    /// <summary>The number.</summary>
    public int errorCode { get; } = errorCode;
}

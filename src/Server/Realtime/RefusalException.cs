namespace Velmor.Server.Realtime;

/// <summary>A request is refused, with the error code that its sender gets.</summary>
sealed class RefusalException(Enum errorCode) : Exception(errorCode.ToString())
{
    public int ErrorCode { get; } = Convert.ToInt32(errorCode);
}

namespace Velmor.Game.Foundation;

/// <summary>
/// How far the steps 0 to 9 of an online flow have come. One number holds them all, three bits a step: asked for, succeeded,
/// failed.
/// </summary>
public sealed class InitStatus(long progress = 0)
{
    const int RequestedBit = 1;
    const int SucceededBit = 2;
    const int FailedBit = 4;

    /// <summary>What one step reports.</summary>
    public enum Progress
    {
        Request,
        Success,
        Failed,
        None,
    }

    /// <summary>The number that holds all steps.</summary>
    public long Property { get; private set; } = progress;

    public static bool IsRequested(int _status) => (_status & RequestedBit) != 0;

    public static bool IsResponded(int _status) => !IsRequested(_status) && (_status & (SucceededBit | FailedBit)) != 0;

    public static bool IsSucceed(int _status) => (_status & SucceededBit) != 0;

    public static bool IsFailed(int _status) => (_status & FailedBit) != 0;

    public void Clear() => Property = 0;

    /// <summary>Asks for a step. An older answer stays until the new one comes.</summary>
    public void Request(int _flag) => Put(_flag, Mask(_flag) | RequestedBit);

    public void Success(int _flag) => Put(_flag, SucceededBit);

    public void Failed(int _flag) => Put(_flag, FailedBit);

    public Progress Get(int _flag) => Mask(_flag) switch
    {
        0 => Progress.None,
        var bits when IsRequested(bits) => Progress.Request,
        var bits when IsSucceed(bits) => Progress.Success,
        _ => Progress.Failed,
    };

    /// <summary>The step's three bits.</summary>
    public int Mask(int flag) => (int)(Property >> (3 * flag)) & 7;

    public bool IsResponsed(int _flag) => IsResponded(Mask(_flag));

    /// <summary>Sets or clears one bit of a step, and answers the three bits as they were.</summary>
    public int Set(int _flag, Progress _status, bool _enable)
    {
        var before = Mask(_flag);
        var bit = 1L << (3 * _flag + (int)_status);
        Property = _enable ? Property | bit : Property & ~bit;
        return before;
    }

    /// <summary>Forgets the step's answer; false while one is awaited.</summary>
    public bool Reset(int _flag)
    {
        if (IsRequested(Mask(_flag))) return false;
        Put(_flag, 0);
        return true;
    }

    void Put(int flag, int bits) => Property = (Property & ~(7L << (3 * flag))) | ((long)bits << (3 * flag));
}

namespace Velmor.Game.Sync;

/// <summary>A timer of the script.</summary>
public sealed class ScriptTimerParam
{
    public int id;

    /// <summary>When it was started, in seconds of its clock.</summary>
    public float baseTime;

    /// <summary>Its length in seconds.</summary>
    public int timer;

    /// <summary>What the core is told when it runs out; -1 once that is done.</summary>
    public int messageId;
}

namespace Velmor.Game.Ui;

/// <summary>What the core asks of the pad.</summary>
public static class PadProxy
{
    /// <summary>Sets how far a stick is pushed before that counts.</summary>
    public static void SetAnalogDepth(float depth)
    {
        if (PadController.Instance is { } pad) pad.AnalogDepth = depth;
    }
}

using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

/// <summary>The pad as the core's driver needs it.</summary>
public unsafe interface ICorePad
{
    /// <summary>The buttons and sticks of this frame, in memory that the core can read.</summary>
    PadStatusParam* RawData { get; }

    /// <summary>Samples the pad for this frame.</summary>
    void UpdateState();

    /// <summary>Lets a button read as pressed in the next sample.</summary>
    void ForceButtonPress(PadStatusFlag flag);
}

namespace Velmor.Engine;

/// <summary>The parts of a frame, in their order.</summary>
public enum FramePhase
{
    /// <summary>Input is sampled and interface events are sent.</summary>
    Input,
    /// <summary>One fixed step of the simulation.</summary>
    FixedStep,
    /// <summary>The components' frame hooks.</summary>
    Frame,
    /// <summary>Every routine takes a step.</summary>
    Routines,
    /// <summary>Poses are written, then clip events run.</summary>
    Animation,
    /// <summary>The components' late hooks.</summary>
    Late,
    /// <summary>Cameras decide what they see and tell it.</summary>
    Culling,
    /// <summary>The picture; left out without a window.</summary>
    Drawing,
    /// <summary>Routines that wait for the finished frame.</summary>
    End,
}

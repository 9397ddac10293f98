namespace Velmor.Boundary.Vusk;

/// <summary>What a sound reports to its callback.</summary>
public enum SoundCallbackType : uint
{
    None,
    Start,
    Finish,
}

namespace Velmor.Boundary.Core;

/// <summary>What the mascot has to say; its voice configuration gives each mode a sound.</summary>
public enum CoreMascotMode
{
    BringsPost = 1,
}

namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take a string and answer nothing.</summary>
public enum FuncVT
{
    BeginProfile,
    LoadScene,
    StartupMulti,
    Max,
}

namespace Velmor.Boundary.Morx;

/// <summary>The overlays that the runtime draws for developers.</summary>
public enum eDebugInfoType
{
    Disable,
    Profile,
    Geometry,
    Memory,
    Data,
    ProcessingTime,
    ProcessingTimePlaying,
    Network,
}

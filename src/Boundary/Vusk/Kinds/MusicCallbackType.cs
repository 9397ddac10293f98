namespace Velmor.Boundary.Vusk;

/// <summary>What music reports to its callback; a new section comes with its index, a marker with a MarkerInfo.</summary>
public enum MusicCallbackType : uint
{
    None,
    OnStart,
    OnFinish,
    OnSectionChanged,
    OnMarker,
}

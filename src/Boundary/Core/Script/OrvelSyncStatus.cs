namespace Velmor.Boundary.Core;

/// <summary>States that the core reports to the room.</summary>
public enum OrvelSyncStatus
{
    OnCompleteWorldmapInitialize,
}

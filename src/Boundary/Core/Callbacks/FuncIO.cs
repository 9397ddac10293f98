namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle and answer an int32.</summary>
public enum FuncIO
{
    ObjectOnMonsterRepop,
    ObjectOnMonsterItemDrop,
    IsSkyvoParasiteAnimeFinish,
    Max,
}

namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle and answer nothing.</summary>
public enum FuncVO
{
    ReleaseObject,
    RequestPosition,
    NotifyPositionInitialized,
    RequestCreateOilPotEffect,
    RequestHp,
    NotifyHpSynchronizable,
    NotifyItemStorageSynchronizable,
    Max,
}

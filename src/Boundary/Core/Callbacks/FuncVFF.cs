namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take a float, a float and answer nothing.</summary>
public enum FuncVFF
{
    SetMiniMapShopMarker,
    SetMiniMapCloakRoomMarker,
    SetMainCameraNearFarClip,
    Max,
}

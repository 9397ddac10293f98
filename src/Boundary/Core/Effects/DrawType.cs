namespace Velmor.Boundary.Core;

/// <summary>What an item of an effect is; it tells which record its model information is.</summary>
public enum DrawType
{
    NONE,
    MESH,
    SHAPE,
    ANYMODEL,
    MORPH,
    LIGHT,
    CTRL_PARAM,
}

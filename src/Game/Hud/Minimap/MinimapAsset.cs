using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>The minimap of one map.</summary>
public sealed class MinimapAsset : DataAsset
{
    [Setting] public Sprite? texture;

    /// <summary>Where the core's origin is, from the picture's upper left corner, y upwards.</summary>
    [Setting] public Vector2 pointOffset;

    [Setting] public bool useCustomScale;

    /// <summary>Pixels of the picture to a unit of the core.</summary>
    [Setting] public Vector2 customScale;
}

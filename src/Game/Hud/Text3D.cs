using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>A name that follows somebody in the world.</summary>
// WAITS: Text3D
public sealed class Text3D : Component
{
    public string Text { get; set; } = "";

    public SceneObject? TrackingObject { get; set; }

    public Vector4 Coordinate { get; set; }

    public float FontAlpha { get; set; }
}

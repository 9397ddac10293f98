using System.Numerics;

namespace Velmor.Engine;

public enum LightKind
{
    /// <summary>Shines everywhere along the object's forward axis.</summary>
    Directional,
    /// <summary>Shines from the object in a cone along its forward axis.</summary>
    Spot,
    /// <summary>Shines from the object to all sides.</summary>
    Point,
}

/// <summary>Lights the objects near it.</summary>
public sealed class Light : Component
{
    [Setting] public LightKind Kind { get; set; }

    [Setting] public Color Color { get; set; } = Color.White;

    [Setting] public float Intensity { get; set; } = 1;

    /// <summary>How far a spot or point light reaches.</summary>
    [Setting] public float Range { get; set; } = 10;

    /// <summary>Degrees from one side of a spot light's cone to the other.</summary>
    [Setting] public float SpotAngle { get; set; } = 30;

    /// <summary>One bit for each layer that is lit.</summary>
    [Setting] public int CullingMask { get; set; } = -1;

    /// <summary>Only one light casts shadows: the first point light that wants to, else the first directional one.</summary>
    [Setting] public bool CastsShadows { get; set; }

    /// <summary>How dark its shadows are, from 0 to 1.</summary>
    [Setting] public float ShadowStrength { get; set; } = 1;

    internal bool Reaches(Renderer renderer)
    {
        if ((CullingMask & 1 << renderer.Owner.Layer) == 0) return false;
        if (Kind == LightKind.Directional) return true;
        var (box, place) = (renderer.WorldBounds, Transform.Position);
        return Vector3.DistanceSquared(Vector3.Clamp(place, box.Min, box.Max), place) < Range * Range;
    }

    protected internal override void OnEnabled() => DrawingSystem.Of(World).Lights.Add(this);

    protected internal override void OnDisabled() => DrawingSystem.Of(World).Lights.Remove(this);
}

using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>A kind of ground. Derive from it in the content folder, and the layouts know it by its name.</summary>
public abstract class Ground
{
    [Setting] public float Height { get; set; }

    /// <summary>Its collision group, by which scripts say how steps sound on it.</summary>
    [Setting] public int Group { get; set; }

    /// <summary>Drops off to its neighbours instead of sloping down to them.</summary>
    [Setting] public bool Steep { get; set; }

    /// <summary>Nobody can go there.</summary>
    [Setting] public bool Closed { get; set; }

    /// <summary>Ripples play on it.</summary>
    public virtual bool IsWater => false;

    /// <summary>Whoever sees it knows that he can't go there.</summary>
    public virtual bool IsLiquid => IsWater;

    /// <summary>How high water stands in which people wade; null without any.</summary>
    public virtual float? Surface => null;

    /// <summary>People are mirrored in it. All such ground of a place has to lie level, at one height.</summary>
    public virtual bool Reflects => false;

    /// <summary>The colour at a point of the ground; the edge says how near another ground is, 0 to 1.</summary>
    public abstract Color At(Vector2 point, float edge);

    /// <summary>Land where nobody can go lies in a shade, so that one sees where the way ends.</summary>
    public Color Painted(Vector2 point, float edge) =>
        Closed && !IsLiquid ? At(point, edge) * new Color(0.8f, 0.83f, 0.88f) : At(point, edge);

    /// <summary>The colour of its sides where they are steep.</summary>
    public virtual Color Side(float height) => At(default, 0) * new Color(0.75f, 0.7f, 0.75f);
}

using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// A person, creature or thing in the making: bones, and clay in colours that follows them. One unit is a hand's breadth
/// (ten centimetres); it stands on the origin and looks along z.
/// </summary>
public sealed class Figure
{
    readonly List<FigurePart> parts = [];

    public Skeleton Bones { get; } = new();

    /// <summary>The size of the triangles; <see cref="Clay.Fine"/> asks for others.</summary>
    public float Cell { get; init; } = 0.7f;

    public IReadOnlyList<FigurePart> Parts => parts;

    /// <summary>The mark by which the game finds it: "Enemy", "Boss", "Treasure", "Zibbo".</summary>
    public string Tag { get; init; } = "";

    /// <summary>The layer of all its objects.</summary>
    public int Layer { get; set; }

    public IReadOnlyList<AnimationClip> Clips { get; set; } = [];

    /// <summary>States of its own, for a model that is moved by an animator's parameters and not by the core's slots.</summary>
    public AnimatorController? Controller { get; set; }

    /// <summary>
    /// Its textures "b", "c" and so on: colours that its paint is multiplied by, but not on plain surfaces beside others. Not for
    /// figures with a face.
    /// </summary>
    public IReadOnlyList<Color32> Tints { get; init; } = [];

    /// <summary>How its face is drawn, if it has a place for one.</summary>
    public FaceStyle? Face { get; set; }

    /// <summary>A part with a node of its own, which can be shown and hidden; most figures need only the first, "obj".</summary>
    public FigurePart Part(string name)
    {
        if (parts.Find(p => p.Name == name) is { } known) return known;
        var part = new FigurePart(this, name);
        parts.Add(part);
        return part;
    }

    /// <summary>Adds clay to the part "obj". It follows the nearest of the named bones, or of all bones when none is named.</summary>
    public void Add(Clay clay, Paint paint, params string[] bones) => Part("obj").Add(clay, paint, bones);

    /// <summary>Adds what is not made of clay to the finished model's root.</summary>
    public Action<SceneObject>? Finish { get; set; }

    /// <summary>Gives a mesh for each part.</summary>
    public IReadOnlyList<(FigurePart Part, Mesh Mesh)> Bake()
    {
        var solids = parts.SelectMany(p => p.Pieces).Where(p => p.Surface != Surface.Glow && p.Clay is not null).Select(p => p.Clay!)
            .ToArray();
        return [.. parts.AsParallel().AsOrdered().Select(part => (part, part.Bake(solids)))];
    }
}

using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Pieces of a figure that are drawn together.</summary>
public sealed class FigurePart(Figure figure, string name)
{
    const float SlackInCells = 0.11f;

    static readonly Paint White = new Color32(255, 255, 255);

    /// <summary>The discs of the first and the second piece of wool, on the picture's diagonal.</summary>
    static readonly (float Middle, float Radius)[] Pelts = [(0.34f, 0.34f), (0.76f, 0.24f)];

    readonly List<Piece> pieces = [];

    public string Name { get; } = name;

    /// <summary>Gives it a collider, whose shape the game fills in with the pose.</summary>
    public bool CanBeTouched { get; set; }

    internal IReadOnlyList<Piece> Pieces => pieces;

    /// <summary>What the mesh's triangle lists are made of, in their order.</summary>
    public IReadOnlyList<Surface> Surfaces => [.. pieces.Select(p => p.Surface).Distinct()];

    public void Add(Clay clay, Paint paint, params string[] bones) => Add(clay, paint, Surface.Plain, bones);

    public void Add(Clay clay, Paint paint, Surface surface, params string[] bones) =>
        pieces.Add(new(clay, () => ClaySkin.Of(clay, clay.Grain ?? figure.Cell), paint, surface, Named(bones)));

    /// <summary>Adds triangles that are shaped already.</summary>
    public void Add(Shell shape, Paint paint, Surface surface = Surface.Plain, params string[] bones) =>
        pieces.Add(new(null, () => shape, paint, surface, Named(bones)));

    /// <summary>
    /// Lays a face on a head, as seen from the front: a patch with the given middle and size that follows the head's skin.
    /// </summary>
    public void AddFace(Clay head, Vector3 middle, Vector2 size, string bone = "head") =>
        pieces.Add(new(null, () => FacePatch.On(head, middle, size), White, Surface.Face, Named([bone])));

    /// <summary>
    /// A piece of wool is spread out like a pelt over its disc of the painted picture: its top in the middle, and its underside,
    /// which nobody sees, around the rim.
    /// </summary>
    static Vector2 Painted(Vector3 at, Bounds wool, int piece)
    {
        var way = Vector3.Normalize((at - wool.Center) / wool.Size);
        var (middle, radius) = Pelts[piece];
        var (sin, cos) = MathF.SinCos(MathF.Atan2(way.Z, way.X));
        return new Vector2(middle) + new Vector2(cos, sin) * radius * MathF.Acos(Math.Clamp(way.Y, -1, 1)) / MathF.PI;
    }

    Bone[] Named(string[] bones) => bones.Length == 0 ? [.. figure.Bones.Bones] : [.. bones.Select(b => figure.Bones[b])];

    internal Mesh Bake(Clay[] solids)
    {
        var whole = new Shell();
        var weights = new List<BoneWeights>();
        var surfaces = Surfaces;
        var wool = pieces.FindAll(p => p.Surface == Surface.Fur);
        var triangles = surfaces.Select(_ => new List<int>()).ToArray();
        foreach (var piece in pieces)
        {
            var skin = piece.Skin();
            var first = whole.Positions.Count;
            for (var i = 0; i < skin.Positions.Count; i++)
            {
                var (at, normal) = (skin.Positions[i], skin.Normals[i]);
                var light = piece.Surface == Surface.Glow ? 1 : 1 - 0.5f * Crevice.Depth(at, normal, solids, figure.Cell / 0.7f);
                var color = piece.Paint.At(at);
                // Shade in the folds stays warm: blue goes first, red last.
                whole.Add(at, normal, (Color32)new Color(color.R * MathF.Pow(light, 0.8f), color.G * light,
                    color.B * MathF.Pow(light, 1.1f), color.A),
                    piece.Surface == Surface.Fur ? Painted(at, piece.Clay!.Bounds, wool.IndexOf(piece)) : skin.TextureCoordinates[i]);
                if (piece.Bones.Length > 0) weights.Add(Nearness.Weigh(at, piece.Bones));
            }
            triangles[surfaces.ToList().IndexOf(piece.Surface)].AddRange(skin.Triangles.Select(t => t + first));
        }
        var mesh = whole.ToMesh(Name);
        mesh.Submeshes = [.. triangles.Select(t => t.ToArray())];
        mesh.Weights = [.. weights];
        mesh.BindPoses = [.. figure.Bones.Bones.Select(b =>
            Matrix4x4.CreateTranslation(-b.At) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(b.Rest * NodeAxes.Of(b))))];
        Thinning.Apply(mesh, figure.Cell * SlackInCells);
        return mesh;
    }

    internal sealed record Piece(Clay? Clay, Func<Shell> Skin, Paint Paint, Surface Surface, Bone[] Bones);
}

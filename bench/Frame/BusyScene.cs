/*
 * Fills a world with the same load on each run, as nothing in it is random. Build makes one
 * skinned mesh, clip and material for the figures to share, and one mesh and material for the map
 * pieces. AddFigure's bone chain, Walk's paths and Strip's bind poses describe the same skeleton,
 * so a change to one must be matched in the others. Pulse then keeps some controls changing from
 * frame to frame.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Frame;

/// <summary>
/// 40 skinned figures that move, a map of 100,000 triangles in 250 pieces, and 300 interface controls, some of which change.
/// </summary>
static class BusyScene
{
    const int Figures = 40;
    const int Bones = 40;
    const int MapPieces = 250;
    const int TrianglesAPiece = 400;
    const int Controls = 300;

    internal static void Build(World world)
    {
        var camera = world.AddObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 12, -25);
        camera.Transform.LookAt(Vector3.Zero);
        var sun = world.AddObject("Sun").Add<Light>();
        sun.CastsShadows = true;
        sun.Transform.EulerAngles = new Vector3(50, 30, 0);

        var skin = new Material("Standard");
        // 39 squares have 40 rows of corners, one row for each bone.
        var (body, walk) = (Strip(Bones - 1, isSkinned: true), Walk());
        // Rows of eight, 3 apart: figure 0 stands at (-10, 0, -6), figure 39 at (11, 0, 6).
        for (var i = 0; i < Figures; i++) AddFigure(world, body, walk, skin, new Vector3(i % 8 * 3 - 10, 0, i / 8 * 3 - 6));

        var (piece, ground) = (Strip(TrianglesAPiece / 2, isSkinned: false), new Material("Standard"));
        for (var i = 0; i < MapPieces; i++)
        {
            var renderer = world.AddObject("Piece").Add<MeshRenderer>();
            (renderer.Mesh, renderer.Materials) = (piece, [ground]);
            renderer.Transform.Position = new Vector3(i % 16 * 4 - 32, -0.5f, i / 16 * 4 - 20);
        }
        AddControls(world);
    }

    static void AddFigure(World world, Mesh body, AnimationClip walk, Material skin, Vector3 position)
    {
        var figure = world.AddObject("Figure");
        figure.Transform.Position = position;
        var bones = new Transform[Bones];
        var parent = figure;
        for (var i = 0; i < Bones; i++)
        {
            // Each bone is a child of the one before, and the shared name "b" lets the clip reach
            // the third by the path "b/b/b".
            parent = parent.AddChild("b");
            parent.Transform.LocalPosition = i == 0 ? Vector3.Zero : new Vector3(0, 0.05f, 0);
            bones[i] = parent.Transform;
        }
        var renderer = figure.Add<SkinnedMeshRenderer>();
        (renderer.Mesh, renderer.Bones, renderer.RootBone, renderer.Materials) = (body, bones, bones[0], [skin]);
        var player = figure.Add<ClipPlayer>();
        player.Clip = walk;
        player.Play();
    }

    static void AddControls(World world)
    {
        var canvas = world.AddObject("Canvas").Add<Canvas>();
        for (var i = 0; i < Controls; i++)
        {
            var control = canvas.Owner.AddChild("Control");
            var image = control.Add<Image>();
            // Cells of 40 by 20, 30 to a row, leave gaps of 4 between controls; the last gets
            // (1180, 200).
            image.Rect.Hang(Vector2.Zero, new Vector2(20 + i % 30 * 40, 20 + i / 30 * 20), new Vector2(36, 16));
            if (i % 3 == 0) control.Add<Button>();
            if (i % 10 == 0) control.Add<Pulse>();
        }
    }

    /// <summary>A clip that turns every bone.</summary>
    static AnimationClip Walk()
    {
        var clip = new AnimationClip { Length = 1, Loops = true };
        var path = "";
        for (var i = 0; i < Bones; i++)
        {
            path += i == 0 ? "b" : "/b";
            // Each bone turns against its parent, so 40 turns of 0.05 add up to 2 radians at the
            // tip. The first and last keys are equal, so the loop doesn't jump.
            var bent = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.05f);
            clip.Tracks.Add(new AnimationTrack
            {
                Path = path,
                Rotations = [new(0, Quaternion.Identity), new(0.5f, bent), new(1, Quaternion.Identity)],
            });
        }
        return clip;
    }

    /// <summary>An upright strip of squares, each on a bone of its own when it is skinned.</summary>
    static Mesh Strip(int squares, bool isSkinned)
    {
        var corners = (squares + 1) * 2;
        var indexes = new List<int>();
        // Both triangles wind the same way: square 0 gives 0, 2, 1 and 1, 2, 3.
        for (var i = 0; i < squares; i++) indexes.AddRange([i * 2, i * 2 + 2, i * 2 + 1, i * 2 + 1, i * 2 + 2, i * 2 + 3]);
        var mesh = new Mesh
        {
            Name = "Strip",
            Positions = [.. Enumerable.Range(0, corners).Select(static i => new Vector3(i % 2 * 0.4f - 0.2f, i / 2 * 0.05f, 0))],
            Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, corners)],
            Submeshes = [[.. indexes]],
        };
        mesh.Bounds = Bounds.Around(mesh.Positions);
        if (!isSkinned) return mesh;
        // Corners 2n and 2n + 1 follow bone n alone, so a skinned strip can have at most Bones - 1
        // squares.
        mesh.Weights = [.. Enumerable.Range(0, corners).Select(static i => new BoneWeights((byte)(i / 2), 0, 0, 0, Vector4.UnitX))];
        // Undoes the rest height of bone i, i * 0.05, which comes from the steps in AddFigure.
        mesh.BindPoses = [.. Enumerable.Range(0, Bones).Select(static i => Matrix4x4.CreateTranslation(0, i * -0.05f, 0))];
        return mesh;
    }
}

/// <summary>Lets a control change its colour all the time.</summary>
sealed class Pulse : Component
{
    /// <summary>
    /// Needs an Image on the same object. Alpha swings between 0 and 1, about once a second.
    /// </summary>
    protected override void OnFrame() => Get<Image>()!.Color = Color.White.WithAlpha(0.5f + MathF.Sin((float)World.Clock.Now * 6) / 2);
}

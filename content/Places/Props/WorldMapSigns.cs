/*
 * Builds small landmarks for the world map out of full-size props. Each landmark's Shape calls Put
 * once for each prop, and Put shapes that prop in a figure of its own, bakes it, then moves the
 * baked corners, normals and colours into the landmark's figure. Nothing is kept between calls, so
 * props can be added or moved without touching the others. Sizes are chosen prop by prop and
 * follow no common scale.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A place of the world map, small enough to stand on it. It is made of the props of the place itself.</summary>
abstract class Landmark : Prop
{
    public override float Shade => 16;

    /// <summary>Takes another prop into this one, smaller.</summary>
    protected static void Put(Figure figure, Prop prop, float x, float z, float size, float facing = 0)
    {
        // The prop gets its own figure because it must be baked at full size before its corners
        // can be moved.
        var small = new Figure { Cell = 2.2f };
        prop.Shape(small);
        // Scales first, then turns, then moves, so the offset is not scaled or turned itself. Both
        // x and the facing change sign: the first house of Hamlet, given -9, -5 and 10, lands at x
        // 9, z -5 with a turn of -10.
        var place = Matrix4x4.CreateScale(size) * Turn.Matrix(0, -facing, 0) * Matrix4x4.CreateTranslation(-x, 0, z);
        foreach (var (part, mesh) in small.Bake())
        for (var s = 0; s < part.Surfaces.Count; s++)
        {
            // Colours come along with the corners, so the paint only has to find them again.
            var shell = new Shell();
            // Colours are found by exact position, so the key must be the very value that goes
            // into the shell. Corners of one surface that share a position also share a colour,
            // the last one written.
            var colors = new Dictionary<Vector3, Velmor.Engine.Color>();
            foreach (var i in mesh.Submeshes[s])
            {
                var at = Vector3.Transform(mesh.Positions[i], place);
                colors[at] = mesh.Colors[i];
                // The matrix also scales the normal, and dividing by size gives it back its
                // length. That works because the scale is the same on all axes.
                shell.Add(at, Vector3.TransformNormal(mesh.Normals[i], place) / size);
            }
            // Corners were added once for each index, not shared, so each run of three is a
            // triangle in its old order.
            for (var i = 0; i < shell.Positions.Count; i += 3) shell.AddTriangle(i, i + 1, i + 2);
            figure.Part("obj").Add(shell, new Paint(p => colors[p]), part.Surfaces[s]);
        }
    }
}

sealed class Hamlet : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new House { Roof = Palette.Marigold }, -9, -5, 0.32f, 10);
        Put(figure, new House { Roof = Palette.Brick }, 8, -7, 0.32f, -12);
        Put(figure, new House { Roof = Palette.Dusk, Width = 34 }, 1, 9, 0.3f, 30);
        Put(figure, new Wagon(), -12, 9, 0.3f, 60);
        Put(figure, new Gate(), 14, 10, 0.26f, 70);
    }
}

sealed class Marsh : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new Doorway(), 0, -6, 0.42f);
        // The leaf has the same place and size as the doorway above, so move or scale them
        // together or the door leaves its frame.
        Put(figure, new DoorLeaf(), 0, -6, 0.42f);
        Put(figure, new Boulder(), -11, -8, 0.9f);
        Put(figure, new Boulder { At = new(3, 1) }, 11, -9, 1);
        Put(figure, new Reeds(), -8, 6, 0.5f);
        Put(figure, new Reeds { At = new(5, 2) }, 9, 5, 0.55f);
        Put(figure, new Boat(), 3, 10, 0.4f, 60);
    }
}

sealed class Fort : Landmark
{
    public override void Shape(Figure figure)
    {
        // The length is given before scaling: 50 at size 0.36 comes out as 18.
        Put(figure, new Palisade { Length = 50 }, -10, 4, 0.36f);
        Put(figure, new Palisade { Length = 50 }, 12, 4, 0.36f);
        Put(figure, new Banner { Cloth = Palette.Brick }, -2, 6, 0.5f);
        Put(figure, new Tent(), -8, -6, 0.42f, 20);
        Put(figure, new Tent { Cloth = Palette.Fox }, 8, -7, 0.42f, -25);
        Put(figure, new Torch(), 2, 8, 0.42f);
    }
}

sealed class Harbour : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new House { Roof = Palette.Teal }, 4, -6, 0.32f, 10);
        Put(figure, new Lamp(), -6, 2, 0.5f);
        Put(figure, new Boat { Hull = Palette.Marigold }, -16, 6, 0.42f, 30);
        Put(figure, new Boat(), -20, -6, 0.42f, -20);
        Put(figure, new Barrel(), 6, 8, 0.45f);
        Put(figure, new Crate(), 10, 6, 0.45f, 20);
    }
}

using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

/// <summary>A place of the world map, small enough to stand on it. It is made of the props of the place itself.</summary>
abstract class Landmark : Prop
{
    public override float Shade => 16;

    /// <summary>Takes another prop into this one, smaller.</summary>
    protected static void Put(Figure figure, Prop prop, float x, float z, float size, float facing = 0)
    {
        var small = new Figure { Cell = 2.2f };
        prop.Shape(small);
        var place = Matrix4x4.CreateScale(size) * Turn.Matrix(0, -facing, 0) * Matrix4x4.CreateTranslation(-x, 0, z);
        foreach (var (part, mesh) in small.Bake())
        for (var s = 0; s < part.Surfaces.Count; s++)
        {
            // Colours come along with the corners, so the paint only has to find them again.
            var shell = new Shell();
            var colors = new Dictionary<Vector3, Velmor.Engine.Color>();
            foreach (var i in mesh.Submeshes[s])
            {
                var at = Vector3.Transform(mesh.Positions[i], place);
                colors[at] = mesh.Colors[i];
                shell.Add(at, Vector3.TransformNormal(mesh.Normals[i], place) / size);
            }
            for (var i = 0; i < shell.Positions.Count; i += 3) shell.AddTriangle(i, i + 1, i + 2);
            figure.Part("obj").Add(shell, new Paint(p => colors[p]), part.Surfaces[s]);
        }
    }
}

using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.ContentBuilder.Places;

/// <summary>
/// The ground of a place that reflects people. It is drawn twice: first without depth, so that the reflections below it show, and
/// afterwards as a glaze over them.
/// </summary>
static class MirrorFloor
{
    /// <summary>How far above and below the floor somebody is reflected.</summary>
    const float Reach = 40;

    /// <summary>Beside it only his own width counts: at the edge of a cliff, nothing would hide a reflection.</summary>
    const float Width = 10;

    /// <summary>Shortly before the bed, which leaves no depth: land that is drawn later shows through it from far below.</summary>
    const int LandQueue = 1890;

    /// <param name="land">The material that the land is painted with. It is drawn earlier from now on.</param>
    public static void Add(SceneObject parent, Mesh mesh, Material land)
    {
        land.RenderQueue = LandQueue;
        var floor = parent.AddChild("mirror_floor");
        var renderer = floor.Add<MeshRenderer>();
        mesh.Submeshes = [mesh.Submeshes[0], mesh.Submeshes[0]];
        renderer.Mesh = mesh;
        renderer.Materials = [Like(land, "Map/MirrorBed"), Like(land, "Map/MirrorGlaze")];
        renderer.ShadowCasting = ShadowCasting.Off;

        foreach (var pool in Pools(mesh)) AddArea(floor, pool);
    }

    /// <summary>The box of each pool. Between two of them nothing hides a reflection that hangs below a bridge.</summary>
    public static List<Bounds> Pools(Mesh mesh)
    {
        var pools = new List<Bounds>();
        foreach (var corners in mesh.Submeshes[0].Chunk(3))
        {
            var pool = Bounds.Around(Array.ConvertAll(corners, corner => mesh.Positions[corner]));
            for (var i = pools.Count - 1; i >= 0; i--)
            {
                if (!Touch(pools[i], pool)) continue;
                pool = pool.Including(pools[i]);
                pools.RemoveAt(i);
            }
            pools.Add(pool);
        }
        return pools;
    }

    static bool Touch(Bounds a, Bounds b) => Vector3.LessThanOrEqualAll(a.Min, b.Max) && Vector3.LessThanOrEqualAll(b.Min, a.Max);

    static void AddArea(SceneObject floor, Bounds pool)
    {
        var node = floor.AddChild("mirror_area");
        node.Transform.LocalPosition = pool.Center;
        var box = node.Add<BoxCollider>();
        box.Size = pool.Size + new Vector3(Width, 2 * Reach, Reach);
        box.Enabled = false;
        var area = node.Add<ActorMirrorArea>();
        area.multiplyColor = new Color(0.9f, 0.95f, 1);
        area.rimColor = new Color(0.2f, 0.3f, 0.4f);
        area.rimPower = 2;
    }

    static Material Like(Material land, string shader)
    {
        var material = land.Copy();
        material.Shader = shader;
        material.Name = shader;
        // The shaders say when they are drawn: before and after the reflections.
        material.RenderQueue = -1;
        return material;
    }
}

/*
 * Supplies the ground, light and air for outdoor stages. AddGround is called for each stage,
 * SetLight once for a world, since its sun and fog serve all stages. Sky colours both the fog and
 * the cameras' background, so distant ground fades into it.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>Open ground under a low sun.</summary>
static class Meadow
{
    /// <summary>
    /// Well beyond the fog's end at 170, so the edge of the ground isn't seen from near the middle.
    /// </summary>
    const float HalfSize = 400;

    public static readonly Color Sky = new Color32(0xBF, 0xDC, 0xE0);

    public static void AddGround(SceneObject stage)
    {
        var ground = stage.AddChild("Ground").Add<MeshRenderer>();
        ground.Mesh = Square();
        ground.Materials = [new Material("Standard")];
        ground.Materials[0]!.SetColor(ShaderProperty.Id("_Color"), new Color32(0x9C, 0xBF, 0x6A));
    }

    public static void SetLight(World world)
    {
        var sun = world.AddObject("Sun").Add<Light>();
        sun.CastsShadows = true;
        sun.Color = new Color32(0x9C, 0x8C, 0x6C);
        sun.Transform.LocalEulerAngles = new Vector3(42, -35, 0);
        var air = DrawingSystem.Of(world).Surroundings;
        air.Ambient = new Color32(0x71, 0x6C, 0x82);
        air.FogColor = Sky;
        air.HasFog = true;
        air.FogStart = 70;
        air.FogEnd = 170;
        air.ShadowDistance = 170;
    }

    static Mesh Square()
    {
        // The corners follow the edge round, so triangles 0-1-2 and 0-2-3 share a diagonal and
        // face the same way; reversing the order would turn both over.
        Vector3[] corners =
        [
            new(-HalfSize, 0, -HalfSize), new(-HalfSize, 0, HalfSize), new(HalfSize, 0, HalfSize), new(HalfSize, 0, -HalfSize),
        ];
        return new Mesh
        {
            Name = "Ground",
            Positions = corners,
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            Submeshes = [[0, 1, 2, 0, 2, 3]],
            Bounds = Bounds.Around(corners),
        };
    }
}

using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.ContentBuilder.Looking;

/// <summary>Shows a place as somebody sees it who walks there.</summary>
static class PlaceView
{
    /// <param name="spot">The x and z of the scripts, the heading of the look, and how many times farther off the eye is than in the
    /// game.</param>
    /// <param name="people">Who stands there: a moment as <see cref="LookingGlass.Place"/> takes it, x, z and heading
    /// ("c100:run,20,90,180").</param>
    public static Picture Draw(LookingGlass glass, string place, Layout layout, float[] spot, IEnumerable<string> people)
    {
        glass.Bundles.Load(place);
        var load = new SceneLoads(glass.World, glass.Bundles).Load(place, additive: false);
        while (!load.IsDone) glass.World.StepFrame(draw: false);
        var (air, around) = (layout.Air, glass.Surroundings);
        var ambient = layout.IsOlder ? air.Ambient.Correct() : air.Ambient;
        around.Ambient = ambient;
        around.HasFog = true;
        around.FogColor = air.Sky;
        around.FogStart = air.Fog.X;
        around.FogEnd = air.Fog.Y;
        around.ShadowDistance = 320;

        var terrain = new Terrain(layout);
        foreach (var words in people.Select(p => p.Split(',')))
            glass.Place(words[0], On(terrain, float.Parse(words[1]), float.Parse(words[2])), -float.Parse(words[3]));

        var target = On(terrain, spot[0], spot[1]) + new Vector3(0, 9, 0);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(spot[2]));
        var far = spot.Length > 3 ? spot[3] : 1;
        Current.MainCamera?.Owner.DestroyNow();
        var camera = glass.World.AddObject("Camera").Add<Camera>();
        camera.Background = air.Sky;
        camera.Near = 2;
        camera.Far = 6000;
        camera.FieldOfView = 45;
        camera.Transform.LocalPosition = target + new Vector3(sin * 78, 49, -cos * 78) * far;
        camera.Transform.LookAt(target);
        return glass.Draw();
    }

    static Vector3 On(Terrain terrain, float x, float z) => new(-x, terrain.HeightAt(new(x, z)), z);
}

using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Content.Effects;

/// <summary>The crystal's sphere, the wisps that it holds off, and what the filter of the bad air is drawn with.</summary>
static class Miasma
{
    /// <summary>As far as the core keeps the bad air off.</summary>
    const float Radius = 70, Line = 1.3f;

    /// <summary>Before all that the renderer draws, which has a stencil count of its own.</summary>
    const int SphereQueue = 3400, FilterQueue = 3410;

    /// <summary>Adds to the effects of the bad air what is not made of particles.</summary>
    public static void Complete(MorxInstance effect)
    {
        if (effect.Owner.Name is "stg017map000_FLURRIN") effect.Owner.Add<MiasmaRangeSmoke>();
        if (effect.Owner.Name is not ("field_000" or "wisp_other_000")) return;
        effect.doNotCache = true;
        var sphere = effect.Owner.AddChild("Sphere");
        sphere.Add<VelinSpirtAreaEffectSphereController>().offsetTransform = sphere.Transform;
        var (ball, counting) = (EffectModels.Ball(), new Material(Velin.SHADER_NAME_STENCIL_INCR_INNER) { RenderQueue = SphereQueue });
        foreach (var (name, radius) in ((string, float)[])[("Inner", Radius - Line), ("Edge", Radius)])
        {
            var node = sphere.AddChild(name);
            node.Transform.LocalScale = new Vector3(radius);
            Show(node.Add<MeshRenderer>(), counting).Mesh = ball;
        }
        AddWisps(effect.Owner);
    }

    [Bundle("resources")]
    static void Pack(BundleMaker bundle)
    {
        const float Everywhere = 1e5f;
        bundle.Add("MiasmaRegion", new Material(Velin.SHADER_NAME_STENCIL_COLOR_FILTER) { RenderQueue = FilterQueue });
        var quad = EffectModels.Quad();
        quad.Bounds = new(new Vector3(-Everywhere), new Vector3(Everywhere));
        bundle.Add("WholePicture", quad);
    }

    static void AddWisps(SceneObject crystal)
    {
        var node = crystal.AddChild("Wisps");
        node.Transform.LocalPosition = new Vector3(0, 6, 0);
        var mist = new Material("Particles/Puff");
        mist.SetColor(ShaderProperty.Id("_Color"), ((Color)Palette.Mist).WithAlpha(0.5f));
        var wisps = Show(node.Add<ParticleSystem>(), mist);
        (wisps.MaxParticles, wisps.Rate, wisps.Lifetime, wisps.Size, wisps.Speed) = (36, 6, 6, 44, 5);
        wisps.Ring = new Vector2(Radius + 18, Radius * 2.4f);
        var push = node.Add<MiasmaController>();
        (push.crystalCage, push.radius, push.intensity) = (crystal.Transform, Radius + 12, 0.015f);
    }

    static T Show<T>(T renderer, Material material) where T : Renderer
    {
        renderer.Materials = [material];
        renderer.ShadowCasting = ShadowCasting.Off;
        renderer.ReceivesShadows = false;
        return renderer;
    }
}

using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Effects;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Ui;
using static Velmor.Content.Palette;

namespace Velmor.Content.Effects;

/// <summary>Packs the effects of the ".effects" files where the game looks for them.</summary>
static class AllEffects
{
    /// <summary>The small effects that are loaded at launch: a shape for each family, in these colours and sizes by turns.</summary>
    static readonly string[] WispShapes = ["Glimmer", "Sparks", "Smoke", "Ripple", "Swirl"];
    static readonly float[] WispScales = [1, 1.3f, 0.75f, 1.7f];
    static readonly (Color32 Tint, Color32 Light)[] WispTints =
    [
        (Slate, Ash), (Brick, Peach),
        // The glimmers 2 to 9 go with the runes: fire, frost, thunder, heal, life, clear, holy and weight.
        (Ember, Glow), (Sky, Snow), (Marigold, Spark), (Leaf, Meadow), (Rose, Cream), (Teal, Crystal), (Gold, Paper), (Plum, Mist),
        (Deep, Frost),
    ];

    [Bundle(EffectPackages.General), Bundle($"{EffectPackages.General}_stg012_the_end")]
    static void Named(BundleMaker bundle)
    {
        var book = EffectBook.Read(bundle);
        foreach (var name in book.Names.Where(name => EffectPackages.Of(name, preload: false).Bundle == bundle.Bundle))
            Miasma.Complete(book[name].Pack(bundle));
    }

    [Bundle(EffectPackages.Preloaded)]
    static void Wisps(BundleMaker bundle)
    {
        var book = EffectBook.Read(bundle);
        foreach (var name in EffectPackages.PreloadSet)
        {
            var (family, number) = (int.Parse(name.Split('_')[1]), int.Parse(name.Split('_')[2]));
            var (tint, light) = WispTints[number % WispTints.Length];
            var scale = WispScales[number / WispTints.Length % WispScales.Length];
            (book[WispShapes[family]].Tinted(tint, light) with { Name = name, Scale = scale }).Pack(bundle);
        }
    }

    [Bundle("resources")]
    static void Touch(BundleMaker bundle)
    {
        var effect = EffectBook.Read(bundle)["Touch"] with { Name = "touch_effect" };
        effect.Pack(bundle, "FLURRIN/TouchEffect/").Owner.Add<TouchEffectCounter>();
    }
}

/*
 * Builds a torch from a pole, an iron cup and a glowing flame, whose heights overlap so that no
 * gap shows between them.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

sealed class Torch : Prop
{
    public override float Shade => 4;

    /// <summary>
    /// This point lies inside the flame that Shape builds but is not computed from it; move both
    /// together.
    /// </summary>
    public override Vector3 Flame => new(0, 19, 0);

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(2, 40, 2));

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Solid.Beam(default, new(0, 16, 0), 1.6f, 1.6f, 0.5f), Palette.Bark);
        figure.Add(Spun(new(0, 14.6f, 0), 0.3f, (1, 0), (2.3f, 2.2f)).Fine(0.8f), Palette.Iron);
        // A round body blends into a limb that thins from 1.2 to 0.2, which gives the flame its
        // bent tip. Its foot at 16.1 is hidden in the cup, whose rim is at 16.8.
        var flame = Egg(new(0, 18.4f, 0), new(1.7f, 2.3f, 1.7f)).With(Limb(new(0, 19, 0), new(0.4f, 22.5f, 0), 1.2f, 0.2f), 0.6f);
        figure.Part("obj").Add(flame.Fine(0.8f), Paint.Rising(Palette.Spark, 17, Palette.Ember, 21.5f), Surface.Glow);
    }
}

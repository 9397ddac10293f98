/*
 * Builds a row of pointed trunks of uneven height, centred on the prop's origin and joined by one
 * rail.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Places;

/// <summary>A wall of sharpened trunks, along the prop's right side.</summary>
sealed class Palisade : Prop
{
    [Setting] public float Length { get; set; } = 40;

    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(Length, 60, 5));

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        // Length 40 gives 8 trunks at x -17.5 to 17.5. A Length under 5 gives none and leaves only
        // the rail.
        var count = (int)(Length / 5);
        for (var i = 0; i < count; i++)
        {
            var x = ((i + 0.5f) / count - 0.5f) * Length;
            var top = 22 + dice.NextSingle() * 5;
            figure.Part("obj").Add(Solid.Beam(new(x, -2, 0), new(x + dice.NextSingle() - 0.5f, top, 0), 4.6f, 4.6f, 1.4f),
                i % 3 == 0 ? Palette.Bark : Palette.Leather);
            // The pale point starts 1 inside the trunk, so no gap shows between them.
            figure.Part("obj").Add(Solid.Beam(new(x, top - 1, 0), new(x, top + 4, 0), 2.2f, 2.2f, 1), Palette.Linen);
        }
        figure.Part("obj").Add(Solid.Box(new(0, 14, 2.8f), new(Length, 2.4f, 1.6f), 0.4f), Palette.Linen);
    }
}

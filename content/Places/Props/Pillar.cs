/*
 * Builds a broken pillar with a wide foot, a slanting break at the top and a belt of moss.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>What is left of a pillar.</summary>
sealed class Pillar : Prop
{
    [Setting] public float Height { get; set; } = 26;

    public override float Shade => 9;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(10, 60, 10));

    public override void Shape(Figure figure)
    {
        // The profile climbs through heights 0, 2 and 4 to Height, so Height has to stay above 4.
        // The tilted brick turns about the shaft's top and cuts it off at a slant.
        var shaft = Spun(default, 0.8f, (6.4f, 0), (6.4f, 2), (4.2f, 4), (3.8f, Height))
            .Without(Brick(new(4, Height + 1, 0), new(12, 9, 14), 0.5f).Turned(0, 30, 24, new(0, Height, 0)));
        figure.Add(shaft.Fine(1.9f), Paint.Rising(Palette.Slate, 0, Palette.Stone, Height));
        figure.Add(shaft.Band(Height * 0.45f, Height * 0.45f + 2.6f, 0.5f).Fine(1.2f), Palette.Moss);
    }
}

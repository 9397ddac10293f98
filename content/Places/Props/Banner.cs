/*
 * Builds a banner from a pole, an arm near its top and a cloth that hangs from the arm with a
 * round badge on its front.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A banner on a pole.</summary>
sealed class Banner : Prop
{
    [Setting] public Color32 Cloth { get; set; } = Palette.Brick;

    public override float Shade => 4;

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Solid.Beam(default, new(0, 34, 0), 1.6f, 1.6f, 0.5f), Palette.Bark);
        figure.Part("obj").Add(Solid.Beam(new(-1, 32, 0), new(11, 32, 0), 1.2f, 1.2f, 0.4f), Palette.Bark);
        // The lower middle point at 17.5, between two at 14, cuts the notch.
        figure.Add(Cutout(new(0, 0, 0.4f), 0.9f, 0.3f, new(1.5f, 31), new(10.5f, 31), new(10.2f, 14), new(6, 17.5f), new(1.8f, 14))
            .Fine(1.4f), Cloth);
        figure.Add(Egg(new(6, 24, 0.8f), new(2.6f, 2.6f, 0.7f)).Fine(0.9f), Palette.Cream);
    }
}

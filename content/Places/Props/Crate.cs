/*
 * Builds a wooden crate 7.6 wide with two bands 8.4 wide, which stand out 0.4 on each side, and a
 * Wall that reaches above the visible wood.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

sealed class Crate : Prop
{
    public override float Shade => 6;

    public override Shell Wall => Solid.Box(new(0, 4, 0), new(8, 16, 8));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        wood.Add(Solid.Box(new(0, 4, 0), new(7.6f, 7.6f, 7.6f), 0.4f), Palette.Linen);
        foreach (var y in (float[])[0.9f, 7.1f])
        {
            wood.Add(Solid.Box(new(0, y, 0), new(8.4f, 1.5f, 8.4f), 0.4f), Palette.Leather);
        }
    }
}

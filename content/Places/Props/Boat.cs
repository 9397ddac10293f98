/*
 * Builds a boat by hollowing one egg with another, then adds two benches and an oar laid across.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A small boat at rest.</summary>
sealed class Boat : Prop
{
    [Setting] public Color32 Hull { get; set; } = Palette.Brick;

    public override float Shade => 12;

    public override Shell Wall => Solid.Box(new(0, 4, 0), new(12, 14, 26));

    public override void Shape(Figure figure)
    {
        var hull = Egg(new(0, 6, 0), new(7.4f, 7, 16)).Below(6.4f, 0.5f);
        // The inner egg sits higher and is smaller: its bottom is at 1.4, the outer one's at -1,
        // which leaves a thick floor.
        figure.Add(hull.Without(Egg(new(0, 7.4f, 0), new(5.8f, 6, 14))).Fine(1.6f), Hull);
        foreach (var z in (float[])[-5, 4]) figure.Part("obj").Add(Solid.Box(new(0, 4.6f, z), new(12.6f, 1, 3), 0.3f), Palette.Linen);
        figure.Part("obj").Add(Solid.Beam(new(-9, 8, 7), new(7, 4.6f, -9), 0.9f, 0.9f, 0.2f), Palette.Leather);
    }
}

/*
 * Builds a market stall in layers that rest on one another by matching numbers: table, four posts,
 * sloping awning, then three baskets of goods. Wall covers the table only up to height 18, below
 * the awning.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A table under a striped awning; its goods lie in baskets.</summary>
sealed class Stall : Prop
{
    [Setting] public Color32 Cloth { get; set; } = Palette.Teal;

    public override float Shade => 16;

    public override Shell Wall => Solid.Box(new(0, 8, 0), new(30, 20, 12));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        wood.Add(Solid.Box(new(0, 9, 0), new(30, 1.8f, 12), 0.5f), Palette.Leather);
        wood.Add(Solid.Box(new(0, 4.4f, 4.6f), new(28, 8, 1), 0.3f), Palette.Linen);
        // The posts at z 5 end at 26 and those at z -5 at 30, because the awning falls towards the
        // front.
        foreach (var x in (float[])[-14, 14])
        {
            wood.Add(Solid.Box(new(x, 13, 5), new(1.6f, 26, 1.6f), 0.4f), Palette.Bark);
            wood.Add(Solid.Box(new(x, 15, -5), new(1.6f, 30, 1.6f), 0.4f), Palette.Bark);
        }
        // The outline is the awning's side view, front to the right. The turn by -90 degrees lays
        // its 34 of depth along the counter; a new outline must still clear the front posts and
        // cover the back ones.
        Vector2[] awning = [new(-11, 31), new(0, 30), new(11, 25.6f), new(11.4f, 24), new(0, 28.2f), new(-11, 29.4f)];
        // Stripes are 4.9 wide along X. At X 0, 102 / 4.9 floors to 20, which is even and gives
        // Cloth; at X 4 it floors to 21 and gives Cream.
        figure.Add(Cutout(default, 34, 0.7f, awning).Turned(0, -90, 0).Fine(2f),
            new Paint(p => MathF.Floor((p.X + 102) / 4.9f) % 2 == 0 ? Cloth : Palette.Cream));
        foreach (var (x, color) in ((float, Color32)[])[(-9, Palette.Brick), (0, Palette.Marigold), (9, Palette.Leaf)])
        {
            figure.Add(Spun(new(x, 10, 0), 0.3f, (2.8f, 0), (3.7f, 2.6f)).Fine(1.35f), Palette.Straw);
            // Offsets from the basket's foot: three balls sit at its rim and a fourth, 1.4 higher,
            // lies on top of them.
            foreach (var at in (Vector3[])[new(-1.4f, 3, 0.8f), new(1.5f, 3, 0.6f), new(0, 3.1f, -1.5f), new(0, 4.4f, 0.2f)])
                figure.Add(Ball(new Vector3(x, 10, 0) + at, 1.45f).Fine(1.35f), color);
        }
    }
}

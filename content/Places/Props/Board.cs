/*
 * Builds a notice board from two posts, a panel, two sloping roof beams that meet in the middle,
 * and three papers.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

/// <summary>A board with notices on two posts.</summary>
sealed class Board : Prop
{
    public override Shell Wall => Solid.Box(new(0, 8, 0), new(18, 20, 2));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        foreach (var side in (float[])[-1, 1]) wood.Add(Solid.Box(new(side * 8, 8, 0), new(1.8f, 18, 1.8f), 0.5f), Palette.Bark);
        wood.Add(Solid.Box(new(0, 11, 0.4f), new(17, 9, 1.4f), 0.4f), Palette.Leather);
        wood.Add(Solid.Beam(new(-11, 17, 0), new(0, 20, 0), 2, 4, 0.6f), Palette.Brick);
        wood.Add(Solid.Beam(new(11, 17, 0), new(0, 20, 0), 2, 4, 0.6f), Palette.Brick);
        // Each paper is tilted at the origin and moved afterwards, so it turns about its own
        // middle. The panel's front is at 0.4 + 0.7 = 1.1, where the papers' backs lie.
        foreach (var (x, y, w, h, tilt) in ((float, float, float, float, float)[])[(-4.4f, 11.4f, 4.6f, 5.6f, 4), (1, 11, 4, 5, -3),
            (5.4f, 12, 3, 3.6f, 6)])
            wood.Add(Solid.Box(default, new(w, h, 0.4f), 0.1f).Turned(0, 0, tilt).Moved(x, y, 1.3f), Palette.Paper);
    }
}

/*
 * Builds a fence of evenly spaced posts and two rails, centred on the prop's own origin and sized
 * by Length.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Places;

/// <summary>Posts with two rails, from the prop's place along its heading's right side.</summary>
sealed class Fence : Prop
{
    [Setting] public float Length { get; set; } = 30;

    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(Length, 40, 2));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        // Length 30 gives 3 + 1 = 4 posts at x -15, -5, 5 and 15. The minimum of 2 keeps posts - 1
        // from being zero in the division below.
        var posts = Math.Max(2, (int)(Length / 9) + 1);
        for (var i = 0; i < posts; i++)
        {
            var x = (i / (posts - 1f) - 0.5f) * Length;
            wood.Add(Solid.Box(new(x, 4.4f, 0), new(1.9f, 10.6f, 1.9f), 0.6f), Palette.Leather);
        }
        foreach (var y in (float[])[4, 7.6f]) wood.Add(Solid.Beam(new(-Length / 2 - 1, y, 0.9f), new(Length / 2 + 1, y, 0.9f), 1.4f,
            0.9f, 0.3f), Palette.Linen);
    }
}

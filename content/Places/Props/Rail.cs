/*
 * Builds a rope railing centred on the prop's place: Shape spreads posts over Length and ties
 * neighbours together, while Wall spans the same Length with one thin, taller slab.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Places;

/// <summary>Rails for a bridge of planks; the planks are a ground.</summary>
sealed class Rail : Prop
{
    [Setting] public float Length { get; set; } = 50;

    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(Length, 60, 2));

    public override void Shape(Figure figure)
    {
        // The default 50 gives (int)4.17 + 1 = 5 posts, at -25, -12.5, 0, 12.5 and 25. Dividing by
        // posts - 1 needs two posts, so a Length of 12 or more.
        var posts = (int)(Length / 12) + 1;
        for (var i = 0; i < posts; i++)
        {
            var x = (i / (posts - 1f) - 0.5f) * Length;
            figure.Part("obj").Add(Solid.Box(new(x, 3, 0), new(2.2f, 16, 2.2f), 0.6f), Palette.Bark);
            // The first post has no earlier one to tie a rope to.
            if (i == 0) continue;
            var last = x - Length / (posts - 1f);
            // The rope sags between the posts.
            figure.Part("obj").Add(Solid.Beam(new(last, 10, 0), new((last + x) / 2, 7.6f, 0), 1, 1, 0.3f), Palette.Linen);
            figure.Part("obj").Add(Solid.Beam(new((last + x) / 2, 7.6f, 0), new(x, 10, 0), 1, 1, 0.3f), Palette.Linen);
        }
    }
}

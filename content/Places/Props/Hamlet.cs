/*
 * Gathers three houses with different roofs, a wagon and a gate into a village, each shrunk by Put
 * to about a third or less.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

sealed class Hamlet : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new House { Roof = Palette.Marigold }, -9, -5, 0.32f, 10);
        Put(figure, new House { Roof = Palette.Brick }, 8, -7, 0.32f, -12);
        Put(figure, new House { Roof = Palette.Dusk, Width = 34 }, 1, 9, 0.3f, 30);
        Put(figure, new Wagon(), -12, 9, 0.3f, 60);
        Put(figure, new Gate(), 14, 10, 0.26f, 70);
    }
}

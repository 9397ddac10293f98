/*
 * Stands a tent, a stall and a banner together as a landmark, each shrunk by Put to half size or
 * less.
 */
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

sealed class Fair : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new Tent { Cloth = Palette.Marigold }, -8, -4, 0.45f, 20);
        Put(figure, new Stall { Cloth = Palette.Brick }, 9, -2, 0.4f, -20);
        Put(figure, new Banner { Cloth = Palette.Teal }, 0, 5, 0.5f);
    }
}

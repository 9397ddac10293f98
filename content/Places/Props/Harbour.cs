/*
 * Sets a house, a lamp, a barrel and a crate on one side and two boats on the other, each shrunk
 * by Put to half size or less.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

sealed class Harbour : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new House { Roof = Palette.Teal }, 4, -6, 0.32f, 10);
        Put(figure, new Lamp(), -6, 2, 0.5f);
        Put(figure, new Boat { Hull = Palette.Marigold }, -16, 6, 0.42f, 30);
        Put(figure, new Boat(), -20, -6, 0.42f, -20);
        Put(figure, new Barrel(), 6, 8, 0.45f);
        Put(figure, new Crate(), 10, 6, 0.45f, 20);
    }
}

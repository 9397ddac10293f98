/*
 * Sets two mushrooms, a lamp and two clumps of reeds on the map, each shrunk by its own factor
 * through Put.
 */
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

sealed class Isles : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new Mushroom { Cap = Palette.Plum }, -8, -4, 0.7f);
        Put(figure, new Mushroom { Cap = Palette.Teal }, 9, -2, 0.5f);
        Put(figure, new Lamp(), 1, 4, 0.5f);
        Put(figure, new Reeds(), -11, 7, 0.5f);
        Put(figure, new Reeds { At = new(5, 2) }, 10, 8, 0.55f);
    }
}

/*
 * Builds a marsh with a door in its stone frame, boulders, reeds and a boat.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

sealed class Marsh : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new Doorway(), 0, -6, 0.42f);
        // The leaf takes the same place and size as the Doorway, or it would not fill the opening.
        Put(figure, new DoorLeaf(), 0, -6, 0.42f);
        Put(figure, new Boulder(), -11, -8, 0.9f);
        Put(figure, new Boulder { At = new(3, 1) }, 11, -9, 1);
        Put(figure, new Reeds(), -8, 6, 0.5f);
        Put(figure, new Reeds { At = new(5, 2) }, 9, 5, 0.55f);
        Put(figure, new Boat(), 3, 10, 0.4f, 60);
    }
}

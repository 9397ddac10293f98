/*
 * Builds a small camp on the map: two palisades, each 50 * 0.36 = 18 wide, leave a gap of 4
 * between them, with tents, a banner and a torch.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Places;

sealed class Fort : Landmark
{
    public override void Shape(Figure figure)
    {
        Put(figure, new Palisade { Length = 50 }, -10, 4, 0.36f);
        Put(figure, new Palisade { Length = 50 }, 12, 4, 0.36f);
        Put(figure, new Banner { Cloth = Palette.Brick }, -2, 6, 0.5f);
        Put(figure, new Tent(), -8, -6, 0.42f, 20);
        Put(figure, new Tent { Cloth = Palette.Fox }, 8, -7, 0.42f, -25);
        Put(figure, new Torch(), 2, 8, 0.42f);
    }
}

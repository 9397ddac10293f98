/*
 * Turns one profile into a barrel, widest near half its height, and cuts both hoops from that same
 * shape, so they follow its bulge if the profile changes.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

sealed class Barrel : Prop
{
    public override float Shade => 6;

    public override Shell Wall => Solid.Box(new(0, 5, 0), new(7, 20, 7));

    public override void Shape(Figure figure)
    {
        var barrel = Spun(default, 0.4f, (3.1f, 0), (4, 4.6f), (3.1f, 9.4f));
        figure.Add(barrel.Fine(1.5f), Palette.Leather);
        foreach (var y in (float[])[1.6f, 6.6f]) figure.Add(barrel.Band(y, y + 1.2f, 0.25f).Fine(0.9f), Palette.Slate);
    }
}

/*
 * Builds a covered wagon from the body outwards: box, cover with hoops, four wheels, shaft and
 * lantern. The hoops are cut from the cover's own shape, and rim, spokes and cap are placed from
 * one hub point, so those groups move together. The remaining pieces are fitted to one another by
 * their numbers alone.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>The caravan's wagon: a round cover over tall wheels.</summary>
sealed class Wagon : Prop
{
    [Setting] public Color32 Cover { get; set; } = Palette.Marigold;

    public override float Shade => 20;

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(20, 30, 34));

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Solid.Box(new(0, 9, 0), new(18, 6, 34), 1), Palette.Leather);
        // Growing this shape by 0.8 and keeping three slices, 6 long, yields the hoops, so they
        // hug the cover whatever its size.
        var cover = Egg(new(0, 13, 0), new(11.5f, 15, 18.5f)).Above(11.5f, 0.6f);
        figure.Add(cover.Fine(2.6f), Palette.Cream);
        // Coloured hoops of cloth, a little proud of the cover.
        foreach (var z in (float[])[-12, 0, 12]) figure.Add(cover.Grown(0.8f).Within(Brick(new(0, 15, z), new(40, 40, 6), 0.2f))
            .Fine(2f), Cover);
        foreach (var side in (float[])[-1, 1])
        foreach (var z in (float[])[-11, 11])
        {
            // A hub height of 6 lets the rim, 5.2 in radius and 0.9 thick, just reach the ground.
            var hub = new Vector3(side * 10.6f, 6, z);
            figure.Add(Ring(default, 5.2f, 0.9f).Turned(0, 0, 90).Moved(hub.X, hub.Y, hub.Z).Fine(1.2f), Palette.Bark);
            for (var i = 0; i < 3; i++)
            {
                // The spoke lies in the wheel's upright plane, so X stays 0. For i = 1 its ends
                // are about 4.3 above and below the hub and 2.5 before and behind it.
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
                figure.Part("obj").Add(Solid.Beam(hub - new Vector3(0, sin * 5, cos * 5), hub + new Vector3(0, sin * 5, cos * 5), 0.9f,
                    0.9f, 0.2f), Palette.Linen);
            }
            figure.Add(Ball(hub + new Vector3(side * 0.5f, 0, 0), 1.5f).Fine(0.9f), Palette.Gold);
        }
        figure.Part("obj").Add(Solid.Beam(new(0, 7, 16), new(0, 4, 30), 1.8f, 1.8f, 0.5f), Palette.Bark);
        figure.Add(Rope((new(0, 25.5f, 12), 0.8f), (new(0, 27, 17), 0.7f), (new(0, 25.6f, 19.6f), 0.7f)).Fine(0.9f), Palette.Bark);
        // The glass hangs below the hook's end, which shares its z of 19.6; shift both to move the
        // lantern.
        figure.Part("obj").Add(Egg(new(0, 23, 19.6f), new(1.7f, 2.2f, 1.7f)).Fine(0.9f), Palette.Glow, Surface.Glow);
    }
}

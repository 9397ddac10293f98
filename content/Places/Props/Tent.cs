/*
 * Builds an open-fronted tent by cutting a wedge out of a solid block of cloth, then adds a trim
 * and two crossed poles. The trim comes from the same block, so it follows the slope of the walls.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A shelter of cloth over two crossed poles.</summary>
sealed class Tent : Prop
{
    [Setting] public Color32 Cloth { get; set; } = Palette.Linen;

    public override float Shade => 18;

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(24, 40, 26));

    public override void Shape(Figure figure)
    {
        var tent = Cutout(default, 30, 0.8f, new(-15, 0), new(-7, 13), new(0, 24), new(7, 13), new(15, 0));
        // The wedge is shifted 6 forward, so it breaks through the front but leaves the back
        // closed. Its foot at -2 lies below the tent's, so no sill remains.
        figure.Add(tent.Without(Cutout(new(0, 0, 6), 30, 0.3f, new(-6, -2), new(0, 17), new(6, -2))).Fine(2.4f), Cloth);
        figure.Add(tent.Band(2, 4.6f, 0.3f).Without(Cutout(new(0, 0, 6), 30, 0.3f, new(-7, -2), new(0, 17), new(7, -2))).Fine(1.7f),
            Palette.Brick);
        // The poles cross at height 25, just over the ridge at 24.
        foreach (var side in (float[])[-1, 1]) figure.Part("obj")
            .Add(Solid.Beam(new(side * 9, 10, 14.6f), new(side * -2.4f, 29, 14.6f), 1.4f, 1.4f, 0.4f), Palette.Bark);
    }
}

using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Fog too thick to walk into, 60 wide. Give it a name, an id and a collision group of its own, so that it can lift.</summary>
sealed class FogBank : Prop
{
    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(70, 60, 10));

    public override void Shape(Figure figure)
    {
        var fog = Egg(new(0, 2, 0), new(30, 5, 8));
        for (var puff = -3; puff <= 3; puff++) fog = fog.With(Ball(new(puff * 8, 5, (puff & 1) * 6 - 3), 7 - Math.Abs(puff) * 0.7f), 1.5f);
        figure.Add(fog.Above(-3).Fine(2), Paint.Rising(Palette.Mist, 0, Palette.Snow, 9));
    }
}

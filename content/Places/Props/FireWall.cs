using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Flames out of a crack, 44 wide. Give it a name, an id and a collision group of its own, so that it can be put out.</summary>
sealed class FireWall : Prop
{
    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(48, 60, 8));

    public override void Shape(Figure figure)
    {
        for (var tongue = -3; tongue <= 3; tongue++)
        {
            float x = tongue * 6.2f, z = (tongue & 1) * 3 - 1.5f, height = 20 - (tongue & 1) * 6;
            var flame = Ball(new(x, 3, z), 4).With(Limb(new(x, 4, z), new(x + 1, height, z), 3.2f, 0.3f), 1).Above(0);
            figure.Part("obj").Add(flame.Fine(1.1f), Paint.Rising(Palette.Spark, 1, Palette.Ember, 11), Surface.Glow);
        }
    }
}

/*
 * Builds five glowing crystals at places, heights and widths drawn from Dice, rising out of a low
 * mound of slate. Tint colours them, and Wall is one fixed box whatever the draws.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Crystals that grew out of the ground and still glow.</summary>
sealed class Crystals : Prop
{
    [Setting] public Color32 Tint { get; set; } = Palette.Crystal;

    public override float Shade => 7;

    public override Vector3 Flame => new(0, 9, 0);

    public override Shell Wall => Solid.Box(new(0, 6, 0), new(9, 24, 9));

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        for (var i = 0; i < 5; i++)
        {
            // The foot starts 1 below the ground, so that no lower end shows.
            var foot = new Vector3(dice.NextSingle() * 9 - 4.5f, -1, dice.NextSingle() * 7 - 3.5f);
            // The tip moves outwards by 0.9 of the foot's own offset, so a foot at X 4 has its tip
            // at 7.6 and the cluster fans out.
            var tip = foot + new Vector3(foot.X * 0.9f, 8 + dice.NextSingle() * 10, foot.Z * 0.9f);
            var thick = 2.4f + dice.NextSingle() * 1.6f;
            figure.Part("obj").Add(Solid.Beam(foot, tip, thick, thick, thick * 0.45f),
                Paint.Rising((Color32)((Color)Tint * new Color(0.45f, 0.6f, 0.75f)), 0, Tint, 13), Surface.Glow);
        }
        figure.Add(Egg(default, new(7, 2.4f, 6)).Above(0).Fine(1.8f), Palette.Slate);
    }
}

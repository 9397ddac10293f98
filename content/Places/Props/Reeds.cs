/*
 * Grows seven leaning stems from random feet, with brown heads on some of them, using the prop's
 * Dice for both place and lean.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Reeds with brown heads, at the edge of water.</summary>
sealed class Reeds : Prop
{
    public override float Shade => 4;

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        for (var i = 0; i < 7; i++)
        {
            // Each reed takes five draws, foot before tip, so a draw added or moved here changes
            // the reeds after it.
            var foot = new Vector3(dice.NextSingle() * 9 - 4.5f, 0, dice.NextSingle() * 7 - 3.5f);
            var tip = foot + new Vector3(dice.NextSingle() * 4 - 2, 13 + dice.NextSingle() * 8, dice.NextSingle() * 3 - 1.5f);
            figure.Part("obj").Add(Solid.Beam(foot, tip, 0.8f, 0.8f, 0.2f), Palette.Moss);
            // Even i puts heads on four of the seven, over the top fifth of the stem.
            if (i % 2 == 0) figure.Add(Limb(Vector3.Lerp(foot, tip, 0.8f), tip, 1, 0.9f).Fine(0.9f), Palette.Leather);
        }
    }
}

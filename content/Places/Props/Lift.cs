/*
 * Builds a floor of planks on a slate block, and the clip that carries it up by Height and back.
 * Shape and Wall share Width and Thickness and must agree on the upper face.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Places;

/// <summary>A floor that rises, waits and sinks again in 120 frames. Give it a name, an id and a collision group of its own.</summary>
sealed class Lift : Prop
{
    const float Width = 22, Thickness = 14;

    [Setting] public float Height { get; set; } = 14;

    public override float Shade => 0;

    /// <summary>
    /// The middle lies half a Thickness below 0.5, which puts the upper face at 0.5, level with the
    /// planks.
    /// </summary>
    public override Shell Wall => Solid.Box(new(0, 0.5f - Thickness / 2, 0), new(Width, Thickness, Width));

    public override AnimationClip Motion
    {
        get
        {
            var top = new Vector3(0, Height, 0);
            // Two equal keys make the floor wait from 1.3 to 2.7, and equal first and last keys
            // let the ride repeat without a jump.
            Key<Vector3>[] places = [new(0, default), new(1.3f, top), new(2.7f, top), new(4, default)];
            return new() { Name = "ride", Length = 4, Tracks = [new() { Path = "", Positions = places }] };
        }
    }

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        for (var i = -2; i <= 2; i++)
            wood.Add(Solid.Box(new(i * Width / 5, -0.3f, 0), new(Width / 5 - 0.3f, 1.6f, Width), 0.3f),
                i % 2 == 0 ? Palette.Linen : Palette.Leather);
        wood.Add(Solid.Box(new(0, -Thickness / 2 - 1, 0), new(Width - 4, Thickness, Width - 4), 0.6f), Palette.Slate);
    }
}

/*
 * Builds a door of planks and iron bands, and the clip that swings it open. The prop's origin is
 * the middle of the door, so Motion pairs each rotation key with a position key that holds the
 * hinge edge still. Shape must keep that edge at Hinge, or the door would slide in its frame.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>The door itself. Give it a name, an id and a collision group of its own: it swings open from frame 0 to 30.</summary>
sealed class DoorLeaf : Prop
{
    const float OpenAngle = 96;
    const int Keys = 16;

    static readonly Vector3 Hinge = new(-11, 0, 0);

    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(22, 60, 4));

    public override AnimationClip Motion
    {
        get
        {
            // Dividing by 15 as a float puts the first key at time 0 and the last exactly at 1.
            Key<Quaternion>[] turns = [.. Enumerable.Range(0, Keys).Select(i => Swing(i / (Keys - 1f)))];
            var hinge = Hinge * Size;
            // A turn about the origin carries the hinge to its rotated place; adding hinge minus
            // that place brings it back. Size scales the pivot along with the door.
            Key<Vector3>[] places = [.. turns.Select(key => new Key<Vector3>(key.Time, hinge - Vector3.Transform(hinge, key.Value)))];
            return new() { Name = "open", Length = 1, Tracks = [new() { Path = "", Rotations = turns, Positions = places }] };

            // Eases in and out: time 0.5 gives 0.25 * 2 = 0.5, which is 48 of the 96 degrees.
            static Key<Quaternion> Swing(float time) =>
                new(time, Rotations.FromEuler(new(0, OpenAngle * time * time * (3 - 2 * time), 0)));
        }
    }

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        // In C# -1 % 2 is -1, so comparing with 0 keeps the colours alternating on both sides.
        for (var i = -2; i <= 2; i++) wood.Add(Solid.Box(new(i * 4.4f, 13.5f, 0), new(4.2f, 27, 2.6f), 0.6f),
            i % 2 == 0 ? Palette.Leather : Palette.Bark);
        foreach (var y in (float[])[6, 21]) wood.Add(Solid.Box(new(0, y, 0.8f), new(22, 2.6f, 2.6f), 0.5f), Palette.Iron);
        figure.Add(Ring(default, 2, 0.5f).Turned(90, 0, 0).Moved(5.5f, 13, 2).Fine(0.6f), Palette.Gold);
    }
}

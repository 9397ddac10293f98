using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Senses;

/// <summary>Shows a blow before it falls: a fan on the ground that fills up to its rim, a glow, and a sign beside the striker.</summary>
unsafe ref struct WarningLook
{
    const int Steps = 12, Bands = 6, VerticesOfABand = 2 * (Steps + 1), IndicesOfABand = 6 * Steps;
    const float Line = 1.1f, Appearing = 0.15f, SignAside = 1.1f, SignSize = 13;
    const uint Area = 0x14202A68, Filling = 0x24284A80, Front = 0x3C587680, Rim = 0x40243078, Glow = 0x2850C0;

    readonly Vector3* positions;
    readonly uint* colours;
    readonly int* indices;
    int vertexCount, indexCount;

    WarningLook(EffectItems items)
    {
        positions = items.Take<Vector3>(Bands * VerticesOfABand);
        colours = items.Take<uint>(Bands * VerticesOfABand);
        indices = items.Take<int>(Bands * IndicesOfABand);
    }

    public static void Add(EffectItems items, int slot, Fighter striker, Threat threat, Ground ground)
    {
        var progress = Math.Min(striker.Frame / (float)threat.WindUp, 1);
        var presence = Math.Min(progress / Appearing, 1);
        var fan = new WarningLook(items);
        fan.Shape(striker.Radius * 0.6f, threat, progress);
        var mesh = new MeshInfo
        {
            header = EffectItems.Model(DrawType.MESH, "fan"u8), vertexCount = fan.vertexCount, indexCount = fan.indexCount,
            // It has no texture, so any numbers serve as places in that.
            positions = (nint)fan.positions, uvs = (nint)fan.positions, colors = (nint)fan.colours, indices = (nint)fan.indices,
        };
        // Where the ground rises before the striker it would hide the fan.
        var rim = ground.Below(striker.Position + Flat.Step(striker.Heading, threat.Reach));
        var floor = striker.Position with { Y = Math.Max(striker.Position.Y, rim.Y) + 0.4f };
        var placement = Matrix4x4.CreateRotationY(striker.Heading) * Matrix4x4.CreateTranslation(floor);
        items.Add(slot, ProgId.progDrawMdl, mesh,
            new() { ToCamera = items.Seen(placement), AmbientColour = EffectLooks.Faded(0xFFFFFF, presence), DepthOffset = -0.06f });

        var middle = striker.Position + Flat.Step(striker.Heading, threat.Reach * 0.7f);
        items.AddLight(slot, middle + Vector3.UnitY * 14, threat.Reach * 1.1f, EffectLooks.Faded(Glow, progress));

        var beat = 1 + 0.08f * Flat.Sine(progress * 8 * Flat.HalfTurn);
        var temple = striker.Position + Flat.Step(striker.Heading + SignAside, striker.Radius * 1.3f)
            + Vector3.UnitY * striker.Radius * 1.7f;
        items.AddSprite(slot, "alarm"u8, temple, SignSize * presence * beat,
            new() { Blend = EffectDrawing.BlendsBySprite, CanBeHidden = false }, part: 1);
    }

    void Shape(float near, Threat threat, float progress)
    {
        var (far, width) = (threat.Reach, threat.Width);
        var front = float.Lerp(near + Line, far, progress);
        var edge = Line / far;
        AddBand(near, far, -width, width, Area);
        AddBand(near, front, -width, width, Filling);
        AddBand(front - Line, front, -width, width, Front);
        AddBand(far - Line, far, -width, width, Rim);
        AddBand(near, far, -width, edge - width, Rim);
        AddBand(near, far, width - edge, width, Rim);
    }

    void AddBand(float inner, float outer, float from, float to, uint colour)
    {
        for (var step = 0; step <= Steps; step++)
        {
            var heading = float.Lerp(from, to, step / (float)Steps);
            positions[vertexCount] = Flat.Step(heading, inner);
            positions[vertexCount + 1] = Flat.Step(heading, outer);
            colours[vertexCount] = colours[vertexCount + 1] = colour;
            if (step > 0)
            {
                foreach (var corner in (ReadOnlySpan<int>)[-2, -1, 1, 1, 0, -2]) indices[indexCount++] = vertexCount + corner;
            }
            vertexCount += 2;
        }
    }
}

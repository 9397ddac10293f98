using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;

namespace Velmor.Orvel.Senses;

/// <summary>What the client's own renderer needs of the effects in one frame. All others play by their name alone.</summary>
sealed unsafe class EffectItems(Blocks blocks)
{
    public const float SafeRadius = 70;

    const ushort DrawsModel = 67, Lights = 123, ColoursPicture = 142, BreaksPicture = 143;
    const int Light = 5, Control = 6;

    // Red in the lowest byte, cover in the highest.
    const uint BadAir = 0x90A0507C, SphereEdge = 0xC0FFE0B0, Dusk = 0x80402030, Glare = 0xFFC0F0FF;
    const uint OnBodiesAndMap = 0x0101;

    // The part of a ring by which the client tells its colour.
    const ushort RingPart = 2;

    public int Count { get; private set; }

    public nint Address => (nint)blocks.EffectItems;

    /// <summary>Writes the three rows of four by which the client knows a matrix.</summary>
    public static void WriteRows(in Matrix4x4 matrix, Span<float> rows)
    {
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 4; column++) rows[row * 4 + column] = matrix[column, row];
        }
    }

    public void Clear() => Count = 0;

    public void Add(CoreEffect effect, int slot, Vector3 position, in Matrix4x4 camera)
    {
        switch (effect)
        {
            case CoreEffect.SafeSphere:
                ref var sphere = ref Add(slot, DrawsModel);
                "neo_syouki_sphere32_8"u8.CopyTo(sphere.Model);
                WriteRows(Matrix4x4.CreateScale(SafeRadius) * Matrix4x4.CreateTranslation(position) * camera, sphere.ToCamera);
                sphere.AmbientColour = BadAir;
                sphere.MaterialColour = SphereEdge;
                break;
            case CoreEffect.Shatter:
                ref var shards = ref Add(slot, BreaksPicture);
                shards = new EffectDrawing { DrawType = Control, CrackSpeed = 1, Gravity = 1, Tumbles = 1, Power = 1, Scatter = 1 };
                shards.Control = (nint)(blocks.EffectDrawings + slot) + EffectDrawing.ControlAt;
                break;
            case CoreEffect.Flash:
                Add(slot, Lights) = new EffectDrawing
                {
                    DrawType = Light, LightRange = SafeRadius, LightPosition = position, LightColour = Glare, LightTargets = OnBodiesAndMap,
                };
                break;
            case CoreEffect.Gloom: Add(slot, ColoursPicture).AmbientColour = Dusk; break;
            case >= CoreEffect.FireRing and <= CoreEffect.FocusRing or CoreEffect.StopRing or CoreEffect.RingEnds:
                WriteRows(Matrix4x4.CreateTranslation(position) * camera, Add(slot, DrawsModel, RingPart).ToCamera);
                break;
        }
    }

    ref EffectDrawing Add(int slot, ushort program, ushort part = 0)
    {
        var drawing = blocks.EffectDrawings + slot;
        *drawing = default;
        blocks.EffectItems[Count++] = new EffectUpdateItem
        {
            particleNo = slot, pdataNo = part, progId = program, pmng = (nint)(blocks.Effects + slot),
            modelInfoPtr = (nint)drawing, drawEnvPtr = (nint)drawing + EffectDrawing.EnvironmentAt,
        };
        return ref *drawing;
    }
}

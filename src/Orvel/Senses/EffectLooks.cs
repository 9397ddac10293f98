using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Senses;

/// <summary>The effects of which the client's own renderer draws something. All others play by their name alone.</summary>
static class EffectLooks
{
    const uint Miasma = 0x90A0507C, SphereEdge = 0xC0FFE08F, Dusk = 0x603848, Glare = 0x70A0B0, White = 0xFFFFFF;
    const float FlashRange = 110, RingRadius = 24, BubbleSize = 24;

    /// <summary>The part of a ring by which the client tells its colour.</summary>
    const ushort RingPart = 2;

    /// <summary>A colour whose alpha is a share from 0 to 1.</summary>
    public static uint Faded(uint colour, float share) => colour | (uint)(Math.Clamp(share, 0, 1) * 255) << 24;

    /// <summary>The age is the share of its time that has passed.</summary>
    public static void Add(EffectItems items, CoreEffect effect, int slot, Vector3 position, float age)
    {
        switch (effect)
        {
            case CoreEffect.SafeSphere: AddSphere(items, slot, position); break;
            case CoreEffect.Shatter: AddShatter(items, slot); break;
            case CoreEffect.Flash: AddFlash(items, slot, position, 1 - age); break;
            case CoreEffect.Gloom: AddGloom(items, slot, age); break;
            case CoreEffect.Water: AddWater(items, slot); break;
            case CoreEffect.Bubble:
                items.AddSprite(slot, "j_tama1"u8, position + Vector3.UnitY * BubbleSize * 0.4f, BubbleSize, new() { DepthOffset = -0.3f });
                break;
            case >= CoreEffect.FireRing and <= CoreEffect.FocusRing or CoreEffect.StopRing or CoreEffect.RingEnds:
                var radius = effect == CoreEffect.RingEnds ? RingRadius * (1 - age) : RingRadius;
                items.AddModel(slot, ProgId.progDrawMdl, "ring"u8, position, radius, new() { DepthOffset = -0.05f }, RingPart);
                break;
        }
    }

    // The first item colours the client's filter; the second does all its work where the renderer draws alone.
    static void AddSphere(EffectItems items, int slot, Vector3 position)
    {
        var colours = new EffectDrawing { AmbientColour = Miasma, MaterialColour = SphereEdge };
        items.Add(slot, ProgId.progDrawMdl, EffectItems.Model(DrawType.NONE, "neo_syouki_sphere32_8"u8), colours);
        items.AddModel(slot, ProgId.progMiasma, "sphere"u8, position, BadAir.SafeRadius, colours);
    }

    static void AddShatter(EffectItems items, int slot)
    {
        var shards = new ScreenBreakControl
        {
            cBreakMode = 6,
            fLineSpeed = 0.1f,
            fGravity = 0.05f,
            cRndRot = 30,
            fPower = 0.2f,
            fRndPower = 3,
        };
        items.AddProgram(slot, ProgId.progScreenBreak, [], items.Keep(shards), 0, new());
    }

    static void AddFlash(EffectItems items, int slot, Vector3 position, float strength)
    {
        const float Height = 25, StrongestBlur = 130;
        items.AddLight(slot, position + Vector3.UnitY * Height, FlashRange, Faded(Glare, strength));
        var blur = new ScreenBlurParam { alpha = (byte)(1 + StrongestBlur * strength * strength) };
        items.AddProgram(slot, ProgId.progScreenBlur, [], items.Keep(new PScreenBlur { sBlurBias = 10 }), items.Keep(blur), new());
    }

    // The light fails and the air swims, and both come back.
    static void AddGloom(EffectItems items, int slot, float age)
    {
        var depth = Flat.Sine(age * Flat.HalfTurn);
        items.AddProgram(slot, ProgId.progChangeBGColor, [], 0, 0, new() { AmbientColour = Faded(Dusk, depth * 1.5f) });
        var waves = items.Keep(new DeformationParam { angle = (short)(age * 2000), scale = 3 + age });
        items.AddProgram(slot, ProgId.progADeformationScreen, "waves"u8, 0, waves, new() { AmbientColour = Faded(White, depth) });
    }

    static void AddWater(EffectItems items, int slot)
    {
        var water = new ManaControl { cDrawModel = 2, fWaterWidth = 7, fWavePower = 0.5f };
        items.AddProgram(
            slot, ProgId.progAMana, [], items.Keep(water), items.Keep(new ManaParam { waterMask = EffectItems.Name("pool"u8) }), new());
    }
}

using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>Points that a model's motion reaches, and effects that the client starts.</summary>
static unsafe class Effects
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_AnimPointMessage = &Orvel_AnimPointMessage;
        entries.Orvel_PutFootStepParticle = &Orvel_PutFootStepParticle;
        entries.Orvel_CreateOilPotEffect = &Orvel_CreateOilPotEffect;
        entries.Orvel_EffectDumpHeap = &Orvel_EffectDumpHeap;
    }

    // Blows fall by the frames of the simulation, so a run does not hang on how far a picture has come.
    [UnmanagedCallersOnly]
    static void Orvel_AnimPointMessage(int orvelobjno, int slot, int id) => Border.Do(id, static (_, _) => { });

    [UnmanagedCallersOnly]
    static void Orvel_PutFootStepParticle(int slot, float x, float y, float z, float r) =>
        Border.Do((slot, x, y, z, r), static (core, a) => core.Effects.Start(0, a.slot, new(a.x, a.y, a.z), a.r));

    [UnmanagedCallersOnly]
    static void Orvel_CreateOilPotEffect(int orvelobjno, float x, float y, float z) =>
        Border.Do((x, y, z), static (core, a) => core.Effects.Start(0, World.Effects.OilPot, new(a.x, a.y, a.z), 0));

    [UnmanagedCallersOnly]
    static void Orvel_EffectDumpHeap() => Border.Do(0, static (_, _) => { });
}

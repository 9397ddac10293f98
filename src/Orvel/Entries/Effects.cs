using System.Numerics;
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

    [UnmanagedCallersOnly]
    static void Orvel_AnimPointMessage(int orvelobjno, int slot, int id) =>
        Border.Do((orvelobjno, id), static (core, a) => World.AnimPoints.Reached(core, a.orvelobjno, a.id));

    [UnmanagedCallersOnly]
    static void Orvel_PutFootStepParticle(int slot, float x, float y, float z, float r) =>
        Border.Do((slot, x, y, z, r), static (core, a) => core.Effects.Tread(a.slot, new(a.x, a.y, a.z), a.r));

    [UnmanagedCallersOnly]
    static void Orvel_CreateOilPotEffect(int orvelobjno, float x, float y, float z) =>
        Border.Do((x, y, z), static (core, a) => core.Effects.Start(CoreEffect.OilSpills, new Vector3(a.x, a.y, a.z)));

    [UnmanagedCallersOnly]
    static void Orvel_EffectDumpHeap() => Border.Do(0, static (_, _) => { });
}

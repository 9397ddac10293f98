/*
 * Lets a native client find and steer the parts of the mix: categories, buses, effects and effect
 * presets. The client first asks for a handle by number, through Give, and then passes that handle
 * to the other entries. These go through On, which finds the object and does the work under the
 * engine's lock, so a change never falls in the middle of another locked step. The analysis entry
 * holds the lock only while it copies samples.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Vusk.Entries;

/// <summary>Categories, buses, presets and effects.</summary>
static unsafe class MixEntries
{
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskGetCategoryInfo = &vuskGetCategoryInfo;
        entries.vuskGetEffectPresetInfo = &vuskGetEffectPresetInfo;
        entries.vuskGetCategoryHandle = &vuskGetCategoryHandle;
        entries.vuskGetBusHandle = &vuskGetBusHandle;
        entries.vuskGetBusEffectHandle = &vuskGetBusEffectHandle;
        entries.vuskCategorySetVolume = &vuskCategorySetVolume;
        entries.vuskCategoryStop = &vuskCategoryStop;
        entries.vuskCategorySuspend = &vuskCategorySuspend;
        entries.vuskCategoryResume = &vuskCategoryResume;
        entries.vuskSetEffectPreset = &vuskSetEffectPreset;
        entries.vuskEffectSetParameter = &vuskEffectSetParameter;
        entries.vuskEffectGetParameter = &vuskEffectGetParameter;
        entries.vuskEffectResetParameters = &vuskEffectResetParameters;
        entries.vuskEffectSetBypass = &vuskEffectSetBypass;
        entries.vuskEffectGetAnalysisResult = &vuskEffectGetAnalysisResult;
    }

    /// <summary>
    /// The array is copied while On holds the lock, but Select is lazy: the rows are made later,
    /// when NameTable.Write takes as many as fit, so names beyond the client's room are not
    /// widened.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskGetCategoryInfo(NameRecord* infos, int* count) =>
        NameTable.Write(infos, count, static image => image.Categories.ToArray().Select(one => NameTable.Row(one.Number, one.Name)));

    [UnmanagedCallersOnly]
    static int vuskGetEffectPresetInfo(NameRecord* infos, int* count) =>
        NameTable.Write(infos, count, static image => image.Presets.ToArray().Select(one => NameTable.Row(one.Number, one.Name)));

    /// <summary>
    /// Static lambdas cannot capture, so the number travels as an argument. A number without a
    /// category yields 0 in place of a handle.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskGetCategoryHandle(ulong* dest, int number) =>
        Give(dest, number, static (mixer, number) =>
            mixer.FindCategory(number) != null ? Handles.Make(HandleKind.Category, number) : 0);

    [UnmanagedCallersOnly]
    static int vuskGetBusHandle(ulong* dest, int number) =>
        Give(dest, number, static (_, bus) => bus is Mixer.MasterBus or Mixer.RoomBus ? Handles.Make(HandleKind.Bus, bus) : 0);

    /// <summary>
    /// The effect's handle is computed from the bus and slot alone, before the lock. That does not
    /// prove the effect exists, so the mixer's Effects are asked for it, and only a known handle is
    /// given back.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskGetBusEffectHandle(ulong bus, ulong* dest, int slot) =>
        Handles.KindOf(bus) != HandleKind.Bus
            ? Creation.Refuse(dest)
            : Give(dest, Mixer.EffectHandle(Handles.PlaceOf(bus), slot), static (mixer, h) => mixer.Effects.ContainsKey(h) ? h : 0);

    [UnmanagedCallersOnly]
    static int vuskCategorySetVolume(ulong category, float volume, float fadeTime) =>
        On<Category>.Try(category, (volume, fadeTime), static (category, a) => category.Volume.To(a.volume, a.fadeTime));

    /// <summary>
    /// Stopping works on the engine's sounds and not on the category alone, so the engine is the
    /// target here and the category is looked up inside, under the same lock. A handle of another
    /// kind gives false, hence a refusal.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskCategoryStop(ulong category, float fadeTime) =>
        On<SoundEngine>.Try(Handles.Engine, (category, fadeTime), static (engine, a) =>
        {
            if (engine.Find(a.category) is not Category found) return false;
            engine.Sounds.StopAllOf(found, a.fadeTime);
            return true;
        });

    /// <summary>
    /// Do reports success whenever the handle names a category; Try, as used for the volume, also
    /// passes on a false from the work.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskCategorySuspend(ulong category, float fadeTime) =>
        On<Category>.Do(category, fadeTime, static (category, seconds) => category.Suspend(seconds));

    [UnmanagedCallersOnly]
    static int vuskCategoryResume(ulong category, float fadeTime) =>
        On<Category>.Do(category, fadeTime, static (category, seconds) => category.Resume(seconds));

    [UnmanagedCallersOnly]
    static int vuskSetEffectPreset(int number, float fadeTime) =>
        On<SoundEngine>.Try(Handles.Engine, (number, fadeTime), static (engine, a) => engine.Mixer.SetPreset(a.number, a.fadeTime));

    [UnmanagedCallersOnly]
    static int vuskEffectSetParameter(ulong effect, VUSK_EFFECT_PARAMETER_TYPES parameter, float value, float fadeTime) =>
        On<Effect>.Try(effect, (parameter, value, fadeTime), static (effect, a) => effect.Set(a.parameter, a.value, a.fadeTime));

    [UnmanagedCallersOnly]
    static int vuskEffectGetParameter(ulong effect, float* dest, VUSK_EFFECT_PARAMETER_TYPES parameter) =>
        On<Effect>.Write(effect, dest, parameter, static (effect, parameter) => effect.Get(parameter));

    [UnmanagedCallersOnly]
    static int vuskEffectResetParameters(ulong effect, float fadeTime) =>
        On<Effect>.Do(effect, fadeTime, static (effect, seconds) => effect.Reset(seconds));

    /// <summary>
    /// Any non-zero bypass counts as true. The flag is an int because bool is not blittable and so
    /// may not appear in an unmanaged entry's signature.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskEffectSetBypass(ulong effect, int bypass) =>
        On<Effect>.Do(effect, bypass != 0, static (effect, on) => effect.IsBypassed = on);

    [UnmanagedCallersOnly]
    static int vuskEffectGetAnalysisResult(ulong effect, float* left, float* right)
    {
        if (left == null || right == null) return Border.Refused;
        var moments = stackalloc Vector2[Analyser.Remembered];
        // The pointer crosses as nint, since pointers cannot be type arguments. It points into
        // this method's stack, so CopyTo must not keep it. The neutral 0 stands for a handle that
        // names no analyser.
        var count = On<Analyser>.Ask(
            effect, (nint)moments, static (analyser, to) => analyser.CopyTo(new((void*)to, Analyser.Remembered)), 0);
        // The mixing goes on while the spectrum is worked out.
        Analyser.WriteSpectrum(new(moments, count), new(left, count / 2), new(right, count / 2));
        return count > 0 ? Border.Done : Border.Refused;
    }

    /// <summary>
    /// Runs find under the lock and gives its handle to dest. 0 means "nothing found", both from
    /// find and when no engine is there to ask.
    /// </summary>
    static int Give<T>(ulong* dest, T asked, Func<Mixer, T, ulong> find) =>
        dest == null ? Border.Refused : Border.Give(dest, On<SoundEngine>.Ask(
            Handles.Engine, (asked, find), static (engine, a) => a.find(engine.Mixer, a.asked), 0ul));
}

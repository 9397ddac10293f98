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

    [UnmanagedCallersOnly]
    static int vuskGetCategoryInfo(NameRecord* infos, int* count) =>
        List(infos, count, static image => image.Categories.ToArray().Select(category => Named(category.Number, category.Name)));

    [UnmanagedCallersOnly]
    static int vuskGetEffectPresetInfo(NameRecord* infos, int* count) =>
        List(infos, count, static image => image.Presets.ToArray().Select(preset => Named(preset.Number, preset.Name)));

    [UnmanagedCallersOnly]
    static int vuskGetCategoryHandle(ulong* dest, int number) =>
        Give(dest, number, static (mixer, number) =>
            mixer.FindCategory(number) != null ? Handles.Make(HandleKind.Category, number) : 0);

    [UnmanagedCallersOnly]
    static int vuskGetBusHandle(ulong* dest, int number) =>
        Give(dest, number, static (_, bus) => bus is Mixer.MasterBus or Mixer.RoomBus ? Handles.Make(HandleKind.Bus, bus) : 0);

    [UnmanagedCallersOnly]
    static int vuskGetBusEffectHandle(ulong bus, ulong* dest, int slot) =>
        Handles.KindOf(bus) != HandleKind.Bus
            ? Creation.Refuse(dest)
            : Give(dest, Mixer.EffectHandle(Handles.PlaceOf(bus), slot), static (mixer, h) => mixer.Effects.ContainsKey(h) ? h : 0);

    [UnmanagedCallersOnly]
    static int vuskCategorySetVolume(ulong category, float volume, float fadeTime) =>
        On<Category>.Try(category, (volume, fadeTime), static (category, a) => category.Volume.To(a.volume, a.fadeTime));

    [UnmanagedCallersOnly]
    static int vuskCategoryStop(ulong category, float fadeTime) =>
        On<SoundEngine>.Try(Handles.Engine, (category, fadeTime), static (engine, a) =>
        {
            if (engine.Find(a.category) is not Category found) return false;
            engine.Sounds.StopAllOf(found, a.fadeTime);
            return true;
        });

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

    [UnmanagedCallersOnly]
    static int vuskEffectSetBypass(ulong effect, int bypass) =>
        On<Effect>.Do(effect, bypass != 0, static (effect, on) => effect.IsBypassed = on);

    [UnmanagedCallersOnly]
    static int vuskEffectGetAnalysisResult(ulong effect, float* left, float* right) =>
        On<Analyser>.Try(effect, (left: (nint)left, right: (nint)right), static (analyser, a) =>
        {
            if (a.left == 0 || a.right == 0) return false;
            analyser.WriteSpectrum(0, new Span<float>((void*)a.left, analyser.Bands));
            analyser.WriteSpectrum(1, new Span<float>((void*)a.right, analyser.Bands));
            return true;
        });

    static NameRecord Named(int number, ShortName name) => new() { number = number, name = Border.Widen(name) };

    static int Give<T>(ulong* dest, T asked, Func<Mixer, T, ulong> find) =>
        dest == null ? Border.Refused : Border.Give(dest, On<SoundEngine>.Ask(
            Handles.Engine, (asked, find), static (engine, a) => a.find(engine.Mixer, a.asked), 0ul));

    /// <summary>The count comes as the room that there is, and leaves as the number written.</summary>
    static int List(NameRecord* infos, int* count, Func<Image, IEnumerable<NameRecord>> read)
    {
        if (count == null) return Border.Refused;
        var all = On<SoundEngine>.Ask(Handles.Engine, read, static (engine, read) => read(engine.Configuration.Image), null);
        var fitting = infos == null || all == null ? [] : all.Take(*count).ToArray();
        fitting.CopyTo(new Span<NameRecord>(infos, fitting.Length));
        *count = fitting.Length;
        return infos == null || all == null ? Border.Refused : Border.Done;
    }
}

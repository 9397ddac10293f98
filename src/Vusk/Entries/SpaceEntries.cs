/*
 * Fills the table through which native callers reach the listener and the placed sounds. The
 * entries for the whole engine use Handles.Engine, to switch its layout flag or hand its mixer a
 * new listener. The creating entries call Creation.Placed with a type for the kind of sound and a
 * lambda that sets up its source, while arguments that fail a check here go to Creation.Refuse.
 * Both entries for point sounds meet in CreateAt, so the same limits hold for them.
 */
using System.Runtime.InteropServices;

namespace Velmor.Vusk.Entries;

/// <summary>The listener, and sounds that have a place.</summary>
static unsafe class SpaceEntries
{
    /// <summary>
    /// Managed code can't call a method marked UnmanagedCallersOnly directly, so steps that entries
    /// share sit in plain methods such as CreateAt.
    /// </summary>
    public static void Fill(ref VuskEntries entries)
    {
        entries.vuskLayInitialize = &vuskLayInitialize;
        entries.vuskLayRelease = &vuskLayRelease;
        entries.vuskLayIsActive = &vuskLayIsActive;
        entries.vuskLayListenerSetTransformation = &vuskLayListenerSetTransformation;
        entries.vuskLayCreateDynamicSoundObject = &vuskLayCreateDynamicSoundObject;
        entries.vuskLayCreateDynamicMusicObject = &vuskLayCreateDynamicMusicObject;
        entries.vuskLayCreateDynamicInstrumentObject = &vuskLayCreateDynamicInstrumentObject;
        entries.vuskLayCreateDynamicSoundObjectWithParam = &vuskLayCreateDynamicSoundObjectWithParam;
        entries.vuskLayCreateDynamicSoundObjectWithDetailParam = &vuskLayCreateDynamicSoundObjectWithDetailParam;
        entries.vuskLayCreatePolygonSoundObject = &vuskLayCreatePolygonSoundObject;
    }

    [UnmanagedCallersOnly]
    static int vuskLayInitialize() => On<SoundEngine>.Do(Handles.Engine, true, static (engine, on) => engine.HasLayout = on);

    /// <summary>
    /// Clears the flag first, then calls Stop(0) on each living sound whose source is placed; other
    /// sounds are left alone.
    /// </summary>
    [UnmanagedCallersOnly]
    static void vuskLayRelease() =>
        On<SoundEngine>.Do(Handles.Engine, false, static (engine, on) =>
        {
            engine.HasLayout = on;
            foreach (var sound in engine.Sounds.All)
                if (sound.IsAlive && sound.Source.IsPlaced) sound.Stop(0);
        });

    [UnmanagedCallersOnly]
    static int vuskLayIsActive() => On<SoundEngine>.Get(Handles.Engine, static engine => engine.HasLayout ? 1 : 0);

    /// <summary>
    /// Values for which Listener.At gives null are refused before the mixer is touched. The mixer's
    /// ListenFrom uses isMove together with the step from the old position, for the motion from
    /// which the listener gets its velocity.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskLayListenerSetTransformation(
        float x, float y, float z, float forwardX, float forwardY, float forwardZ, float upX, float upY, float upZ, int isMove) =>
        Listener.At(new(x, y, z), new(forwardX, forwardY, forwardZ), new(upX, upY, upZ)) is { } listener
            ? On<SoundEngine>.Do(Handles.Engine, (listener, isMove: isMove != 0), static (engine, a) =>
                engine.Mixer.ListenFrom(a.listener, a.isMove))
            : Border.Refused;

    [UnmanagedCallersOnly]
    static int vuskLayCreateDynamicSoundObject(ulong* dest, ulong bank, int number, ulong externalId) =>
        Creation.Placed<Clip, int>(dest, bank, number, 0, static (_, _) => { });

    [UnmanagedCallersOnly]
    static int vuskLayCreateDynamicMusicObject(ulong* dest, ulong bank, int number, ulong externalId) =>
        Creation.Placed<Music, int>(dest, bank, number, 0, static (_, _) => { });

    [UnmanagedCallersOnly]
    static int vuskLayCreateDynamicInstrumentObject(ulong* dest, ulong bank, int number, ulong externalId) =>
        Creation.Placed<Tone, int>(dest, bank, number, 0, static (_, _) => { });

    /// <summary>
    /// enableVolumeAttenuation is set here because CreateAt would take a 0 as a wish to switch
    /// Attenuates off.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskLayCreateDynamicSoundObjectWithParam(
        ulong* dest, ulong bank, int number, float x, float y, float z, float audibleRange, float innerRange, ulong externalId) =>
        CreateAt(dest, bank, number, new()
        {
            posX = x, posY = y, posZ = z, audibleRange = audibleRange, innerRange = innerRange, enableVolumeAttenuation = 1,
        });

    [UnmanagedCallersOnly]
    static int vuskLayCreateDynamicSoundObjectWithDetailParam(
        ulong* dest, ulong bank, int number, SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM* point, ulong externalId) =>
        point == null ? Creation.Refuse(dest) : CreateAt(dest, bank, number, *point);

    /// <summary>
    /// The null test comes first, so CanSpread is reached only with a pointer that can be read. The
    /// lambda gets the value, not the pointer.
    /// </summary>
    [UnmanagedCallersOnly]
    static int vuskLayCreatePolygonSoundObject(
        ulong* dest, ulong bank, int number, SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM* polygon, ulong externalId) =>
        polygon == null || !Source.CanSpread(*polygon)
            ? Creation.Refuse(dest)
            : Creation.Placed<Clip, SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM>(
                dest, bank, number, *polygon, static (sound, polygon) => sound.Source.Spread(polygon));

    /// <summary>
    /// One sum tests five numbers: a NaN or an infinity in any of them makes it non-finite, and
    /// opposite infinities give NaN. The test must come before the limits below, since Math.Clamp
    /// and MathF.Max let NaN through.
    /// </summary>
    static int CreateAt(ulong* dest, ulong bank, int number, SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM point) =>
        !float.IsFinite(point.audibleRange + point.innerRange + point.interiorFactor + point.yThickness + point.dopplerFactor)
            ? Creation.Refuse(dest)
            : Creation.Placed<Clip, SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM>(dest, bank, number, point, static (sound, point) =>
            {
                sound.Source.MoveTo(new(point.posX, point.posY, point.posZ), isMove: false);
                sound.Source.AudibleRange = point.audibleRange;
                sound.Source.InnerRange = point.innerRange;
                // An interiorFactor of 1.5 becomes 1 and one of -0.5 becomes 0; thickness and
                // Doppler have only the lower limit.
                sound.Source.Interior = Math.Clamp(point.interiorFactor, 0, 1);
                sound.Source.Thickness = MathF.Max(point.yThickness, 0);
                sound.Source.Doppler = MathF.Max(point.dopplerFactor, 0);
                sound.Source.Attenuates = point.enableVolumeAttenuation != 0;
            }, point.isForcePlay != 0);
}

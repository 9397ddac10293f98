/*
 * Sets up and releases the spatial side of the engine, places the listener, and creates sounds,
 * music and instruments that have a place. The create calls need a bank handle and a number, and
 * give back a handle of 0 if the engine writes none. That handle then goes to the sound entries,
 * as when SoundObject sets a position and plays.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

// The listener and the sounds around it.
unsafe partial class API
{
    public static int vuskLayInitialize() => Vusk().vuskLayInitialize();
    public static void vuskLayRelease() => Vusk().vuskLayRelease();
    public static bool vuskLayIsActive() => Vusk().vuskLayIsActive() != 0;
    /// <summary>
    /// Three triples in a fixed order: position, forward, up. They are nine plain floats, so the
    /// compiler can't catch a mix-up.
    /// </summary>
    public static int vuskLayListenerSetTransformation(
        float x, float y, float z, float forwardX, float forwardY, float forwardZ, float upX, float upY, float upZ, bool isMove) =>
        Vusk().vuskLayListenerSetTransformation(x, y, z, forwardX, forwardY, forwardZ, upX, upY, upZ, isMove ? 1 : 0);

    public static int vuskLayCreateDynamicSoundObject(out ulong dest, ulong bank, int number, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskLayCreateDynamicSoundObject(destAt, bank, number, externalId);
    }

    public static int vuskLayCreateDynamicMusicObject(out ulong dest, ulong bank, int number, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskLayCreateDynamicMusicObject(destAt, bank, number, externalId);
    }

    public static int vuskLayCreateDynamicInstrumentObject(out ulong dest, ulong bank, int number, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskLayCreateDynamicInstrumentObject(destAt, bank, number, externalId);
    }

    public static int vuskLayCreateDynamicSoundObjectWithParam(
        out ulong dest, ulong bank, int number, float x, float y, float z, float audibleRange, float innerRange, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskLayCreateDynamicSoundObjectWithParam(destAt, bank, number, x, y, z, audibleRange, innerRange, externalId);
    }

    /// <summary>
    /// point is passed by value and lives on the stack, so its address can be taken without a pin.
    /// </summary>
    public static int vuskLayCreateDynamicSoundObjectWithDetailParam(
        out ulong dest, ulong bank, int number, SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM point, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskLayCreateDynamicSoundObjectWithDetailParam(destAt, bank, number, &point, externalId);
    }

    /// <summary>
    /// polygon is this method's own copy, so what SoundObject later writes to its polygonSoundParam
    /// doesn't change it, and anything the engine wrote to it would be lost on return.
    /// </summary>
    public static int vuskLayCreatePolygonSoundObject(
        out ulong dest, ulong bank, int number, SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM polygon, ulong externalId)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskLayCreatePolygonSoundObject(destAt, bank, number, &polygon, externalId);
    }
}

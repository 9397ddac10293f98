/*
 * Checks how a sound's place, shape and motion change what the engine puts out. Each test creates
 * a sound object through the rig's entries, plays it and lets frames pass. Place and shape are
 * judged by the left and right levels in Hear, motion by how far playback advances in a second.
 */
namespace Velmor.Vusk.Tests;

public sealed unsafe class SpaceTests : EngineTest
{
    [Theory]
    [InlineData(0, 5, 0, 1, 1, 1)]
    [InlineData(0, 60, 0, 1, 0.25, 0.25)]
    [InlineData(-60, 0, 0, 1, 0.345, 0.079)]
    [InlineData(-60, 0, 0, -1, 0.079, 0.345)]
    [InlineData(0, 60, 1, 0, 0.345, 0.079)]
    [InlineData(-111, 0, 0, 1, 0, 0)]
    public void APointIsHeardFromItsSideAndOnlyWithinItsRange(float x, float z, float forwardX, float forwardZ, double left, double right)
    {
        ulong sound;
        // Listener and sound are both shifted by 100 along x, so only their offset may count.
        // Turning the listener round swaps 0.345 and 0.079.
        Call.vuskLayListenerSetTransformation(100, 0, 0, forwardX, 0, forwardZ, 0, 1, 0, 1);
        Call.vuskLayCreateDynamicSoundObject(&sound, Bank, Loop, 0);
        Call.vuskSoundSetPosition(sound, 100 + x, 0, z, 0);
        Call.vuskSoundPlay(sound, 0, 0);
        Hear(left, right);

        // Without 3D both sides play at full level; switching it back must restore the earlier
        // place without setting it again.
        Call.vuskSoundSetEnable3D(sound, 0);
        Hear(1, 1);
        Call.vuskSoundSetEnable3D(sound, 1);
        Hear(left, right);
    }

    [Theory]
    [InlineData(SOUNDOBJECT_PRIMITIVE_TYPES.SOUNDOBJECT_PRIMITIVE_TYPE_LINESTRIP, 0.079, 0.345)]
    [InlineData(SOUNDOBJECT_PRIMITIVE_TYPES.SOUNDOBJECT_PRIMITIVE_TYPE_POINTLIST, 0, 0)]
    [InlineData(SOUNDOBJECT_PRIMITIVE_TYPES.SOUNDOBJECT_PRIMITIVE_TYPE_TRIANGLEFAN, 1, 1)]
    public void OfASpreadSoundTheNearestPartCounts(SOUNDOBJECT_PRIMITIVE_TYPES shape, double left, double right)
    {
        // Seen from the origin in x and z, the strip passes 60 to the right, the nearest corner is
        // about 504 away, and the filled triangle encloses the origin.
        var polygon = new SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM { primitiveType = shape, numVertices = 3 };
        ((float[])[-900, 0, 500, 60, 0, 500, 60, 0, -500]).CopyTo(polygon.vertices);
        ulong sound;
        Call.vuskLayCreatePolygonSoundObject(&sound, Bank, Loop, &polygon, 0);
        Call.vuskSoundPlay(sound, 0, 0);
        Hear(left, right);

        // A refused call must also overwrite the handle left by the first one with 0.
        polygon.numVertices = 17;
        Assert.True(Call.vuskLayCreatePolygonSoundObject(&sound, Bank, Loop, &polygon, 0) < 0);
        Assert.Equal(0ul, sound);
    }

    /// <summary>A tenth of the speed of sound, along the line of sight; a sound that is higher also passes faster.</summary>
    [Theory]
    [InlineData(-343, 0, 1, 1, 1 / 0.9)]
    [InlineData(343, 0, 1, 1, 1 / 1.1)]
    [InlineData(0, 343, 1, 1, 1.1)]
    [InlineData(343, 343, 1, 1, 1)]
    [InlineData(-343, 0, 0.5f, 1, 1 / 0.95)]
    [InlineData(-343, 0, 0, 1, 1)]
    [InlineData(-343, 0, 1, 0, 1)]
    public void MotionChangesThePitch(float speed, float listenerSpeed, float factor, int isMove, double pitch)
    {
        var point = new SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM { audibleRange = 9000, posZ = 5000, dopplerFactor = factor };
        ulong sound;
        Call.vuskLayCreateDynamicSoundObjectWithDetailParam(&sound, Bank, Loop, &point, 0);
        Call.vuskSoundPlay(sound, 0, 0);
        float before = 0, after = 0;
        // Only frames 31 to 60 are measured, one second of output, so the elapsed difference is
        // the pitch itself. The sound takes a step per frame, the listener an absolute position.
        for (var frame = 1; frame <= 60; frame++)
        {
            Call.vuskSoundAddPosition(sound, 0, 0, speed / Rig.FrameRate, isMove);
            Call.vuskLayListenerSetTransformation(0, 0, listenerSpeed * frame / Rig.FrameRate, 0, 0, 1, 0, 1, 0, isMove);
            Rig.Listen(1.0 / Rig.FrameRate);
            if (frame == 30) Call.vuskSoundGetElapsedTime(sound, &before);
        }
        Call.vuskSoundGetElapsedTime(sound, &after);
        Assert.Equal(pitch, after - before, 0.002);
    }

    void Hear(double left, double right)
    {
        // Three frames pass, and only the last left and right samples are compared.
        var heard = Rig.Listen(0.1);
        Assert.Equal(left, heard[^2] / Level, 0.002);
        Assert.Equal(right, heard[^1] / Level, 0.002);
    }
}

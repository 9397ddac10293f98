/*
 * Plays steady sounds through the engine and reads volumes, fades, suspensions, voice limits and
 * effects off the mixed samples. Time passes only when a test listens or mixes, so states can be
 * checked to the frame. A recording of 0.5 at a sound volume of 0.5 gives the Level of 0.25, which
 * GainAfter turns into 1; two such sounds give 2. Samples of left and right alternate, so [^2] is
 * the last one on the left, and comparing with Skip(2) follows one channel.
 */
using System.Runtime.InteropServices;
using static Velmor.Boundary.Vusk.VUSK_SOUND_STATE;

namespace Velmor.Vusk.Tests;

public sealed unsafe class MixTests : EngineTest
{
    /// <summary>
    /// The step in which the tests count time; 30 of them make up the steady recording of one
    /// second.
    /// </summary>
    const double Frame = 1.0 / Rig.FrameRate;

    [Fact]
    public void GainIsSoundTimesCategoryTimesMaster()
    {
        Call.vuskSoundSetVolume(Rig.Play(Bank, Loop), 0.5f, 0);
        Call.vuskCategorySetVolume(CategoryOf(Effects), 0.8f, 0);
        Call.vuskCategorySetVolume(CategoryOf(Others), 0, 0);
        Call.vuskSetMasterVolume(0.5f, 0);
        // 0.5 * 0.8 * 0.5 = 0.2. The other category is set to 0 and must not matter.
        Assert.Equal(0.2, GainAfter(Frame), 0.001);
    }

    [Theory]
    [InlineData("sound", 1)]
    [InlineData("category", 2)]
    [InlineData("master", 1)]
    [InlineData("stop", 15)]
    [InlineData("category stop", 1)]
    [InlineData("bank stop", 1)]
    public void AFadeTakesItsTime(string what, float seconds)
    {
        var sound = Rig.Play(Bank, Loop);
        Rig.Listen(Frame);
        Assert.Equal(0, what switch
        {
            "sound" => Call.vuskSoundSetVolume(sound, 0, seconds),
            "category" => Call.vuskCategorySetVolume(CategoryOf(Effects), 0, seconds),
            "master" => Call.vuskSetMasterVolume(0, seconds),
            "stop" => Call.vuskSoundStop(sound, seconds),
            "category stop" => Call.vuskCategoryStop(CategoryOf(Effects), seconds),
            _ => Call.vuskBankStopSounds(Bank, seconds),
        });
        // Half the fade leaves half the gain. The next check stops one frame before the end, where
        // something must still be heard, and the one after it goes one frame past the end.
        Assert.Equal(0.5, GainAfter(seconds / 2), 0.005);
        Assert.True(GainAfter(seconds / 2 - Frame) > 0);
        Assert.Equal(PLAYING, StateOf(sound));
        Assert.Equal(0, GainAfter(2 * Frame));
        // A faded stop ends the sound, while a volume of 0 leaves it playing unheard.
        Assert.Equal(what.EndsWith("stop") ? INVALID : PLAYING, StateOf(sound));
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("bank")]
    [InlineData("layout")]
    [InlineData("engine")]
    [InlineData("suspended sound")]
    [InlineData("suspended category")]
    [InlineData("suspended engine")]
    public void WhatBreaksOffOrGoesOnNeitherClicksNorLingers(string what)
    {
        ulong sound;
        Call.vuskLayCreateDynamicSoundObject(&sound, Bank, Loop, 0);
        Call.vuskSoundPlay(sound, 0, 0.3f);
        // Concat is lazy, but its arguments are not: each Listen runs where it is written, so the
        // samples are in the order of time.
        IEnumerable<float> heard = Rig.Listen(Frame);
        switch (what)
        {
            case "stop": Call.vuskSoundStop(sound, 0); break;
            case "bank": Call.vuskBankDestroy(Bank, 0); break;
            case "layout": Call.vuskLayRelease(); break;
            case "engine": Call.vuskRelease(); break;
            case "suspended sound": Call.vuskSoundSuspend(sound, 0); break;
            case "suspended category": Call.vuskCategorySuspend(CategoryOf(Effects), 0); break;
            case "suspended engine": Call.vuskSuspend(); break;
        }
        heard = heard.Concat(Rig.Listen(Frame));
        // The frame before this one may hold a short ramp down; from here on the output must be
        // exactly 0.
        var silence = Rig.Listen(Frame);
        // All three are called in every case. They bring back what was suspended and must not
        // revive what was stopped, destroyed or released.
        Call.vuskSoundResume(sound, 0);
        Call.vuskCategoryResume(CategoryOf(Effects), 0);
        Call.vuskResume();
        heard = heard.Concat(silence).Concat(Rig.Listen(Frame));

        Assert.All(silence, sample => Assert.Equal(0, sample));
        // From 0.25 to 0 in steps of at most 0.011 takes at least 23 samples, so a sudden cut
        // would be caught.
        Assert.All(heard.Zip(heard.Skip(2)), pair => Assert.InRange(pair.First - pair.Second, -0.011, 0.011));
        Assert.Equal(what.StartsWith("suspended") ? Level : 0, heard.Last(), 0.001);
    }

    [Fact]
    public void ALoopBeginsInMidWaveWithoutAClick()
    {
        Rig.Play(Bank, Loop);
        var heard = Rig.Listen(Frame);
        // The wave is 0.5 from its first sample, so without a ramp the output would jump. Steps of
        // at most 0.001 stretch the way to 0.25 over 250 samples or more, and none may go down.
        Assert.All(heard.Zip(heard.Skip(2)), pair => Assert.InRange(pair.Second - pair.First, 0, 0.001));
        Assert.Equal(Level, heard[^2], 0.001);
    }

    [Fact]
    public void AnEventDoesAllThatItsNameStandsFor()
    {
        Rig.Play(Bank, Loop);
        Rig.Play(Bank, OtherLoop);
        Assert.Equal(2, GainAfter(Frame), 0.001);
        // The event stops the other category at once and takes the effects from 1 to 0.5 within a
        // second. After half a second that is 0 + 0.75. The compiler puts a zero byte behind a u8
        // literal, which ends the name.
        fixed (byte* name = "hush"u8) Assert.Equal(0, Call.vuskCallEvent(name));
        Assert.Equal(0.75, GainAfter(0.5), 0.01);
        // The beginning of a name is not enough to find the event.
        fixed (byte* name = "hus"u8) Assert.True(Call.vuskCallEvent(name) < 0);

        var records = stackalloc NameRecord[3];
        var count = 3;
        Call.vuskGetEventInfo(records, &count);
        Assert.Equal((2, 4, 7), (count, records[0].number, records[1].number));
    }

    [Fact]
    public void CallbacksWaitForTheNextEntryAndMayCallEntriesThemselves()
    {
        var told = new List<SoundCallbackType>();
        // The callback is a static function and can't capture anything, so the delegate travels as
        // a GCHandle in the user pointer. The handle also keeps it alive until Free, which must
        // come after the last callback.
        var listener = GCHandle.Alloc((SoundCallbackType type) =>
        {
            told.Add(type);
            if (type == SoundCallbackType.Finish) Rig.Play(Bank, Loop);
        });
        var sound = Rig.Create(Bank, Second);
        Call.vuskSoundSetCallback(sound, &Tell, (void*)GCHandle.ToIntPtr(listener));
        Call.vuskSoundPlay(sound, 0, 0);
        Rig.Listen(1.1);
        // The recording ended after 1 s of the 1.1, yet Finish has not been told. The StateOf
        // below is the entry that delivers it, so the order of these checks matters.
        Assert.Equal([SoundCallbackType.Start], told);
        Assert.Equal(INVALID, StateOf(sound));
        Assert.Equal([SoundCallbackType.Start, SoundCallbackType.Finish], told);
        // The loop that was started from within the Finish callback is heard at its full level.
        Assert.Equal(1, GainAfter(Frame), 0.001);
        listener.Free();

        [UnmanagedCallersOnly]
        static void Tell(SoundCallbackType type, void* listener) =>
            ((Action<SoundCallbackType>)GCHandle.FromIntPtr((nint)listener).Target!)(type);
    }

    [Theory]
    [InlineData("sound", PAUSED)]
    [InlineData("category", PLAYING)]
    [InlineData("engine", PLAYING)]
    public void ASuspendedSoundWaitsAndKeepsTheVolumeThatWasSetMeanwhile(string what, VUSK_SOUND_STATE state)
    {
        var sound = Rig.Play(Bank, Second);
        Rig.Listen(0.5);
        if (what == "sound") Call.vuskSoundSuspend(sound, 0.1f);
        else if (what == "category") Call.vuskCategorySuspend(CategoryOf(Effects), 0.1f);
        else Call.vuskSuspend();
        // Two seconds are longer than the whole recording, which would be over by now if it had
        // gone on while suspended.
        Assert.Equal(0, GainAfter(2));
        // Only a sound that was suspended itself reports PAUSED; under a suspended category or
        // engine it still counts as playing.
        Assert.Equal(state, StateOf(sound));

        Call.vuskCategorySetVolume(CategoryOf(Effects), 0.5f, 0);
        Call.vuskSoundResume(sound, 0.05f);
        Call.vuskCategoryResume(CategoryOf(Effects), 0.05f);
        Call.vuskResume();
        // Half a second was played before, at most 0.1 s during the fade and 0.3 s here, so the
        // sound still has some of its second left. Another 0.3 s takes it past the end.
        Assert.Equal(0.5, GainAfter(0.3), 0.001);
        Rig.Listen(0.3);
        Assert.Equal(INVALID, StateOf(sound));
    }

    [Fact]
    public void ASuspendedCategoryLeavesOthersAloneAndItsLoopsCanBeStopped()
    {
        var held = Rig.Play(Bank, Loop);
        Rig.Play(Bank, OtherLoop);
        Call.vuskCategorySuspend(CategoryOf(Effects), 0);
        Assert.Equal(1, GainAfter(0.1), 0.001);
        // The fade of one second could not advance while the category is suspended, so the stop
        // must take effect at once, without any mixing in between.
        Call.vuskSoundStop(held, 1);
        Assert.Equal(INVALID, StateOf(held));
    }

    [Theory]
    [InlineData(1, 0, 30)]
    [InlineData(2, 0, 15)]
    [InlineData(1, 0.5f, 15)]
    public void ASoundEndsAfterItsLength(float pitch, float seek, int frames)
    {
        var sound = Rig.Create(Bank, Second);
        Assert.Equal((READY, 1), (StateOf(sound), Rig.LengthOf(sound)));
        Call.vuskSoundSetPitch(sound, pitch, 0);
        Call.vuskSoundPlay(sound, 0, seek);
        // One frame before the end the sound still plays; two more lead one frame past it. Twice
        // the pitch or a start at 0.5 s halves the 30 frames to 15.
        Rig.Listen((frames - 1) * Frame);
        Assert.Equal(PLAYING, StateOf(sound));
        Rig.Listen(2 * Frame);
        Assert.Equal((INVALID, 0), (StateOf(sound), Call.vuskBankGetRefSoundCount(Bank)));
    }

    [Fact]
    public void WhenVoicesRunOutTheOldestGivesWayButNoLoopAndTheSumIsLimited()
    {
        var loop = Rig.Play(Bank, Loop);
        // With the loop that makes nine sounds for eight voices. The loop is the oldest but is
        // spared, so the first shot goes.
        var shots = Enumerable.Range(0, 8).Select(_ => Rig.Play(Bank, Second)).ToList();
        Assert.Equal([PLAYING, INVALID, PLAYING, PLAYING], new[] { loop, shots[0], shots[1], shots[^1] }.Select(StateOf));
        // Eight voices of 0.25 would add up to 2.
        Assert.InRange(Rig.Listen(0.5).Max(), 0.9, 0.97);
    }

    [Fact]
    public void OnlyASoundThatIsForcedToPlayTakesThePlaceOfALoop()
    {
        var loops = Enumerable.Range(0, 8).Select(_ => Rig.Play(Bank, Loop)).ToList();
        Assert.Equal(0ul, Rig.Play(Bank, Second));
        var point = new SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM { isForcePlay = 1 };
        ulong forced;
        Call.vuskLayCreateDynamicSoundObjectWithDetailParam(&forced, Bank, Second, &point, 0);
        // Creating the forced sound is enough to take the voice of the oldest loop: it is only
        // READY, not yet playing.
        Assert.Equal([READY, INVALID, PLAYING], new[] { forced, loops[0], loops[1] }.Select(StateOf));
    }

    [Fact]
    public void ARoomRingsOnUntilItsPresetIsReset()
    {
        Call.vuskSetEffectPreset(Cave, 0);
        Rig.Play(Bank, Second);
        Rig.Listen(1.1);
        // The sound ended at 1 s, so what is heard here is the room alone.
        Assert.InRange(Rig.Listen(0.1).Max(MathF.Abs), 0.001, Level);
        Call.vuskSetEffectPreset(-1, 0);
        Assert.Equal(0, GainAfter(Frame));
    }

    /// <summary>With blocks of 1200 moments a band is 40 Hz wide.</summary>
    [Fact]
    public void TheSpectrumTellsPitchSideAndLoudness()
    {
        // 440 Hz is the middle of band 11 and makes 11 whole waves in a block, so the strength
        // isn't spread over neighbouring bands and can be compared with the peak of the wave.
        const int Moments = 1200, Band = 440 / 40;
        ulong tone, bus, analyser;
        Call.vuskBankCreateInstrument(LoadMusic(), &tone, 0, 0);
        // Wholly to the left, which is why the right side must show exactly 0 at the end.
        Call.vuskSoundSetPanning(tone, -1, 0);
        Call.vuskInstrumentPlay(tone, 0, VuskSyncType.IMMEDIATE, 9, 0);
        Call.vuskGetBusHandle(&bus, 0);
        Call.vuskGetBusEffectHandle(bus, &analyser, 1);
        Call.vuskEffectSetParameter(analyser, VUSK_EFFECT_PARAMETER_TYPES.FOURIER_ANALYSIS_BLOCK_SIZE, Moments, 0);
        var peak = Rig.Listen(0.3).Max();
        float[] left = new float[Moments / 2], right = new float[Moments / 2];
        fixed (float* atLeft = left, atRight = right) Assert.Equal(0, Call.vuskEffectGetAnalysisResult(analyser, atLeft, atRight));
        Assert.Equal(Band, Array.IndexOf(left, left.Max()));
        Assert.Equal(peak, left[Band], 0.01);
        Assert.Equal(0, right.Max());
    }

    [Fact]
    public void PlayingAndMixingAllocateNothing()
    {
        var music = LoadMusic();
        var output = new float[Rig.Frame * 2];
        Call.vuskSetEffectPreset(Cave, 0);
        Call.vuskMusicSetCallback(Rig.PlayMusic(music), &Ignore, null);
        // The first step runs before counting starts, so that what is made only once, such as
        // compiled code, isn't counted.
        Step();
        // Counts this thread only, so Step calls Mix directly and writes into a buffer that was
        // made beforehand.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 60; frame++) Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Step()
        {
            var point = new SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM { audibleRange = 100, dopplerFactor = 1 };
            ulong sound;
            Call.vuskLayCreateDynamicSoundObjectWithDetailParam(&sound, Bank, Second, &point, 0);
            Call.vuskSoundSetPosition(sound, 1, 2, 3, 1);
            Call.vuskSoundPlay(sound, 0, 0);
            Call.vuskLayListenerSetTransformation(0, 0, 0, 0, 0, 1, 0, 1, 0, 1);
            StateOf(sound);
            Rig.Host.Mix(output);
        }

        [UnmanagedCallersOnly]
        static void Ignore(MusicCallbackType type, void* argument, void* userData) { }
    }
}

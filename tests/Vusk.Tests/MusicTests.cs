/*
 * Plays a small piece whose three sections sound at 220, 440 and 880 Hz, so that the pitch of the
 * output tells which section is running. At tempo 120 with two beats to the bar, a section is one
 * bar and lasts one second: the opening leads into the loop, the loop into itself, and the end
 * stops. Pitch, GainAfter and Listen all move the engine's time forward, so the order of the
 * checks is part of each test. Tell writes the callbacks down as text.
 */
using System.Runtime.InteropServices;
using static Velmor.Boundary.Vusk.VUSK_SOUND_STATE;

namespace Velmor.Vusk.Tests;

public sealed unsafe class MusicTests : EngineTest
{
    [Fact]
    public void TheOpeningLeadsIntoTheLoopAndAnotherSectionComesAtItsEnd()
    {
        var music = Rig.PlayMusic(LoadMusic());
        var told = new List<string>();
        var list = GCHandle.Alloc(told);
        Call.vuskMusicSetCallback(music, &Tell, (void*)GCHandle.ToIntPtr(list));
        Assert.Equal(2, Rig.LengthOf(music));
        // Stops at 2.5 s, in the middle of the second pass through the loop.
        Assert.Equal([220, 440, 440], [Pitch(1), Pitch(1), Pitch(0.5)]);

        // The sections are numbered 0 to 2, so 3 is refused.
        Assert.True(Call.vuskMusicSetNextSection(music, 3) < 0);
        fixed (byte* name = "end"u8) Call.vuskMusicSetNextSectionByName(music, name);
        Assert.Equal((1, 2), (Call.vuskMusicGetSectionIndex(music), Call.vuskMusicGetNextSectionIndex(music)));
        // The time goes on over the repeat of the loop and doesn't start again with it.
        Assert.Equal(2.5, Call.vuskMusicGetPlaySec(music), 0.001);
        // The loop is first played to its end at 3 s; the last section then runs until 4 s, and
        // 0.9 s of it are heard here.
        Assert.Equal([440, 880], [Pitch(0.5), Pitch(0.9)]);

        Assert.Equal(0, GainAfter(0.2));
        Assert.Equal(INVALID, StateOf(music));
        // Two passes through the loop give its two markers twice, but a repeat is no change of
        // section and adds no line.
        Assert.Equal(
            ["section 1", "marker 3: 0 of 2", "marker 3: 1 of 2", "marker 3: 0 of 2", "marker 3: 1 of 2", "section 2", "OnFinish"], told);
        list.Free();
    }

    [Fact]
    public void ASectionThatWasAskedForBeginsAtTheNextExit()
    {
        var music = Rig.PlayMusic(LoadMusic(marker: SoundImage.ExitMarker), section: 1);
        Rig.Listen(0.5);
        Call.vuskMusicSetNextSection(music, 2);
        // The exits lie at 0.25 and 0.75 s of the loop. From 0.5 s the next one is 0.25 s away,
        // while the end of the section would be 0.5 s away.
        Assert.Equal(0.25, Call.vuskMusicGetRemainTimeSecBeforeSyncPoint(music), 0.001);
        Assert.Equal([440, 880], [Pitch(0.25), Pitch(0.5)]);
    }

    [Fact]
    public void MusicBeginsInTheSectionAndAtTheTimeThatAreAskedFor()
    {
        var bank = LoadMusic();
        var music = Rig.PlayMusic(bank, section: 2);
        Assert.Equal(880, Pitch(0.5));
        Call.vuskMusicJumpTo(music, 0, 0, 0, 0);
        Assert.Equal(0, Call.vuskMusicGetSectionIndex(music));

        // One second of opening and two passes of the loop take 3 s, which leaves 0.65 s in the
        // third pass.
        var sought = Rig.PlayMusic(bank, seek: 3.65f);
        // Bar 0, beat 1, unit 2 is 0.5 + 2 * 0.125 = 0.75 s, so 0.1 s remain. Beat 1 alone, at 0.5
        // s, has passed and comes again in the next round: 0.5 + 1 - 0.65 = 0.85.
        Assert.Equal(0.1, Call.vuskMusicGetRemainTimeSecUntilTiming(sought, 0, 1, 2), 0.001);
        Assert.Equal(0.85, Call.vuskMusicGetRemainTimeSecUntilTiming(sought, 0, 1, 0), 0.001);
        Assert.Equal((1, "0, 1, 1"), (Call.vuskMusicGetSectionIndex(sought), $"{Call.vuskMusicGetJust(sought)}"));
    }

    [Fact]
    public void AChangeLastsAsLongAsItsFadeAlsoOverTheEndOfASection()
    {
        var music = Rig.PlayMusic(LoadMusic());
        Rig.Listen(0.2);
        fixed (byte* name = "loop"u8) Assert.Equal(0, Call.vuskMusicSyncToByName(music, name, 1.5f));
        Rig.Listen(1);
        Assert.Equal(VUSK_TRANSITION_STATE.TRANSITION_STATE_POST_ENTRY, Call.vuskMusicGetTransitionState(music));
        // The section's end at 1 s falls into the fade. The place within the section starts again
        // there, while the time of the change below runs on to 1 s.
        Assert.Equal(0.2, Call.vuskMusicGetMusicalTime(music), 0.001);
        Assert.Equal(1, Call.vuskMusicGetTransitionPlaySec(music), 0.001);
        // 1.6 s after the call the fade of 1.5 s is over.
        Rig.Listen(0.6);
        Assert.Equal(VUSK_TRANSITION_STATE.TRANSITION_STATE_READY, Call.vuskMusicGetTransitionState(music));
        Assert.Equal(0, Call.vuskMusicGetTransitionPlaySec(music));
    }

    /// <summary>Asked a tenth of a second after the beginning of a section; the opening leads into the loop, the end ends.</summary>
    [Theory]
    [InlineData(1, VuskSyncType.IMMEDIATE, 0, 0)]
    [InlineData(1, VuskSyncType.NEXT_BEAT, 0, 0.4)]
    [InlineData(1, VuskSyncType.NEXT_4BAR, 0, 0.9)]
    [InlineData(1, VuskSyncType.NEXT_BEAT, 2, 2.4)]
    [InlineData(1, VuskSyncType.MARKER3, 0, 0.15)]
    [InlineData(1, VuskSyncType.MARKER3, 0.7f, 1.15)]
    [InlineData(0, VuskSyncType.MARKER3, 0, 1.15)]
    [InlineData(1, VuskSyncType.MARKER4, 0, 0.9)]
    [InlineData(2, VuskSyncType.MARKER3, 0, 0.9)]
    [InlineData(1, VuskSyncType.END, float.PositiveInfinity, 3600.9)]
    public void TheNextMomentOfAKindCanBeAskedFor(int section, VuskSyncType moment, float least, double seconds)
    {
        var music = Rig.PlayMusic(LoadMusic(), section, seek: 0.1f);
        // The time asked for is the first such moment at or after 0.1 + least. Beats from 2.1 s
        // on: 2.5, so 2.4 remain. Marker 3 from 0.8 s on has passed 0.75 and comes again at 1.25,
        // so 1.15. A section that neither has the marker nor leads to one answers with its end, at
        // 0.9. An infinite least counts as 3600: the end after 3600.1 is 3601, so 3600.9.
        Assert.Equal(seconds, Call.vuskMusicGetRemainTimeSecUntil(music, moment, least), 0.001);
    }

    [Fact]
    public void AChangeWithTheTransitionEffectDrownsInTheHall()
    {
        Assert.InRange(LoudnessAfter(useEffect: 1) / LoudnessAfter(useEffect: 0), 1.1f, 2);

        float LoudnessAfter(int useEffect)
        {
            var music = Rig.PlayMusic(LoadMusic(), section: 1);
            Call.vuskMusicSetNextSectionAndTiming(music, 2, 0, 0, 0, 0, 0, useEffect);
            // Listens up to the change at the end of the loop, so that the next 0.4 s hold just
            // what follows it.
            Rig.Listen(1);
            var heard = Rig.Listen(0.4);
            Call.vuskSoundStop(music, 0);
            // The sum isn't divided by the number of samples; both runs have the same length, so
            // the ratio stays right.
            return MathF.Sqrt(heard.Sum(sample => sample * sample));
        }
    }

    [Fact]
    public void OtherMusicTakesOverAtTheEndOfTheSection()
    {
        var bank = LoadMusic();
        var first = Rig.PlayMusic(bank, section: 1);
        ulong next;
        Call.vuskBankCreateMusic(bank, &next, 0, VUSK_SOUND_PORT.AUTO, 0);
        // The other music is only created, not played. It starts by itself when the loop ends, in
        // section 2, as the 880 Hz show.
        Call.vuskMusicSetNextMusic(first, next, 2, 0);
        Assert.Equal([440, 880], [Pitch(1), Pitch(0.5)]);
        Assert.Equal((INVALID, PLAYING), (StateOf(first), StateOf(next)));
    }

    [Theory]
    [InlineData("layer", 0.25)]
    [InlineData("blend", 0.5)]
    [InlineData("mode", 0)]
    public void LayersAndModesSetTheLoudness(string what, double share)
    {
        var bank = LoadMusic();
        // Nothing is changed here, which gives the loudness that the shares refer to; the 0 passes
        // for a successful call.
        var full = Loudness(_ => 0);
        Assert.Equal(share, Loudness(music => what switch
        {
            "layer" => Call.vuskMusicSetLayerVolume(music, 0, 0.25f, 0),
            "blend" => Call.vuskMusicBlendMode(music, 1, 0.5f, 0),
            _ => Call.vuskMusicSetMode(music, 1),
        }) / full, 0.02);

        float Loudness(Func<ulong, int> change)
        {
            var music = Rig.PlayMusic(bank, section: 1);
            Assert.Equal(0, change(music));
            // From 3.5 to 3.7 s the fourth pass through the loop is in the middle of its long
            // note, away from the seams.
            Rig.Listen(3.5);
            var peak = Rig.Listen(0.2).Max();
            Call.vuskSoundStop(music, 0);
            return peak;
        }
    }

    [Fact]
    public void AnInstrumentWaitsForTheBeat()
    {
        var bank = LoadMusic();
        var music = Rig.PlayMusic(bank);
        // Silenced but still running, the music gives the beat without adding its own 220 Hz.
        Call.vuskSoundSetVolume(music, 0, 0);
        Rig.Listen(0.2);
        ulong tone;
        Call.vuskBankCreateInstrument(bank, &tone, 0, 0);
        Call.vuskInstrumentPlay(tone, music, VuskSyncType.NEXT_BEAT, 9, 0);
        // The next beat comes at 0.5 s, 0.3 s from here, and until then nothing may sound.
        Assert.Equal(0, Rig.Listen(0.3).Max());
        Assert.Equal(440, Pitch(0.4));
    }

    /// <summary>
    /// What argument points to depends on the type: an int for a section, a MarkerInfo for a
    /// marker. It is read and turned into text during the call, so no pointer is kept. The pattern
    /// "is var" fits anything and only gives the marker a name.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Tell(MusicCallbackType type, void* argument, void* list) =>
        ((List<string>)GCHandle.FromIntPtr((nint)list).Target!).Add(type switch
        {
            MusicCallbackType.OnSectionChanged => $"section {*(int*)argument}",
            MusicCallbackType.OnMarker when *(MarkerInfo*)argument is var marker =>
                $"marker {marker.markerIndex}: {marker.pointIndex} of {marker.pointNum}",
            _ => $"{type}",
        });

    /// <summary>Which of the three pitches is the strongest in that time.</summary>
    int Pitch(double seconds)
    {
        // Even places hold the left channel. Its samples are multiplied with a sine and a cosine
        // of each pitch and summed up; the length of the two sums together doesn't depend on where
        // in its wave the tone begins. Silence also yields one of the three pitches, so loudness
        // has to be checked separately.
        var left = Rig.Listen(seconds).Where((_, i) => i % 2 == 0).ToArray();
        return new[] { 220, 440, 880 }.MaxBy(hertz => double.Hypot(
            left.Select((sample, i) => sample * Math.Sin(Math.Tau * hertz * i / SoundHost.Rate)).Sum(),
            left.Select((sample, i) => sample * Math.Cos(Math.Tau * hertz * i / SoundHost.Rate)).Sum()));
    }
}

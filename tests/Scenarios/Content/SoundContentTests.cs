/*
 * Plays the packed banks through the sound engine and measures what comes out, so that a piece or
 * sound that is too loud, too quiet or badly cut is noticed. Rig loads and plays a bank and
 * returns the samples it renders. Decibels turns these into a mean level, and Loudest finds the
 * strongest moment of a short sound. The limits of the effects are set against the level of the
 * music.
 */
using Velmor.Boundary.Core;
using Velmor.Boundary.Vusk;
using Velmor.Desktop;
using Velmor.Game.Ui;
using Velmor.Vusk.Tests;

namespace Velmor.Scenarios;

/// <summary>The packed music and sounds, measured on the real engine.</summary>
public sealed unsafe class SoundContentTests : IDisposable
{
    readonly Rig rig = new(Read("driverconfig/vusk.adr.config.bytes"));

    public void Dispose() => rig.Dispose();

    [Fact]
    public void EveryPieceIsLongEnoughAndRepeatsItsSecondSectionButTheTitleEnds()
    {
        foreach (var piece in Enum.GetValues<CoreMusic>())
        {
            var music = rig.PlayMusic(Load(piece), section: 1);
            var isTitle = piece == CoreMusic.Opening;
            // From the start of section 1, the time to the sync point is the length of the part
            // that repeats. The title doesn't repeat, so its whole length is taken.
            Assert.InRange(isTitle ? rig.LengthOf(music) : rig.Call.vuskMusicGetRemainTimeSecBeforeSyncPoint(music), 60, 600);
            Assert.Equal(isTitle ? 2 : 1, rig.Call.vuskMusicGetNextSectionIndex(music));
            // Stopped so that it doesn't play on beneath the next piece.
            rig.Call.vuskSoundStop(music, 0);
        }
    }

    /// <summary>Where one may stay for half an hour.</summary>
    [Theory]
    [InlineData(CoreMusic.World)]
    [InlineData(CoreMusic.Village)]
    [InlineData(CoreMusic.Port)]
    [InlineData(CoreMusic.Meadow)]
    [InlineData(CoreMusic.Weir)]
    [InlineData(CoreMusic.Gate)]
    [InlineData(CoreMusic.Isles)]
    [InlineData(CoreMusic.Flats)]
    [InlineData(CoreMusic.Comet)]
    public void MusicOfAPlaceTakesItsTimeAndBreathes(CoreMusic piece)
    {
        const int Least = 150, Apart = 18, Heard = 4;
        var bank = Load(piece);
        var seconds = rig.Call.vuskMusicGetRemainTimeSecBeforeSyncPoint(rig.PlayMusic(bank, section: 1));
        Assert.True(seconds >= Least);
        // Listens for 4 seconds in each part of 18. A piece of 150 seconds has 8 parts; the last
        // is heard from 134 to 138, so listening never runs past the end. ToArray makes sure each
        // part is played once, and not again for Max and for Min.
        var levels = Enumerable.Range(0, (int)seconds / Apart).Select(part =>
        {
            // Without this the part before would sound along with the next one and blur the
            // levels.
            rig.Call.vuskBankStopSounds(bank, 0);
            rig.PlayMusic(bank, section: 1, seek: part * Apart + 8);
            return Decibels(rig.Listen(Heard));
        }).ToArray();
        Assert.InRange(levels.Max() - levels.Min(), 6, 18);
    }

    [Theory]
    [InlineData(CoreMusic.Boss)]
    [InlineData(CoreMusic.FlatsByNight)]
    public void MusicKeepsItsLevelBelowTheLimiterAndHasNoGapWhereItRepeats(CoreMusic piece)
    {
        var music = rig.PlayMusic(Load(piece));
        // Stops a tenth of a second before the end, so that the six frames below, a fifth of a
        // second, lie across the seam. A gap there would drop below -50 dB.
        var heard = rig.Listen(rig.LengthOf(music) - 0.1);
        Assert.InRange(Decibels(heard), -27.5, -24.5);
        Assert.InRange(heard.Max(MathF.Abs), 0, 0.85);
        for (var frame = 0; frame < 6; frame++) Assert.InRange(Decibels(rig.Listen(1.0 / Rig.FrameRate)), -50, -15);
    }

    /// <summary>The music lies at -26 dB.</summary>
    [Theory]
    [InlineData("002", -28.5)]
    [InlineData("000", -30)]
    public void BlowsAndButtonsStandOutOverTheMusicAndNeverDrownIt(string number, double least)
    {
        var image = Read($"Se/Android/se{number}/se{number}.adr.sab.bytes");
        var bank = rig.Load(image);
        SABSoundInfo info;
        for (var index = 0; rig.Call.vuskSabGetSoundInfo(rig.Hold(image), index, &info) >= 0; index++)
        {
            // This sound is meant to be heard in quick succession and is measured that way in the
            // next test.
            if (info.number == (int)SE.BONUS_COUNT_UP) continue;
            // The added 0.4 seconds keep even a very short sound longer than the window of
            // Loudest.
            var loudest = Loudest(rig.Listen(rig.LengthOf(rig.Play(bank, info.number)) + 0.4));
            Assert.True(loudest >= least && loudest < -21.5, $"{info.number} has {loudest:0.0} dB");
        }
    }

    /// <summary>The points of a result, and a key that is held, tick every other frame or faster.</summary>
    [Theory]
    [InlineData(SE.BONUS_COUNT_UP, 20, -27)]
    [InlineData(SE.CURSOR, 15, -22)]
    [InlineData(SE.DECISION, 15, -22)]
    [InlineData(SE.PAGE, 15, -22)]
    public void ManyTicksTogetherDoNotDrownTheMusicEither(SE sound, int perSecond, double most)
    {
        var bank = rig.Load(Read("Se/Android/se000/se000.adr.sab.bytes"));
        var heard = new List<float>();
        for (var (frame, played) = (0, 0); frame < Rig.FrameRate; frame++)
        {
            // Plays as many as are due by this frame, in whole numbers so that nothing drifts.
            // With 20 a second at 30 frames, sounds start in frames 0, 2, 3, 5 and 6; with 15, in
            // every other frame.
            for (; played * Rig.FrameRate <= frame * perSecond; played++) rig.Play(bank, (int)sound);
            heard.AddRange(rig.Listen(1.0 / Rig.FrameRate));
        }
        Assert.InRange(Loudest([.. heard]), most - 3, most);
    }

    /// <summary>The decibels of the loudest fifth of a second.</summary>
    static double Loudest(float[] heard)
    {
        const int Frames = 6, Step = Rig.Frame * 2;
        return Enumerable.Range(0, heard.Length / Step - Frames).Max(frame => Decibels(heard[(frame * Step)..((frame + Frames) * Step)]));
    }

    static byte[] Read(string file) => File.ReadAllBytes(Path.Combine(Options.Read([]).ContentFolder, "Sound", file));

    /// <summary>
    /// Ten times the logarithm of the mean square: a steady 0.05 gives 0.0025, about -26 dB. Pure
    /// silence gives minus infinity and so fails each lower limit.
    /// </summary>
    static double Decibels(float[] samples) => 10 * Math.Log10(samples.Average(sample => (double)sample * sample));

    ulong Load(CoreMusic piece) => rig.Load(Read($"Bgm/Android/music/music{(int)piece}.adr.mab.bytes"));
}

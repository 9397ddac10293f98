using Velmor.Boundary.Core;
using Velmor.Desktop;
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
            Assert.InRange(
                isTitle ? rig.LengthOf(music) : rig.Call.vuskMusicGetRemainTimeSecBeforeSyncPoint(music), isTitle ? 80 : 60, 120);
            Assert.Equal(isTitle ? 2 : 1, rig.Call.vuskMusicGetNextSectionIndex(music));
            rig.Call.vuskSoundStop(music, 0);
        }
    }

    [Theory]
    [InlineData(CoreMusic.Boss)]
    [InlineData(CoreMusic.FlatsByNight)]
    public void MusicKeepsItsLevelBelowTheLimiterAndHasNoGapWhereItRepeats(CoreMusic piece)
    {
        var music = rig.PlayMusic(Load(piece));
        var heard = rig.Listen(rig.LengthOf(music) - 0.1);
        Assert.InRange(Decibels(heard), -27.5, -24.5);
        Assert.InRange(heard.Max(MathF.Abs), 0, 0.85);
        for (var frame = 0; frame < 6; frame++) Assert.InRange(Decibels(rig.Listen(1.0 / Rig.FrameRate)), -50, -15);
    }

    [Fact]
    public void BlowsSpellsAndThingsStandOutOverTheMusic()
    {
        var bank = rig.Load(Read("Se/Android/se002/se002.adr.sab.bytes"));
        foreach (var sound in Enum.GetValues<CoreSound>().Where(sound => (int)sound / 1000 == 2))
        {
            var heard = rig.Listen(rig.LengthOf(rig.Play(bank, (int)sound % 1000)) + 0.1);
            Assert.True(heard.Chunk(Rig.Frame * 6).Max(Decibels) > -23.5, $"{sound} is too quiet");
        }
    }

    static byte[] Read(string file) => File.ReadAllBytes(Path.Combine(Options.Read([]).ContentFolder, "Sound", file));

    static double Decibels(float[] samples) => 10 * Math.Log10(samples.Average(sample => (double)sample * sample));

    ulong Load(CoreMusic piece) => rig.Load(Read($"Bgm/Android/music/music{(int)piece}.adr.mab.bytes"));
}

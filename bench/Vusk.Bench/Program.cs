/*
 * Drives the sound engine through one rig, which both modes share, without playing to a device in
 * real time. Measure loads voices, then music on top, and times the mixing of each. Render records
 * a bank's music, if it has any, and then its numbered sounds; Write saves each recording and
 * returns the samples, from which the local functions work out loudness. Samples are interleaved
 * stereo floats, so lengths and offsets must stay even.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Vusk;
using Velmor.Vusk;
using Velmor.Vusk.Tests;

// Without arguments: what the mixing costs. With banks: writes all that they hold as WAV files into build/sounds, and tells
// how loud it is.
const string Sounds = "build/content/Sound", Output = "build/sounds";
using var rig = new Rig(File.ReadAllBytes($"{Sounds}/driverconfig/vusk.adr.config.bytes"));
if (args.Length == 0) Measure();
foreach (var file in args) Render(file);

unsafe void Measure()
{
    const int Voices = 32, Cave = 3, Seconds = 60;
    var river = rig.Load(File.ReadAllBytes($"{Sounds}/Se/Android/se004/se004001.adr.sab.bytes"));
    rig.Call.vuskSetEffectPreset(Cave, 0);
    for (var i = 0; i < Voices; i++)
    {
        ulong sound;
        rig.Call.vuskLayCreateDynamicSoundObject(&sound, river, 0, 0);
        // Places the voices in a row from -160 to 150.
        rig.Call.vuskSoundSetPosition(sound, i * 10 - 160, 0, 50, 0);
        rig.Call.vuskSoundPlay(sound, 0, i * 0.1f);
    }
    Time($"{Voices} voices in a cave");
    rig.PlayMusic(rig.Load(File.ReadAllBytes($"{Sounds}/Bgm/Android/music/music113.adr.mab.bytes")), section: 2);
    Time("with the boss's music");

    void Time(string what)
    {
        // Mixes a minute unmeasured, so that start-up work stays out of the numbers.
        rig.Listen(Seconds);
        var frame = new float[Rig.Frame * 2];
        var processor = Process.GetCurrentProcess().TotalProcessorTime;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Seconds * Rig.FrameRate; i++) rig.Host.Mix(frame);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // Counts processor time of the whole process, not only this thread: 0.6 s of work for 60 s
        // of sound is 1 %.
        var share = (Process.GetCurrentProcess().TotalProcessorTime - processor).TotalSeconds / Seconds;
        Console.WriteLine($"{what}: {share:P2} of a core, {bytes} bytes allocated");
    }
}

unsafe void Render(string file)
{
    const float Beyond = 2;
    var image = File.ReadAllBytes(file);
    var bank = rig.Load(image);
    var name = Path.GetFileName(file).Split('.')[0];
    // Zero means that no music started; the loop over the sounds runs either way.
    if (rig.PlayMusic(bank) is not 0 and var music)
    {
        var opening = rig.Call.vuskMusicGetRemainTimeSecBeforeSyncPoint(music);
        // Seconds for eight bars: at tempo 120 with 4 units a bar and 1 a beat, 480 / 120 * 4 / 1
        // = 16.
        var eightBars = 8 * 60 / rig.Call.vuskMusicGetTempo(music) * rig.Call.vuskMusicGetUnitPerBar(music)
            / rig.Call.vuskMusicGetUnitPerBeat(music);
        var length = rig.LengthOf(music);
        // Cuts off the extra seconds that Write records, so that they don't count as part of the
        // loop.
        TellMusic(name, new(Write(name, music), 0, Samples(length)), Samples(opening), Samples(eightBars));
    }
    SABSoundInfo info;
    // The index only walks the bank until the call returns a negative number; playing and naming
    // go by info.number.
    for (var index = 0; rig.Call.vuskSabGetSoundInfo(rig.Hold(image), index, &info) >= 0; index++)
        TellSound($"{name}-{info.number:D3}", Write($"{name}-{info.number:D3}", rig.Play(bank, info.number)));
    rig.Call.vuskBankDestroy(bank, 0);

    // Rounds down to whole moments before doubling, so a slice never starts on the right channel.
    static int Samples(float seconds) => (int)(seconds * SoundHost.Rate) * 2;

    // Mean power against full scale: a steady 1 gives 0 dB, 0.1 gives -20 dB, and silence gives
    // minus infinity.
    static double Decibels(ArraySegment<float> heard) => 10 * Math.Log10(heard.Average(sample => (double)sample * sample));

    static void TellMusic(string name, ArraySegment<float> heard, int opening, int eightBars)
    {
        // Rounds to the nearest number of parts: a loop of 2.6 parts gives three, the last cut
        // short by Min, while 2.4 gives two and leaves the rest out.
        var parts = Enumerable.Range(0, (heard.Count - opening + eightBars / 2) / eightBars)
            .Select(part => heard[(opening + part * eightBars)..Math.Min(opening + (part + 1) * eightBars, heard.Count)]);
        Console.WriteLine($"{name}: repeats after {(heard.Count - opening) / 2 / SoundHost.Rate} s, peak {PeakOf(heard):0.0} dB, "
            + $"eight bars at {string.Join(' ', parts.Select(part => $"{Decibels(part):0.0}"))}");
    }

    static void TellSound(string name, ArraySegment<float> heard)
    {
        var (length, step) = (Samples(0.2f), Samples(0.02f));
        // Slides a window of 0.2 s in steps of 0.02 s. The two seconds that Write adds make sure
        // that there are windows even for a very short sound.
        var loudest = Enumerable.Range(0, (heard.Count - length) / step).Max(place => Decibels(heard.Slice(place * step, length)));
        Console.WriteLine($"{name}: {loudest:0.0} dB in its loudest fifth of a second, peak {PeakOf(heard):0.0} dB");
    }

    static double PeakOf(ArraySegment<float> heard) => 20 * Math.Log10(heard.Max(MathF.Abs));

    float[] Write(string name, ulong sound)
    {
        const short FloatingPoint = 3, Channels = 2, Moment = Channels * sizeof(float);
        var samples = rig.Listen(rig.LengthOf(sound) + Beyond);
        var heard = MemoryMarshal.AsBytes(samples.AsSpan());
        rig.Call.vuskSoundStop(sound, 0);
        // Lets the stopped sound die away, so that its tail doesn't run into the next recording.
        rig.Listen(Beyond);
        Directory.CreateDirectory(Output);
        using var wave = new BinaryWriter(File.Create($"{Output}/{name}.wav"));
        wave.Write("RIFF"u8);
        // The size leaves out its own first 8 bytes: 4 for "WAVE", 24 for the format chunk and 8
        // for the data header make 36.
        wave.Write(36 + heard.Length);
        wave.Write("WAVEfmt "u8);
        // Packs pairs of 16-bit fields into one int, the low half first as the file is
        // little-endian: 3 | 2 << 16 writes format 3, then 2 channels.
        foreach (var word in (int[])[16, FloatingPoint | Channels << 16, SoundHost.Rate, SoundHost.Rate * Moment, Moment | 32 << 16])
            wave.Write(word);
        wave.Write("data"u8);
        wave.Write(heard.Length);
        wave.Write(heard);
        return samples;
    }
}

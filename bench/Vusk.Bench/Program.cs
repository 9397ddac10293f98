using System.Diagnostics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Vusk;
using Velmor.Vusk;
using Velmor.Vusk.Tests;

// Without arguments: what the mixing costs. With banks: writes all that they hold as WAV files into build/sounds.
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
        rig.Call.vuskSoundSetPosition(sound, i * 10 - 160, 0, 50, 0);
        rig.Call.vuskSoundPlay(sound, 0, i * 0.1f);
    }
    Time($"{Voices} voices in a cave");
    rig.PlayMusic(rig.Load(File.ReadAllBytes($"{Sounds}/Bgm/Android/music/music113.adr.mab.bytes")), section: 2);
    Time("with the boss's music");

    void Time(string what)
    {
        rig.Listen(Seconds);
        var frame = new float[Rig.Frame * 2];
        var processor = Process.GetCurrentProcess().TotalProcessorTime;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Seconds * Rig.FrameRate; i++) rig.Host.Mix(frame);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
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
    if (rig.PlayMusic(bank) is not 0 and var music) Write(name, music);
    SABSoundInfo info;
    for (var index = 0; rig.Call.vuskSabGetSoundInfo(rig.Hold(image), index, &info) >= 0; index++)
        Write($"{name}-{info.number:D3}", rig.Play(bank, info.number));
    rig.Call.vuskBankDestroy(bank, 0);

    void Write(string name, ulong sound)
    {
        const short FloatingPoint = 3, Channels = 2, Moment = Channels * sizeof(float);
        var heard = MemoryMarshal.AsBytes(rig.Listen(rig.LengthOf(sound) + Beyond).AsSpan());
        rig.Call.vuskSoundStop(sound, 0);
        rig.Listen(Beyond);
        Directory.CreateDirectory(Output);
        using var wave = new BinaryWriter(File.Create($"{Output}/{name}.wav"));
        wave.Write("RIFF"u8);
        wave.Write(36 + heard.Length);
        wave.Write("WAVEfmt "u8);
        foreach (var word in (int[])[16, FloatingPoint | Channels << 16, SoundHost.Rate, SoundHost.Rate * Moment, Moment | 32 << 16])
            wave.Write(word);
        wave.Write("data"u8);
        wave.Write(heard.Length);
        wave.Write(heard);
    }
}

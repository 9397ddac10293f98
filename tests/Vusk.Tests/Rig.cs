using System.Runtime.InteropServices;
using Velmor.Boundary;
using Velmor.Boundary.Vusk;

namespace Velmor.Vusk.Tests;

/// <summary>A started sound engine in a run of its own, reached through its entries as the client reaches it.</summary>
public sealed unsafe class Rig : IDisposable
{
    public const int FrameRate = 30, Frame = SoundHost.Rate / FrameRate;

    public readonly VuskEntries Call;

    readonly Run run = new();
    readonly Run.Scope scope;
    readonly List<nint> blocks = [];

    public Rig(byte[] configuration, uint voices = 96)
    {
        scope = run.MakeCurrent();
        Host = run.Get<SoundHost>();
        Host.Failed += Faults.Add;
        foreach (var name in VuskEntries.Names) Call.Set(name, VuskLibrary.Find(name));

        // The engine must have taken what it needs.
        var image = configuration.ToArray();
        fixed (byte* start = image) Call.vuskInitialize(start, 128, 1, voices, 32, 2, 8, 64, 1024, 0, 0);
        Array.Clear(image);
        Call.vuskLayInitialize();
    }

    public SoundHost Host { get; }

    public List<string> Faults { get; } = [];

    /// <summary>Lets another thread call entries too.</summary>
    public Run.Scope Enter() => run.MakeCurrent();

    /// <summary>A copy that stays where it is until the rig ends.</summary>
    public byte* Hold(ReadOnlySpan<byte> bytes)
    {
        var block = (byte*)NativeMemory.AllocZeroed((nuint)(bytes.Length + SoundImage.Stretch));
        blocks.Add((nint)block);
        bytes.CopyTo(new(block, bytes.Length));
        return block;
    }

    public ulong Load(byte[] image)
    {
        var bank = ulong.MaxValue;
        Call.vuskCreateBank(&bank, Hold(image));
        return bank;
    }

    public ulong Create(ulong bank, int number)
    {
        ulong sound;
        Call.vuskBankCreateSound(bank, &sound, number, VUSK_SOUND_PORT.AUTO, 0);
        return sound;
    }

    public ulong Play(ulong bank, int number, float fade = 0)
    {
        var sound = Create(bank, number);
        Call.vuskSoundPlay(sound, fade, 0);
        return sound;
    }

    public ulong PlayMusic(ulong bank, int section = 0, float seek = 0)
    {
        ulong music;
        Call.vuskBankCreateMusic(bank, &music, 0, VUSK_SOUND_PORT.AUTO, 0);
        Call.vuskMusicPlayFrom(music, section, 0, 0, seek);
        return music;
    }

    public float LengthOf(ulong sound)
    {
        float seconds = 0;
        Call.vuskSoundGetPlayLength(sound, &seconds);
        return seconds;
    }

    /// <summary>Lets whole frames pass and answers what was heard, left and right in turn.</summary>
    public float[] Listen(double seconds)
    {
        var heard = new float[(int)Math.Round(seconds * FrameRate) * Frame * 2];
        Host.Mix(heard);
        return heard;
    }

    public void Dispose()
    {
        run.Dispose();
        scope.Dispose();
        foreach (var block in blocks) NativeMemory.Free((void*)block);
    }
}

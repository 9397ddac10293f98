using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Sounds;

/// <summary>Gathers records into the tables of a bank or a configuration, as the sound engine reads them.</summary>
public sealed class ImageWriter(ImageKind kind)
{
    readonly MemoryStream[] tables = [.. Enum.GetValues<ImageTable>().Select(_ => new MemoryStream())];

    /// <summary>Answers the index of the first of them.</summary>
    public int Add<T>(ImageTable table, params ReadOnlySpan<T> records) where T : unmanaged
    {
        var first = (int)tables[(int)table].Length / Unsafe.SizeOf<T>();
        tables[(int)table].Write(MemoryMarshal.AsBytes(records));
        return first;
    }

    /// <summary>Answers its index among the recordings.</summary>
    public int Add(Recording recording)
    {
        var samples = Array.ConvertAll(recording.Samples, sample => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
        var first = Add<short>(ImageTable.Samples, samples);
        return Add(ImageTable.Recordings, new RecordingRecord(first, samples.Length, recording.LoopStart, recording.Rate, recording.Hertz));
    }

    public byte[] ToBytes()
    {
        var header = new ImageHeader { Magic = SoundImage.Magic, Version = SoundImage.Version, Kind = kind };
        var body = new MemoryStream();
        foreach (var (index, table) in tables.Index())
        {
            header.Tables[index] = new((int)body.Length, (int)table.Length);
            table.WriteTo(body);
            body.Write(new byte[(SoundImage.Stretch - body.Length % SoundImage.Stretch) % SoundImage.Stretch]);
        }

        var bytes = body.ToArray();
        var checks = new uint[bytes.Length / SoundImage.Stretch];
        for (var i = 0; i < checks.Length; i++) checks[i] = SoundImage.CheckOf(bytes.AsSpan(i * SoundImage.Stretch, SoundImage.Stretch));
        header.Stretches = checks.Length;
        header.Size = Unsafe.SizeOf<ImageHeader>() + checks.Length * sizeof(uint) + bytes.Length;
        header.Check = header.ExpectedCheck();
        return [.. MemoryMarshal.AsBytes(new ReadOnlySpan<ImageHeader>(in header)), .. MemoryMarshal.AsBytes(checks.AsSpan()), .. bytes];
    }
}

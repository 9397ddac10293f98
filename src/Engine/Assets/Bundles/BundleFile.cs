using System.IO.Compression;
using System.Numerics;
using Microsoft.Win32.SafeHandles;

namespace Velmor.Engine;

/// <summary>
/// A bundle on disk: a mark, the format's version, the length and checksum of the index, the index, then the packed
/// assets. Only the index is read at once.
/// </summary>
sealed class BundleFile : IDisposable
{
    const uint Mark = 0x424D4C56;
    const int HeaderLength = 16;
    const int UsualLength = 8 << 20;

    /// <summary>Few assets shrink to less than this share of themselves.</summary>
    const long UsualShrinking = 16;

    readonly SafeFileHandle file;

    BundleFile(string path, SafeFileHandle file, IReadOnlyList<BundleEntry> entries) => (Path, this.file, Entries) = (path, file, entries);

    internal string Path { get; }

    internal IReadOnlyList<BundleEntry> Entries { get; }

    public void Dispose() => file.Dispose();

    internal static BundleFile Open(string path)
    {
        var file = File.OpenHandle(path);
        try
        {
            return new BundleFile(path, file, ReadIndex(path, file));
        }
        catch (Exception e)
        {
            file.Dispose();
            if (e is DamagedContentException) throw;
            throw new DamagedContentException(path, $"the index can't be read: {e.Message}", e);
        }
    }

    internal static void Write(string path, IReadOnlyList<(string Name, string TypeName, int Main, byte[] Data)> assets)
    {
        var packed = assets.Select(a => Pack(a.Data)).ToList();
        // Offsets count from the end of the index, so that the index doesn't depend on its own length.
        var index = new AssetWriter(_ => throw new InvalidOperationException());
        index.Write(assets.Count);
        var offset = 0L;
        for (var i = 0; i < assets.Count; i++)
        {
            index.Write(assets[i].Name);
            index.Write(assets[i].TypeName);
            index.Write(assets[i].Main);
            index.WriteValue(offset);
            index.Write(packed[i].Length);
            index.Write(assets[i].Data.Length);
            index.WriteValue(Checksum(packed[i]));
            offset += packed[i].Length;
        }
        var bytes = index.ToArray();
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        // A client that runs meanwhile sees the old file or the new one, but no half of either.
        var unfinished = path + ".new";
        using (var writer = new BinaryWriter(File.Create(unfinished))) WriteFile(writer, bytes, packed);
        File.Move(unfinished, path, overwrite: true);
    }

    static void WriteFile(BinaryWriter writer, byte[] bytes, List<byte[]> packed)
    {
        writer.Write(Mark);
        writer.Write(Bundles.Format);
        writer.Write(bytes.Length);
        writer.Write(Checksum(bytes));
        writer.Write(bytes);
        foreach (var data in packed) writer.Write(data);
    }

    /// <summary>Reads and checks the data of one asset.</summary>
    internal byte[] Read(BundleEntry entry)
    {
        var rest = RandomAccess.GetLength(file) - entry.Offset;
        if (entry.StoredLength > rest) throw Damaged(entry, $"{Math.Max(rest, 0)} bytes instead of {entry.StoredLength}");
        var stored = new byte[entry.StoredLength];
        var read = RandomAccess.Read(file, stored, entry.Offset);
        if (read < stored.Length) throw Damaged(entry, $"{read} bytes instead of {stored.Length}");
        if (Checksum(stored) != entry.Checksum) throw Damaged(entry, $"the checksum {Checksum(stored):x8} instead of {entry.Checksum:x8}");
        return stored.Length == entry.Length ? stored : Unpack(stored, entry.Length);
    }

    /// <summary>For assets that may ask for their data again. Whoever keeps it keeps nothing else of the bundle in memory.</summary>
    internal Func<byte[]> ReaderOf(BundleEntry entry) => () => ReadAgain(entry);

    /// <summary>The same as at first, even after the bundle was closed: its pictures may still be shown.</summary>
    byte[] ReadAgain(BundleEntry entry)
    {
        if (!file.IsClosed) return Read(entry);
        using var reopened = Open(Path);
        return reopened.Read(entry);
    }

    internal DamagedContentException Damaged(BundleEntry entry, string found, Exception? cause = null) =>
        new(Path, $"{entry.Name} ({entry.TypeName}): {found}", cause);

    static List<BundleEntry> ReadIndex(string path, SafeFileHandle file)
    {
        DamagedContentException Damaged(string found) => new(path, found);
        var length = RandomAccess.GetLength(file);
        var header = new byte[HeaderLength];
        if (RandomAccess.Read(file, header, 0) < HeaderLength) throw Damaged($"{length} bytes are too few for a bundle");
        var (mark, version) = (BitConverter.ToUInt32(header, 0), BitConverter.ToInt32(header, 4));
        if (mark != Mark) throw Damaged($"begins with {mark:x8}, not as a bundle");
        if (version != Bundles.Format) throw Damaged($"has the format {version}, not {Bundles.Format}");
        var indexLength = BitConverter.ToInt32(header, 8);
        if (indexLength < 0 || indexLength > length - HeaderLength)
            throw Damaged($"the index should be {indexLength} bytes long in a file of {length}");
        var index = new byte[indexLength];
        RandomAccess.Read(file, index, HeaderLength);
        if (Checksum(index) != BitConverter.ToUInt32(header, 12)) throw Damaged("the index doesn't fit its checksum");

        var reader = new AssetReader(index, null, static (_, _) => null);
        var entries = new List<BundleEntry>();
        for (var left = reader.ReadCount(32); left > 0; left--)
            entries.Add(new(reader.ReadText(), reader.ReadText(), reader.ReadInt(), HeaderLength + indexLength + reader.ReadValue<long>(),
                reader.ReadInt(), reader.ReadInt(), reader.ReadValue<uint>()));
        if (entries.Find(e => e.Offset < HeaderLength + indexLength || e.StoredLength < 0 || e.Length < e.StoredLength) is { } wild)
            throw Damaged($"{wild.Name} should unpack to {wild.Length} bytes from {wild.StoredLength} at {wild.Offset}");
        return entries;
    }

    static byte[] Pack(byte[] data)
    {
        var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true)) stream.Write(data);
        return packed.Length < data.Length ? packed.ToArray() : data;
    }

    /// <summary>The length is only what the index claims: beyond the usual, memory is taken as the data really comes.</summary>
    static byte[] Unpack(byte[] stored, int length)
    {
        using var unpacked = new ZLibStream(new MemoryStream(stored), CompressionMode.Decompress);
        var data = GC.AllocateUninitializedArray<byte>((int)Math.Min(length, Math.Max(UsualLength, stored.Length * UsualShrinking)));
        unpacked.ReadExactly(data);
        while (data.Length < length)
        {
            var filled = data.Length;
            Array.Resize(ref data, (int)Math.Min(length, 2L * filled));
            unpacked.ReadExactly(data.AsSpan(filled));
        }
        return data;
    }

    static uint Checksum(ReadOnlySpan<byte> data)
    {
        var sum = 0xFFFFFFFFu;
        var words = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, ulong>(data);
        foreach (var word in words) sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in data[(words.Length * 8)..]) sum = BitOperations.Crc32C(sum, rest);
        return ~sum;
    }
}

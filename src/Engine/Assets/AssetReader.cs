using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Velmor.Engine;

/// <summary>Gives back what <see cref="AssetWriter"/> took down. Data that is too short or makes no sense throws.</summary>
/// <param name="world">The world that the assets are for, if any.</param>
/// <param name="find">Finds an asset that is referred to by its address and class.</param>
/// <param name="readAgain">Gives the same data once more, for assets that don't keep all of it.</param>
public sealed class AssetReader(byte[] data, World? world, Func<AssetAddress, Type, Asset?> find, Func<byte[]>? readAgain = null)
{
    int position;

    /// <summary>An asset may keep it, but must not use it while being read: that happens on another thread.</summary>
    public World World => world ?? throw new InvalidOperationException("These assets are read for no world");

    public int ReadInt() => ReadValue<int>();

    public float ReadFloat() => ReadValue<float>();

    public bool ReadBool() => ReadValue<byte>() != 0;

    public string ReadText()
    {
        var length = ReadCount(1);
        return Encoding.UTF8.GetString(Take(length));
    }

    public T ReadValue<T>() where T : unmanaged => MemoryMarshal.Read<T>(Take(Unsafe.SizeOf<T>()));

    public T[] ReadAll<T>() where T : unmanaged
    {
        var count = ReadCount(Unsafe.SizeOf<T>());
        return MemoryMarshal.Cast<byte, T>(Take(count * Unsafe.SizeOf<T>())).ToArray();
    }

    /// <summary>The bytes of what <see cref="ReadAll{T}"/> would read, where they lie.</summary>
    internal PackedBytes ReadAllInPlace(int itemSize)
    {
        var length = ReadCount(itemSize) * itemSize;
        position += length;
        return new(data, position - length, length, readAgain);
    }

    /// <summary>Reads the number of items that follow, each at least this many bytes long.</summary>
    public int ReadCount(int leastBytes)
    {
        var count = ReadInt();
        if (count < 0 || (long)count * leastBytes > data.Length - position)
            throw new InvalidDataException($"{count} items are announced where {data.Length - position} bytes are left");
        return count;
    }

    /// <summary>The asset that was referred to; null when there was none.</summary>
    public T? ReadReference<T>() where T : Asset
    {
        var typeName = ReadText();
        if (typeName.Length == 0) return null;
        var address = new AssetAddress(ReadText(), ReadText());
        var type = KnownTypes.Find(typeName) ?? throw new InvalidDataException($"{address} has the unknown type {typeName}");
        return find(address, type) as T ?? throw new InvalidDataException($"{address} is not there as {type.Name}");
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > data.Length - position) throw new InvalidDataException($"the data ends after {data.Length} bytes");
        var taken = data.AsSpan(position, count);
        position += count;
        return taken;
    }
}

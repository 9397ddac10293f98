using System.Runtime.InteropServices;
using System.Text;

namespace Velmor.Engine;

/// <summary>Takes down the contents of one asset; <see cref="AssetReader"/> gives them back in the same order.</summary>
/// <param name="place">Finds, or makes, the place in the packages of an asset that is referred to.</param>
public sealed class AssetWriter(Func<Asset, AssetAddress> place)
{
    readonly MemoryStream stream = new();

    /// <summary>The classes that were named: the data means something else when they change.</summary>
    internal HashSet<Type> Types { get; } = [];

    public void Write(int value) => WriteValue(value);

    public void Write(float value) => WriteValue(value);

    public void Write(bool value) => stream.WriteByte(value ? (byte)1 : (byte)0);

    public void Write(string value) => WriteAll<byte>(Encoding.UTF8.GetBytes(value));

    /// <summary>Names a component or asset class.</summary>
    internal void Write(Type type)
    {
        Types.Add(type);
        Write(type.FullName!);
    }

    /// <summary>Writes a plain value, such as a vector or a colour.</summary>
    public void WriteValue<T>(T value) where T : unmanaged => stream.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    /// <summary>Writes plain values with their number.</summary>
    public void WriteAll<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Write(values.Length);
        stream.Write(MemoryMarshal.AsBytes(values));
    }

    /// <summary>Writes where another asset lies. One that lies nowhere yet joins the bundle of the asset being written.</summary>
    public void WriteReference(Asset? asset)
    {
        if (asset == null)
        {
            Write("");
            return;
        }
        var address = place(asset!);
        Write(asset!.GetType());
        Write(address.Bundle);
        Write(address.Name);
    }

    public byte[] ToArray() => stream.ToArray();
}

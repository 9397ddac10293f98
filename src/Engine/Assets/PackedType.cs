using System.Collections.Concurrent;
using System.Reflection;

namespace Velmor.Engine;

/// <summary>One kind of asset that packages can hold.</summary>
public sealed class PackedType
{
    static readonly ConcurrentDictionary<Type, PackedType?> ByType = new();

    PackedType(Type type, Func<AssetReader, Asset> read, Action<Asset, AssetWriter> write) => (Type, Read, Write) = (type, read, write);

    public Type Type { get; }

    internal Func<AssetReader, Asset> Read { get; }

    internal Action<Asset, AssetWriter> Write { get; }

    /// <summary>How assets of this class are packed; null when the class doesn't say.</summary>
    public static PackedType? Of(Type type) => ByType.GetOrAdd(type, static t =>
    {
        var packed = t.GetInterfaces().Where(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IPacked<>));
        if (packed.Any(i => i.GenericTypeArguments[0] == t)) return (PackedType)Make.MakeGenericMethod(t).Invoke(null, null)!;
        if (!typeof(DataAsset).IsAssignableFrom(t) || t.IsAbstract) return null;
        return new(t, r => DataAsset.Read(t, r), (a, w) => ((DataAsset)a).Write(w));
    });

    /// <summary>The kind of asset with this class name.</summary>
    public static PackedType? Find(string name) => KnownTypes.Find(name) is { } type ? Of(type) : null;

    static readonly MethodInfo Make = typeof(PackedType).GetMethod(nameof(For), BindingFlags.Static | BindingFlags.NonPublic)!;

    static PackedType For<T>() where T : Asset, IPacked<T> => new(typeof(T), T.Read, static (asset, writer) => ((T)asset).Write(writer));
}

/*
 * Maps each type that is packed as its raw value to a pair of delegates, which SettingsWriter and
 * SettingsReader look up by a setting's type so that both sides agree on the bytes.
 */
using System.Numerics;

namespace Velmor.Engine;

/// <summary>The setting types that are written byte by byte.</summary>
static class PlainValues
{
    static readonly Dictionary<Type, PlainValue> ByType = new[]
    {
        Of<bool>(), Of<byte>(), Of<sbyte>(), Of<short>(), Of<ushort>(), Of<int>(), Of<uint>(), Of<long>(), Of<ulong>(), Of<char>(),
        Of<float>(), Of<double>(), Of<Vector2>(), Of<Vector3>(), Of<Vector4>(), Of<Quaternion>(), Of<Matrix4x4>(),
        Of<Color>(), Of<Color32>(), Of<Rect>(), Of<Bounds>(), Of<Padding>(),
    }.ToDictionary(v => v.Type);

    internal static PlainValue? Of(Type type) => ByType.GetValueOrDefault(type);

    /// <summary>
    /// Values travel boxed, and unboxing needs exactly T: a boxed int fails in the entry for long.
    /// </summary>
    static PlainValue Of<T>() where T : unmanaged => new(typeof(T), static (w, v) => w.WriteValue((T)v), static r => r.ReadValue<T>());
}

sealed record PlainValue(Type Type, Action<AssetWriter, object> Write, Func<AssetReader, object> Read);

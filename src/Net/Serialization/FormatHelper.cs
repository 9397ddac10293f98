using System.Collections;
using System.Collections.Concurrent;

namespace Velmor.Net.Serialization;

/// <summary>Finds the wire format of a type, and the type that a format stands for where nothing else names one.</summary>
public static class FormatHelper
{
    static readonly ConcurrentDictionary<Type, Format> FormatByType = new(new Dictionary<Type, Format>
    {
        [typeof(bool)] = Format.Boolean,
        [typeof(sbyte)] = Format.Byte,
        [typeof(short)] = Format.Short,
        [typeof(int)] = Format.Int,
        [typeof(long)] = Format.Long,
        [typeof(byte)] = Format.Ubyte,
        [typeof(ushort)] = Format.Ushort,
        [typeof(uint)] = Format.Uint,
        [typeof(ulong)] = Format.Ulong,
        [typeof(float)] = Format.Float,
        [typeof(double)] = Format.Double,
        [typeof(char)] = Format.Char,
        [typeof(string)] = Format.String,
        [typeof(byte[])] = Format.Binary,
        [typeof(DateTime)] = Format.Date,
    });

    static readonly Dictionary<Format, Type> TypeByFormat = new(FormatByType.ToDictionary(entry => entry.Value, entry => entry.Key))
    {
        [Format.Object] = typeof(object),
        [Format.GenericObject] = typeof(object),
        [Format.Array] = typeof(List<object>),
        [Format.List] = typeof(LinkedList<object>),
        [Format.Set] = typeof(HashSet<object>),
        [Format.Map] = typeof(Dictionary<object, object>),
    };

    /// <summary>The format in which values of this declared or runtime type travel.</summary>
    public static Format GetFormatFromClass(Type? type) => type == null ? Format.Null : FormatByType.GetOrAdd(type, FormatOfOther);

    /// <summary>The type made for a value of which only the format is known; null for a format that no value has.</summary>
    public static Type? GetClassFromFormat(Format format) => TypeByFormat.GetValueOrDefault(format);

    static Format FormatOfOther(Type type)
    {
        if (type.IsArray) return Format.Array;
        if (type.IsEnum) return Format.Int;
        if (typeof(IEnumerable).IsAssignableFrom(type))
        {
            return typeof(IDictionary).IsAssignableFrom(type) || Implements(type, typeof(IReadOnlyDictionary<,>))
                || Implements(type, typeof(IDictionary<,>)) ? Format.Map
                : Implements(type, typeof(ISet<>)) ? Format.Set
                : Format.List;
        }
        return type.IsGenericType ? Format.GenericObject : Format.Object;
    }

    static bool Implements(Type type, Type genericInterface) =>
        type.GetInterfaces().Append(type).Any(one => one.IsGenericType && one.GetGenericTypeDefinition() == genericInterface);
}

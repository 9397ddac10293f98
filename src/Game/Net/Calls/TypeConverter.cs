/*
 * Fits the arguments of a received call to the parameters of the method, before RpcManager invokes
 * it by reflection. ConvertType passes on what fits already and leaves enums, arrays, dictionaries
 * and other collections to Convert. Only the outer container is rebuilt: an object array holding 1
 * and 2 becomes an int array, but its elements are not converted by ConvertType in turn.
 */
using System.Collections;
using Velmor.Net.Serialization;

namespace Velmor.Game.Net;

/// <summary>Gives received values the types that their receivers want. Numbers keep their width.</summary>
public static class TypeConverter
{
    /// <summary>False when the value doesn't fit, whatever another member has put into it.</summary>
    public static bool ConvertType(Type targetType, object? value, out object? result)
    {
        result = value;
        // Null counts as fitting for each target, value types included.
        if (value is null || targetType.IsInstanceOfType(value)) return true;
        try
        {
            result = Convert(targetType, value);
        }
        catch (Exception e) when (e is ArgumentException or InvalidCastException or FormatException or OverflowException)
        {
            // Drops the value set at the top, so that the return below yields false. RpcManager
            // then leaves the argument as it was.
            result = null;
        }
        return result is not null;
    }

    static object? Convert(Type type, object value)
    {
        // Takes the underlying number, whether or not the enum has a name for it; a string throws
        // ArgumentException and so doesn't fit.
        if (type.IsEnum) return Enum.ToObject(type, value);
        // A string is a sequence of characters too, and would otherwise be taken apart into a
        // collection.
        if (value is not IEnumerable source || value is string) return null;
        if (type.IsArray) return ToArray(type, [.. source.Cast<object?>()]);
        // Has to come before the accessor, so that dictionary types are filled by key and not
        // element by element.
        if (typeof(IDictionary).IsAssignableFrom(type)) return value is IDictionary entries ? ToDictionary(type, entries) : null;
        if (CollectionAccessorProvider.GetAccessorFor(type) is not { } accessor) return null;
        var collection = accessor.Create();
        foreach (var element in source) accessor.Add(collection, element);
        return collection;
    }

    static Array ToArray(Type type, object?[] elements)
    {
        // The type is that of the array, not of its elements: int[] with three elements gives an
        // int[3].
        var array = Array.CreateInstanceFromArrayType(type, elements.Length);
        // SetValue widens numbers, such as int into long[], and turns null into zero for value
        // types. One element that doesn't fit throws, and the whole array is refused.
        for (var i = 0; i < elements.Length; i++) array.SetValue(elements[i], i);
        return array;
    }

    static IDictionary ToDictionary(Type type, IDictionary entries)
    {
        var dictionary = (IDictionary)Activator.CreateInstance(type)!;
        // Keys and values go in as they came; one of the wrong type throws ArgumentException,
        // which ConvertType turns into false.
        foreach (DictionaryEntry entry in entries) dictionary[entry.Key] = entry.Value;
        return dictionary;
    }
}

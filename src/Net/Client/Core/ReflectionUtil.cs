using System.Collections;
using System.Reflection;
using Velmor.Net.Logging;

namespace Velmor.Net.Client.Core;

/// <summary>Changes models by maps of field names and values. Only fields that are marked for it can be set so.</summary>
public static class ReflectionUtil
{
    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Logger Logger = Logger.GetLogger(nameof(ReflectionUtil));

    /// <summary>Whether a value has parts that can be changed by name: a map or a model. Texts, numbers and lists are replaced.</summary>
    public static bool CanBeMerged(object? value) => value is IDictionary or not (null or ValueType or IEnumerable);

    /// <summary>Gives a map or a model the entries or fields of another, at every depth, and leaves its others as they are.</summary>
    public static void Merge(object target, object source)
    {
        if (ReferenceEquals(target, source)) return;
        if (source is IDictionary entries)
        {
            foreach (DictionaryEntry entry in entries) Set(target, entry.Key, entry.Value);
            return;
        }
        foreach (var field in FieldsOf(source.GetType()))
        {
            if (field.DeclaringType!.IsInstanceOfType(target)) MergeField(target, field, field.GetValue(source));
            else Set(target, field.Name, field.GetValue(source));
        }
    }

    /// <summary>Merges one entry into a map, or one field into a model.</summary>
    public static void Set(object target, object key, object? value)
    {
        if (target is IDictionary map) map[key] = Combine(map.Contains(key) ? map[key] : null, value);
        else if (key is string name && FindCustomizable(target.GetType(), name) is { } field) MergeField(target, field, value);
    }

    /// <summary>Replaces the named fields.</summary>
    public static void SetPropertiesUsingMap(object destination, IReadOnlyDictionary<string, object?> properties)
    {
        var type = destination.GetType();
        foreach (var (name, value) in properties)
            if (!SetFieldValue(destination, type, name, value)) Logger.Warning($"Field \"{name}\" not found in {type}");
    }

    /// <summary>Replaces one field; false when there is none of that name that may be set.</summary>
    public static bool SetFieldValue(object destination, Type type, string fieldName, object? value)
    {
        if (FindCustomizable(type, fieldName) is not { } field) return false;
        Assign(destination, field, value);
        return true;
    }

    /// <summary>Makes a model with these fields set.</summary>
    public static object CreateClassInstance(Type type, IReadOnlyDictionary<string, object?> initialValues)
    {
        var model = Activator.CreateInstance(type)!;
        SetPropertiesUsingMap(model, initialValues);
        return model;
    }

    /// <summary>The field of that name, if it may be set from a map.</summary>
    public static FieldInfo? FindCustomizable(Type type, string name) =>
        FieldsOf(type).FirstOrDefault(field => field.Name == name && field.IsDefined(typeof(CustomizableAttribute)));

    static IEnumerable<FieldInfo> FieldsOf(Type? type) => type == null ? [] : type.GetFields(OwnFields).Concat(FieldsOf(type.BaseType));

    static void MergeField(object target, FieldInfo field, object? value) => Assign(target, field, Combine(field.GetValue(target), value));

    static object? Combine(object? held, object? given)
    {
        if (!CanBeMerged(held) || !CanBeMerged(given) || (given is not IDictionary && given!.GetType() != held!.GetType())) return given;
        Merge(held!, given);
        return held;
    }

    static void Assign(object target, FieldInfo field, object? value)
    {
        if (value == null || field.FieldType.IsInstanceOfType(value)) field.SetValue(target, value);
        else Logger.Warning($"Field {field.Name} of type {field.FieldType} is not assignable from {value.GetType()}");
    }
}

using System.Reflection;
using Velmor.Net.Logging;

namespace Velmor.Net.Client.Core;

/// <summary>Changes models by maps of field names and values. Only fields that are marked for it can be set so.</summary>
public static class ModelProperties
{
    static readonly Logger Logger = Logger.GetLogger(nameof(ModelProperties));

    /// <summary>Sets the named fields. A field that is itself a map is replaced as a whole.</summary>
    public static void Apply(object model, Dictionary<string, object?> properties) => Apply(model, properties, (_, given) => given);

    /// <summary>Sets the named fields. One that is itself a map takes the given entries and keeps its others: they may be newer.</summary>
    public static void Merge(object model, Dictionary<string, object?> properties) => Apply(model, properties, MergeMaps);

    static void Apply(object model, Dictionary<string, object?> properties, Func<object?, object?, object?> combine)
    {
        var type = model.GetType();
        foreach (var (name, value) in properties)
        {
            var field = type.GetField(name);
            if (field == null || !field.IsDefined(typeof(CustomizableAttribute)))
                Logger.Warning($"Field \"{name}\" not found in {type}");
            else if (value != null && !field.FieldType.IsInstanceOfType(value))
                Logger.Warning($"Field {name} of type {field.FieldType} is not assignable from {value.GetType()}");
            else
                field.SetValue(model, combine(field.GetValue(model), value));
        }
    }

    static object? MergeMaps(object? held, object? given)
    {
        if (held is not Dictionary<string, object?> map || given is not Dictionary<string, object?> entries || map == entries) return given;
        foreach (var (key, value) in entries) map[key] = value;
        return map;
    }
}

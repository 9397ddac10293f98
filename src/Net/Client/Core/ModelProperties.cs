using System.Reflection;
using Velmor.Net.Logging;

namespace Velmor.Net.Client.Core;

/// <summary>Changes models by maps of field names and values.</summary>
public static class ModelProperties
{
    static readonly Logger Logger = Logger.GetLogger(nameof(ModelProperties));

    /// <summary>Sets every named field that clients may set. Others, and values of another type, are left out.</summary>
    public static void Apply(object model, IReadOnlyDictionary<string, object?> properties)
    {
        Type type = model.GetType();
        foreach ((string name, object? value) in properties)
        {
            FieldInfo? field = type.GetField(name);
            if (field == null || !field.IsDefined(typeof(CustomizableAttribute)))
            {
                Logger.Warning($"Field \"{name}\" not found in {type}");
            }
            else if (value != null && !field.FieldType.IsInstanceOfType(value))
            {
                Logger.Warning($"Field {name} of type {field.FieldType} is not assignable from {value.GetType()}");
            }
            else
            {
                field.SetValue(model, value);
            }
        }
    }
}

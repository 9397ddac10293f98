using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Velmor.Engine;

/// <summary>
/// Plain records as JSON: one key for each public field, named like it and in the order of declaration. A text that is
/// missing is written as an empty one. Reading leaves fields without a key as they are and passes over unknown keys; a null
/// counts as no key.
/// </summary>
public static class JsonRecords
{
    static readonly JsonSerializerOptions Format = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { OnlyFields, WriteMissingTexts, PassOverNulls } },
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Format);

    /// <exception cref="JsonException">The text is no JSON, or a value has another kind than its field.</exception>
    public static T Read<T>(string json) where T : notnull =>
        JsonSerializer.Deserialize<T>(json, Format) ?? throw new JsonException($"There is no {typeof(T).Name} in '{json}'");

    static void OnlyFields(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is not System.Reflection.FieldInfo) type.Properties.RemoveAt(i);
    }

    static void WriteMissingTexts(JsonTypeInfo type)
    {
        foreach (var field in type.Properties)
            if (field.PropertyType == typeof(string) && field.Get is { } get) field.Get = record => get(record) ?? "";
    }

    static void PassOverNulls(JsonTypeInfo type)
    {
        foreach (var field in type.Properties)
        {
            if (field.PropertyType.IsValueType || field.Set is not { } set) continue;
            field.Set = (record, value) =>
            {
                if (value is not null) set(record, value);
            };
        }
    }
}

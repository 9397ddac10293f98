using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>The fields of a room or a member that a client wants to set, checked as a whole before any is set.</summary>
sealed class PropertyMap
{
    /// <summary>What a client keeps under this name is replaced as a whole and never looked into.</summary>
    const string Properties = "properties";

    const int MaxFields = 64;

    readonly Dictionary<string, object?> fields = [];

    /// <summary>Names that the model doesn't have, or doesn't let clients set, are passed over.</summary>
    public PropertyMap(Type model, Dictionary<string, object?> requested, ServerLimits limits)
    {
        if (requested.Count > MaxFields) throw Invalid();
        foreach (var (name, untyped) in requested)
        {
            if (ReflectionUtil.FindCustomizable(model, name) is not { } field) continue;
            var value = name == Properties ? ReadProperties(untyped, limits) : SmallValue.Read(untyped);
            fields[name] = value == null || field.FieldType.IsInstanceOfType(value) ? value : throw Invalid();
        }
    }

    /// <summary>How many more bytes a model that has these properties now will take.</summary>
    public long GrowthFrom(Dictionary<string, object?>? held) =>
        fields.TryGetValue(Properties, out var given) ? Footprint.Of((Dictionary<string, object?>?)given) - Footprint.Of(held) : 0;

    public void ApplyTo(object model) => ReflectionUtil.SetPropertiesUsingMap(model, fields);

    static Dictionary<string, object?>? ReadProperties(object? untyped, ServerLimits limits)
    {
        if (untyped is not RawValue raw) return null;
        if (Footprint.OfEntry(raw) > limits.MaxPropertiesSize) throw Invalid();
        var properties = raw.DecodeMap();
        return Footprint.Of(properties) <= limits.MaxPropertiesSize ? properties : throw Invalid();
    }

    static RefusalException Invalid() => new(StandardErrorCode.InvalidPropertySetting);
}

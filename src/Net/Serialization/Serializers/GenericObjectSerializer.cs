using System.Reflection;
using Velmor.Net.Logging;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>
/// Writes an object as the values of its fields: those of the most basic class first, and those that a class
/// declares itself in the order of their names.
/// </summary>
sealed class GenericObjectSerializer : IObjectSerializer
{
    static readonly Logger Logger = Logger.GetLogger(nameof(GenericObjectSerializer));

    readonly DefaultSerializationManager manager;
    readonly FieldInfo[] fields;
    readonly HashSet<FieldInfo> neverAbsent;
    readonly HashSet<FieldInfo> untrusted;

    public GenericObjectSerializer(DefaultSerializationManager manager, Type type)
    {
        this.manager = manager;
        fields = [.. FieldsOf(type)];
        var nullability = new NullabilityInfoContext();
        neverAbsent = [.. fields.Where(field => nullability.Create(field).WriteState == NullabilityState.NotNull)];
        untrusted = [.. fields.Where(field => field.IsDefined(typeof(UntrustedAttribute)))];
    }

    public int CountProperties(object value) => fields.Length;

    public void Serialize(MessagePackEncoder encoder, object value)
    {
        foreach (var field in fields) manager.Serialize(encoder, field.FieldType, field.GetValue(value));
    }

    public object Deserialize(MessagePackDecoder decoder, Type type)
    {
        decoder.ReadArrayBegin();
        var value = Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var field in fields)
        {
            var read = untrusted.Contains(field) ? ReadUntrusted(decoder, field.FieldType) : manager.Deserialize(decoder, field.FieldType);

            // Some peers leave out an empty list or map; the class has made one already.
            if (read != null || !neverAbsent.Contains(field)) field.SetValue(value, read);
        }
        return value;
    }

    object? ReadUntrusted(MessagePackDecoder decoder, Type type)
    {
        var content = decoder.ReadRaw();
        try
        {
            return manager.Deserialize(new MessagePackDecoder(content), type);
        }
        catch (Exception e)
        {
            Logger.Warning("Passed over what can't be read: " + e.Message);
            return Activator.CreateInstance(type);
        }
    }

    static IEnumerable<FieldInfo> FieldsOf(Type? type)
    {
        if (type == null) return [];
        var own = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        return FieldsOf(type.BaseType).Concat(type.GetCustomAttribute<FieldOrderAttribute>() is { } order
            ? order.Names.Select(name => own.Single(field => field.Name == name))
            : own.OrderBy(field => field.Name, StringComparer.Ordinal));
    }
}

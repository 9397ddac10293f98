using System.Reflection;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>
/// Writes an object as the values of its fields: those of the most basic class first, and those that a class
/// declares itself in the order of their names.
/// </summary>
sealed class GenericObjectSerializer : BaseObjectSerializer
{
    readonly FieldSerializer[] fields;
    readonly Type baseType;
    readonly IObjectSerializer? superclassSerializer;

    public GenericObjectSerializer(DefaultSerializationManager manager, Type type)
    {
        fields = [.. OwnFieldsOf(type).Select(field => FieldSerializer.For(field, manager))];
        baseType = type.BaseType ?? typeof(object);
        if (baseType != typeof(object) && baseType != typeof(ValueType))
            superclassSerializer = (IObjectSerializer)manager.FindSerializer(baseType);
    }

    public override int CountProperties(Type type, object value) =>
        (superclassSerializer?.CountProperties(baseType, value) ?? 0) + fields.Length;

    public override void Serialize(MessagePackEncoder encoder, Type type, object value)
    {
        superclassSerializer?.Serialize(encoder, baseType, value);
        foreach (var field in fields) field.Write(encoder, value);
    }

    public override object DeserializeObject(MessagePackDecoder decoder, Type type, object target)
    {
        superclassSerializer?.DeserializeObject(decoder, baseType, target);
        foreach (var field in fields) field.Read(decoder, target);
        return target;
    }

    static IEnumerable<FieldInfo> OwnFieldsOf(Type type)
    {
        var own = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        return type.GetCustomAttribute<FieldOrderAttribute>() is { } order
            ? order.Names.Select(name => own.Single(field => field.Name == name))
            : own.OrderBy(field => field.Name, StringComparer.Ordinal);
    }
}

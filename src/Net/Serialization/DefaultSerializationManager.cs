using System.Collections;
using System.Collections.Concurrent;
using Velmor.Net.Serialization.Serializers;

namespace Velmor.Net.Serialization;

/// <summary>
/// Writes and reads whole values. Where the declared type leaves the kind of a value open, the value comes
/// behind a header that names it; elsewhere it comes alone.
/// </summary>
public class DefaultSerializationManager
{
    readonly ConcurrentDictionary<Type, ISerializer> serializers;

    /// <summary>Makes a manager that knows the simple types; serialisers of others are chosen when they are first met.</summary>
    public DefaultSerializationManager()
    {
        serializers = new(ScalarSerializers.All) { [typeof(Type)] = new ClassSerializer() };
    }

    /// <summary>The manager that serves unless a channel is given another.</summary>
    public static DefaultSerializationManager DefaultInstance { get; } = new();

    /// <summary>Writes a value of any type, with its header.</summary>
    public void Serialize(MessagePackEncoder encoder, object? value) => Serialize(encoder, typeof(object), value);

    /// <summary>Writes a value that stands where the reader expects this declared type.</summary>
    public virtual void Serialize(MessagePackEncoder encoder, Type declaredType, object? value)
    {
        if (value == null)
        {
            encoder.WriteNull();
            return;
        }
        if (!NeedsHeader(declaredType))
        {
            FindSerializer(declaredType).Serialize(encoder, value);
            return;
        }
        var type = value is Type ? typeof(Type) : value.GetType();
        var serializer = FindSerializer(type);
        encoder.WriteObjectBegin(type, NeedsHeader(type) ? ((IObjectSerializer)serializer).CountProperties(value) : 0);
        serializer.Serialize(encoder, value);
    }

    /// <summary>Reads a value that stands where this declared type is expected. A header, if there is one, has the last word.</summary>
    public virtual object? Deserialize(MessagePackDecoder decoder, Type? declaredType = null)
    {
        decoder.EnterValue();
        object? value = null;
        var format = decoder.GetNextFormat();
        if (format == Format.Object)
        {
            var announced = decoder.ReadObjectBegin();
            if (announced == null) decoder.SkipValue();
            else value = FindSerializer(announced).Deserialize(decoder, announced);
        }
        else if (!decoder.TryReadNull())
        {
            var type = declaredType == null || declaredType == typeof(object) ? FormatHelper.GetClassFromFormat(format)! : declaredType;
            value = FindSerializer(type).Deserialize(decoder, type);
        }
        decoder.LeaveValue();
        return value;
    }

    /// <summary>The serialiser of a type.</summary>
    public ISerializer FindSerializer(Type type) => serializers.GetOrAdd(type, Choose);

    static bool NeedsHeader(Type type) => FormatHelper.GetFormatFromClass(type) is Format.Object or Format.GenericObject;

    ISerializer Choose(Type type) =>
        type.IsArray ? new ArraySerializer(this)
        : type.IsEnum ? new EnumSerializer()
        : typeof(IDictionary).IsAssignableFrom(type) ? new MapSerializer(this, type)
        : typeof(IEnumerable).IsAssignableFrom(type) ? new CollectionSerializer(this, type)
        : new GenericObjectSerializer(this, type);
}

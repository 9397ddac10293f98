using System.Collections;
using System.Collections.Concurrent;
using Velmor.Net.Logging;
using Velmor.Net.Serialization.Serializers;

namespace Velmor.Net.Serialization;

/// <summary>
/// Writes and reads whole values. Where the declared type leaves the kind of a value open, the value comes
/// behind a header that names it; elsewhere it comes alone.
/// </summary>
public class DefaultSerializationManager
{
    static readonly Logger Logger = Logger.GetLogger(nameof(DefaultSerializationManager));

    readonly ConcurrentDictionary<Type, ISerializer> serializers;

    /// <summary>Makes a manager that knows the simple types; serialisers of others are chosen when they are first met.</summary>
    public DefaultSerializationManager()
    {
        serializers = new(ScalarSerializers.All) { [typeof(Type)] = new ClassSerializer() };
    }

    /// <summary>The manager that serves unless a channel is given another.</summary>
    public static DefaultSerializationManager DefaultInstance { get; } = new();

    /// <summary>How many values one message of a channel may consist of.</summary>
    public int MaxValues { get; init; } = MessagePackDecoder.DefaultMaxValues;

    /// <summary>Lets a type travel by a serialiser of its own.</summary>
    public void Register(Type type, ISerializer serializer)
    {
        if (type.IsGenericTypeDefinition) Logger.Error("You can't register generic type without specification.");
        else serializers[type] = serializer;
    }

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
        if (declaredType != typeof(object) && !IsObject(FormatHelper.GetFormatFromClass(declaredType)))
        {
            FindSerializer(declaredType).Serialize(encoder, declaredType, value);
            return;
        }
        var type = value is Type ? typeof(Type) : value.GetType();
        var format = FormatHelper.GetFormatFromClass(type);
        var serializer = FindSerializer(type);
        encoder.WriteObjectBegin(type, format, IsObject(format) ? ((IObjectSerializer)serializer).CountProperties(type, value) : 0);
        serializer.Serialize(encoder, type, value);
    }

    /// <summary>
    /// Reads a value that stands where this declared type is expected; a header, if there is one, has the last word. A target
    /// of the right type is filled in place.
    /// </summary>
    /// <exception cref="SerializationException">The bytes are no such value, whatever is wrong with them.</exception>
    public virtual object? Deserialize(MessagePackDecoder decoder, Type? declaredType = null, object? target = null)
    {
        decoder.EnterValue();
        try
        {
            var value = ReadType(decoder, declaredType) is { } type ? FindSerializer(type).Deserialize(decoder, type, target) : null;
            decoder.LeaveValue();
            return value;
        }
        catch (Exception e) when (e is not SerializationException)
        {
            // The cause's own message may quote the sender's text, so it stays out of this one, which is logged.
            throw new SerializationException($"a {(declaredType ?? typeof(object)).Name} can't be read: {e.GetType().Name}", e);
        }
    }

    /// <summary>The serialiser of a type.</summary>
    public ISerializer FindSerializer(Type type) => serializers.GetOrAdd(type, static (type, manager) => manager.Choose(type), this);

    static bool IsObject(Format format) => format is Format.Object or Format.GenericObject;

    /// <summary>The type of the value whose body comes next. An absent value has none, and is passed over.</summary>
    static Type? ReadType(MessagePackDecoder decoder, Type? declaredType)
    {
        if (decoder.TryReadNull()) return null;
        var format = decoder.GetNextFormat();
        if (format != Format.Object)
            return declaredType == null || declaredType == typeof(object) ? FormatHelper.GetClassFromFormat(format) : declaredType;
        var announced = decoder.ReadObjectBegin();
        if (announced == null) decoder.SkipValue();
        return announced;
    }

    ISerializer Choose(Type type) =>
        type.IsArray ? (ISerializer)Activator.CreateInstance(typeof(ArraySerializer<>).MakeGenericType(type.GetElementType()!), this)!
        : type.IsEnum ? new EnumSerializer()
        : FormatHelper.GetFormatFromClass(type) == Format.Map ? new MapSerializer(this, type)
        : typeof(IEnumerable).IsAssignableFrom(type) ? new CollectionSerializer(this, type)
        : new GenericObjectSerializer(this, type);
}

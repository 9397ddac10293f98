using System.Reflection;
using System.Reflection.Emit;
using Velmor.Net.Logging;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes and reads one field of a class where it lies, without reflection and, for numbers, without boxing.</summary>
abstract class FieldSerializer
{
    /// <summary>Failing takes about as long as reading this many values.</summary>
    const int ValuesPerFailure = 128;

    static readonly Logger Logger = Logger.GetLogger(nameof(FieldSerializer));

    public static FieldSerializer For(FieldInfo field, DefaultSerializationManager manager) =>
        (FieldSerializer)Activator.CreateInstance(typeof(Typed<>).MakeGenericType(field.FieldType), field, manager)!;

    public abstract void Write(MessagePackEncoder encoder, object owner);

    public abstract void Read(MessagePackDecoder decoder, object owner);

    sealed class Typed<T>(FieldInfo field, DefaultSerializationManager manager) : FieldSerializer
    {
        readonly Locator locate = MakeLocator(field);
        readonly ScalarSerializer<T>? scalar = ScalarSerializers.All.GetValueOrDefault(typeof(T)) as ScalarSerializer<T>;
        readonly bool isNeverAbsent = field.IsDefined(typeof(NeverAbsentAttribute));
        readonly bool isUntrusted = field.IsDefined(typeof(UntrustedAttribute));

        delegate ref T Locator(object owner);

        public override void Write(MessagePackEncoder encoder, object owner)
        {
            var value = locate(owner);
            if (scalar != null && value is not null) scalar.Write(encoder, value);
            else manager.Serialize(encoder, field.FieldType, value);
        }

        public override void Read(MessagePackDecoder decoder, object owner)
        {
            if (scalar != null && decoder.IsNextBare) locate(owner) = scalar.Read(decoder);
            else if (isUntrusted && !decoder.IsEnclosed) ReadUntrusted(decoder, owner);
            else ReadAny(decoder, owner);
        }

        static Locator MakeLocator(FieldInfo field)
        {
            var owner = field.DeclaringType!;
            var method = new DynamicMethod(field.Name, typeof(T).MakeByRefType(), [typeof(object)], owner.Module, skipVisibility: true);
            var code = method.GetILGenerator();
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(owner.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, owner);
            code.Emit(OpCodes.Ldflda, field);
            code.Emit(OpCodes.Ret);
            return method.CreateDelegate<Locator>();
        }

        void ReadAny(MessagePackDecoder decoder, object owner)
        {
            ref var held = ref locate(owner);
            switch (manager.Deserialize(decoder, field.FieldType, held))
            {
                case T value:
                    held = value;
                    break;
                case null when !isNeverAbsent:
                    held = default!;
                    break;
                case null:
                    if (held is null) throw new SerializationException($"{field.Name} is absent");
                    break;
                case IConvertible number when typeof(T).IsValueType:
                    // Announced as a narrower number, or as the number of an enumeration: the runtime converts what fits.
                    field.SetValue(owner, number);
                    break;
                case var other:
                    throw new SerializationException($"{field.Name} can't hold a {other.GetType().Name}");
            }
        }

        void ReadUntrusted(MessagePackDecoder decoder, object owner)
        {
            using var enclosure = decoder.EncloseValue();
            try
            {
                ReadAny(decoder, owner);
            }
            catch (SerializationException e)
            {
                decoder.CountValues(ValuesPerFailure);
                Logger.Warning("Passed over what can't be read: " + e.Message);
                locate(owner) = Activator.CreateInstance<T>();
            }
        }
    }
}

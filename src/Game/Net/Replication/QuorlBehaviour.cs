using System.Reflection;
using Velmor.Engine;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

/// <summary>
/// A part of a shared object. Its fields marked with <see cref="QuorlSyncFieldAttribute"/> follow the owner's by themselves;
/// it can write and read further properties, and call its copies.
/// </summary>
public abstract partial class QuorlBehaviour : Component
{
    const BindingFlags AllFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Logger Logger = Logger.GetLogger(nameof(QuorlBehaviour));

    /// <summary>True asks for its properties in every fixed step, not only at the replicator's rate.</summary>
    [Setting] public bool customSync;

    SyncFieldCache[]? syncFields;

    public QuorlReplicator? quorlReplicator => field ??= Get<QuorlReplicator>();

    /// <summary>Whether the object is this client's; one that nobody shares is.</summary>
    public bool isLocal => quorlReplicator?.isLocal ?? true;

    public bool isSync => quorlReplicator is { isSync: true };

    /// <summary>The owner writes what the copies should know. Only what has changed is sent.</summary>
    public virtual void OnQuorlSerialize(QuorlSerializationProperties properties)
    {
        foreach (var cache in CacheSyncFields()) properties.Set(cache.Key, cache.field.GetValue(this));
    }

    /// <summary>A copy reads all properties when it is made, and afterwards those that have changed.</summary>
    public virtual void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        foreach (var cache in CacheSyncFields())
            if (properties.Get(cache.Key, out object? value)) SetFieldValue(cache.field, value);
    }

    protected void SetFieldValue(FieldInfo field, object? value)
    {
        if (TypeConverter.ConvertType(field.FieldType, value, out var converted)) field.SetValue(this, converted);
        else Logger.Warning($"Can't set value for SyncField: {value!.GetType()} to {field.Name}({field.FieldType})");
    }

    SyncFieldCache[] CacheSyncFields() => syncFields ??=
    [
        .. from field in GetType().GetFields(AllFields)
           let mark = field.GetCustomAttribute<QuorlSyncFieldAttribute>()
           where mark is not null
           select new SyncFieldCache(field, mark.FieldCode),
    ];

    readonly record struct SyncFieldCache(FieldInfo field, int code)
    {
        internal int Key => code != 0 ? code : QuorlSerializationProperties.KeyOf(this.field.Name);
    }
}

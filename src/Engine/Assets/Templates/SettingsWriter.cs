using System.Collections;

namespace Velmor.Engine;

/// <summary>
/// Writes the settings of components, data assets and the records in them; those that stand at their default are left out.
/// </summary>
/// <param name="references">Writes where a setting points that refers to an object, a component or an asset.</param>
sealed class SettingsWriter(AssetWriter writer, Action<AssetWriter, EngineObject?> references)
{
    readonly Dictionary<Type, object> defaults = [];

    internal void Write(object target)
    {
        var type = target.GetType();
        if (!defaults.TryGetValue(type, out var untouched))
        {
            // Told at once, not only when somebody gives the setting a value.
            if (Settings.Of(type).FirstOrDefault(m => !SettingKinds.CanBePacked(m.Type)) is { } odd)
                throw new NotSupportedException($"the setting {odd.Name} of {type.Name} has a type that can't be packed: {odd.Type}");
            defaults[type] = untouched = MakeUntouched(target);
        }
        var changed = Settings.Of(type).Where(m => !Same(m.Read(target), m.Read(untouched))).ToList();
        writer.Write(changed.Count);
        foreach (var member in changed)
        {
            writer.Write(member.Name);
            WriteValue(member.Type, member.Read(target));
        }
    }

    void WriteValue(Type type, object? value)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            writer.Write(value is not null);
            if (value is not null) WriteValue(inner, value);
        }
        else if (PlainValues.Of(type) is { } plain) plain.Write(writer, value!);
        else if (type.IsEnum) writer.WriteValue(Convert.ToInt64(value));
        else if (type == typeof(string)) writer.Write((string?)value ?? "");
        else if (SettingKinds.IsReference(type)) references(writer, value is Transform t ? t.Owner : (EngineObject?)value);
        else if (SettingKinds.ElementOf(type) is { } element)
        {
            var items = (IList?)value;
            writer.Write(items?.Count ?? 0);
            foreach (var item in items ?? Array.Empty<object>()) WriteValue(element, item);
        }
        else
        {
            writer.Write(value is not null);
            if (value is not null) Write(value);
        }
    }

    /// <summary>Settings of components may look at the object that carries them, so that one needs an object too.</summary>
    static object MakeUntouched(object target) =>
        target is Component component ? component.World.AddTemplate("").Add(target.GetType()) : Activator.CreateInstance(target.GetType())!;

    static bool Same(object? a, object? b) => a is IList { Count: 0 } && b is IList { Count: 0 } || Equals(a, b);
}

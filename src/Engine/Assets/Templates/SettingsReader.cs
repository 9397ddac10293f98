/*
 * Reads a count and then pairs of name and value, and sets each named setting on an object that
 * already exists. ReadValue picks the format by the declared type, in the same order of cases as
 * SettingsWriter, and calls Read again for nested records.
 */
using System.Collections;

namespace Velmor.Engine;

/// <summary>Fills settings from what <see cref="SettingsWriter"/> wrote.</summary>
/// <param name="references">Reads what a setting points at.</param>
sealed class SettingsReader(AssetReader reader, Func<AssetReader, EngineObject?> references)
{
    internal void Read(object target)
    {
        var members = Settings.Of(target.GetType());
        for (var left = reader.ReadCount(5); left > 0; left--)
        {
            var name = reader.ReadText();
            var member = members.FirstOrDefault(m => m.Name == name)
                ?? throw new InvalidDataException($"{target.GetType().Name} has no setting {name}");
            // Settings that aren't named keep what the constructor gave them, as the writer leaves
            // out defaults.
            member.Write(target, ReadValue(member.Type));
        }
    }

    object? ReadValue(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner) return reader.ReadBool() ? ReadValue(inner) : null;
        if (PlainValues.Of(type) is { } plain) return plain.Read(reader);
        // Enumerations are packed as long, whatever their underlying type.
        if (type.IsEnum) return Enum.ToObject(type, reader.ReadValue<long>());
        if (type == typeof(string)) return reader.ReadText();
        if (SettingKinds.IsReference(type)) return SettingKinds.As(type, references(reader));
        if (SettingKinds.ElementOf(type) is { } element)
        {
            // A null list was written with count 0, so it comes back empty, not null.
            var count = reader.ReadCount(1);
            var items = Array.CreateInstance(element, count);
            for (var i = 0; i < count; i++) items.SetValue(ReadValue(element), i);
            return SettingKinds.ToList(type, items);
        }
        if (!reader.ReadBool()) return null;
        var record = Activator.CreateInstance(type)!;
        Read(record);
        return record;
    }
}

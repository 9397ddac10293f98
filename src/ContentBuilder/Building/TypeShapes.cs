using System.Collections;
using System.Text;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// Describes what packages rely on of a class: how it is written, the names and types of its settings, the numbers behind their
/// enumerations, and their defaults, since a setting that stands at its default is left out.
/// </summary>
static class TypeShapes
{
    internal static string Of(Type type)
    {
        var text = new StringBuilder();
        if (type.GetMethod("Write", [typeof(AssetWriter)]) is { } write) text.Append(CodeFingerprints.OfBody(write));
        Describe(type, text, []);
        return text.ToString();
    }

    internal static string OfEnumeration(Type type) => string.Join(',', Enum.GetNames(type).Select(n => $"{n}={Enum.Parse(type, n):D}"));

    static void Describe(Type type, StringBuilder text, HashSet<Type> seen)
    {
        if (!seen.Add(type) || Settings.Of(type).Count == 0) return;
        using var world = new World(new FrameTime());
        var untouched = typeof(Component).IsAssignableFrom(type) ? world.AddTemplate("").Add(type) : Activator.CreateInstance(type)!;
        foreach (var setting in Settings.Of(type))
        {
            text.Append($"\n{setting.Type} {setting.Name} {RequiredSettings.IsRequired(setting)} {Tell(setting.Read(untouched))}");
            var item = SettingKinds.ElementOf(setting.Type) ?? setting.Type;
            item = Nullable.GetUnderlyingType(item) ?? item;
            if (item.IsEnum) text.Append(OfEnumeration(item));
            else if (SettingKinds.IsRecord(item)) Describe(item, text, seen);
        }
    }

    static string? Tell(object? value) => value switch
    {
        IList list => string.Join(',', list.Cast<object?>().Select(Tell)),
        ValueType or string => value.ToString(),
        _ => value?.GetType().Name,
    };
}

using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>A setting whose type doesn't allow null has to be filled by the template, unless its class gives it a value.</summary>
static class RequiredSettings
{
    static readonly ConcurrentDictionary<MemberInfo, bool> Known = new();

    internal static bool IsRequired(SettingMember setting) => !setting.Type.IsValueType && Known.GetOrAdd(setting.Declaration, static m =>
    {
        var context = new NullabilityInfoContext();
        var info = m is FieldInfo field ? context.Create(field) : context.Create((PropertyInfo)m);
        return info.ReadState == NullabilityState.NotNull;
    });

    /// <summary>Checks a component, a data asset or a record, with the records in it.</summary>
    internal static void Check(object target, SourceLine line)
    {
        var settings = Settings.Of(target.GetType());
        var unset = settings.Where(s => IsRequired(s) && s.Read(target) is null).Select(s => s.Name).ToList();
        if (unset.Count > 0)
            throw line.Error($"{target.GetType().Name} needs {string.Join(", ", unset)} (a setting that may stay empty has a type with ?)");
        foreach (var value in settings.Select(s => s.Read(target)))
            foreach (var item in value as IList ?? new[] { value })
                if (item is not null && SettingKinds.IsRecord(item.GetType())) Check(item, line);
    }
}

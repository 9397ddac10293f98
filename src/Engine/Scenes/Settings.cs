/*
 * Lists by reflection the members that carry the setting attribute, with delegates to read and
 * write them. Each type is inspected on first request and its list cached, which keeps repeated
 * copying cheap. A type without such members gets an empty list, which the copier takes as a sign
 * to pass the value on as it is.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Velmor.Engine;

/// <summary>One member that carries <see cref="SettingAttribute"/>.</summary>
public sealed record SettingMember(
    string Name, Type Type, Func<object, object?> Read, Action<object, object?> Write, MemberInfo Declaration);

/// <summary>The settings of a component type or data record, those of its base types first.</summary>
public static class Settings
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, IReadOnlyList<SettingMember>> ByType = new();

    public static IReadOnlyList<SettingMember> Of(Type type) => ByType.GetOrAdd(type, Inspect);

    static IReadOnlyList<SettingMember> Inspect(Type type)
    {
        var members = new List<SettingMember>();
        // Own sees only members the type itself declares, so base types are asked separately; this
        // also reaches their private fields, which reflection on the derived type would leave out.
        if (type.BaseType is { } parent && parent != typeof(object)) members.AddRange(Of(parent));
        foreach (var member in type.GetMembers(Own))
        {
            if (!member.IsDefined(typeof(SettingAttribute))) continue;
            if (member is FieldInfo field) members.Add(new(field.Name, field.FieldType, field.GetValue, field.SetValue, field));
            if (member is PropertyInfo property)
                members.Add(new(property.Name, property.PropertyType, property.GetValue, property.SetValue, property));
        }
        return members;
    }
}

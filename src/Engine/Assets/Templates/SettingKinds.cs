using System.Collections;

namespace Velmor.Engine;

/// <summary>What kinds of values a setting can hold, besides numbers, texts, enumerations and vectors.</summary>
public static class SettingKinds
{
    /// <summary>True for objects, placements, components (also by an interface of theirs) and assets.</summary>
    public static bool IsReference(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type) || type == typeof(Transform)
        || type.IsInterface && !typeof(IEnumerable).IsAssignableFrom(type);

    /// <summary>The type of the items of an array or list; null for anything else.</summary>
    public static Type? ElementOf(Type type)
    {
        if (type.IsSZArray) return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0] : null;
    }

    /// <summary>True for a class or structure that has settings of its own.</summary>
    public static bool IsRecord(Type type) => !IsReference(type) && Settings.Of(type).Count > 0;

    internal static bool CanBePacked(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return PlainValues.Of(type) is not null || type.IsEnum || type == typeof(string) || IsReference(type)
            || (ElementOf(type) is { } element ? CanBePacked(element) : IsRecord(type));
    }

    /// <summary>The items as the array or list that the setting wants.</summary>
    public static object ToList(Type type, Array items) => type.IsSZArray ? items : Activator.CreateInstance(type, items)!;

    /// <summary>
    /// What a setting of this type gets when it points at an object: the object, its placement, or its component of that
    /// type; null when it has none.
    /// </summary>
    public static object? As(Type type, EngineObject? target)
    {
        if (target is Template template && !type.IsAssignableFrom(typeof(Template))) target = template.Root;
        if (target is null || type.IsInstanceOfType(target)) return target;
        if (target is not SceneObject o) return null;
        return type == typeof(Transform) ? o.Transform : o.Components.FirstOrDefault(type.IsInstanceOfType);
    }
}

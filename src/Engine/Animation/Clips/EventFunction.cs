/*
 * Turns the function name of a clip event into a delegate that calls the matching method of a
 * component. Of answers from a shared cache; on a miss Find searches the class and its bases by
 * reflection, and Maker chooses the wrapper that fits the method's parameters. A failed search is
 * stored as null, so it isn't repeated either.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Velmor.Engine;

/// <summary>The method of a component class that answers a clip event, found once by its name.</summary>
static class EventFunction
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<(Type, string), Action<Component, AnimationEvent>?> Known = new();

    /// <summary>Null when the class has no such method.</summary>
    internal static Action<Component, AnimationEvent>? Of(Type type, string name) =>
        Known.TryGetValue((type, name), out var call) ? call : Known[(type, name)] = Find(type, name);

    static Action<Component, AnimationEvent>? Find(Type type, string name)
    {
        // Starts at the most derived class, so its method wins over one of the same name further
        // down. Going class by class also finds private methods of base classes. An overload that
        // Maker refuses doesn't end the search.
        for (var t = type; t != typeof(Component) && t is not null; t = t.BaseType)
            foreach (var method in t.GetMethods(Own))
                if (method.Name == name && Maker(method) is { } maker)
                    return (Action<Component, AnimationEvent>)maker.MakeGenericMethod(t).Invoke(null, [method])!;
        return null;
    }

    static MethodInfo? Maker(MethodInfo method)
    {
        var maker = method.GetParameters() switch
        {
            [] => nameof(Plain),
            [{ ParameterType: var p }] when p == typeof(int) => nameof(WithNumber),
            [{ ParameterType: var p }] when p == typeof(string) => nameof(WithText),
            [{ ParameterType: var p }] when p == typeof(AnimationEvent) => nameof(WithEvent),
            _ => null,
        };
        return maker is null ? null : typeof(EventFunction).GetMethod(maker, BindingFlags.Static | BindingFlags.NonPublic);
    }

    static Action<Component, AnimationEvent> Plain<T>(MethodInfo method) where T : Component
    {
        // The delegate is bound to no instance but takes it as its first argument, so one serves
        // all components of the class. The cast holds because T is the class itself or one of its
        // bases.
        var call = method.CreateDelegate<Action<T>>();
        return (c, _) => call((T)c);
    }

    static Action<Component, AnimationEvent> WithNumber<T>(MethodInfo method) where T : Component
    {
        var call = method.CreateDelegate<Action<T, int>>();
        return (c, e) => call((T)c, e.Number);
    }

    static Action<Component, AnimationEvent> WithText<T>(MethodInfo method) where T : Component
    {
        var call = method.CreateDelegate<Action<T, string>>();
        return (c, e) => call((T)c, e.Text);
    }

    static Action<Component, AnimationEvent> WithEvent<T>(MethodInfo method) where T : Component
    {
        var call = method.CreateDelegate<Action<T, AnimationEvent>>();
        return (c, e) => call((T)c, e);
    }
}

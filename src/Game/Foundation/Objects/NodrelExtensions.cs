using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Short ways to do things with scene objects.</summary>
public static class NodrelExtensions
{
    /// <summary>The names from the topmost object down to this one, with slashes between them.</summary>
    public static string GetFullName(this SceneObject go) => go.Parent is { } parent ? $"{parent.GetFullName()}/{go.Name}" : go.Name;

    /// <summary>This object and all that is switched on below it, parents before their children.</summary>
    public static IEnumerable<Transform> ActiveNodes(this SceneObject top) =>
        top.Children.Where(child => child.Active).SelectMany(ActiveNodes).Prepend(top.Transform);

    /// <summary>Calls back when the object is being destroyed; the same callback is kept once.</summary>
    public static OnDestroyHandler AddOnDestroyCallback(this SceneObject obj, Action<SceneObject> callback)
    {
        var handler = obj.GetOrAdd<OnDestroyHandler>();
        handler.AddOnDestroyCallback(callback);
        return handler;
    }

    public static T AddComponentIfNecessary<T>(this SceneObject go) where T : Component, new() => go.GetOrAdd<T>();

    /// <summary>Puts the object, and on demand all below it, on a layer.</summary>
    public static void SetLayer(this SceneObject? nodrel, int layerNo, bool needSetChildrens)
    {
        if (!nodrel.Exists()) return;
        nodrel.Layer = layerNo;
        if (!needSetChildrens) return;
        foreach (var child in nodrel.Children) child.SetLayer(layerNo, needSetChildrens: true);
    }
}

using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Brings screens out of their bundles. An address is "bundle:template", as in templates.</summary>
public static class Screens
{
    /// <summary>Loads a template and copies it below a parent, or into the active scene. A routine can wait for it.</summary>
    /// <param name="done">Gets the copy; null when the template is missing, which is logged, or when its place has gone meanwhile.</param>
    public static IEnumerator Load(string address, SceneObject? parent, Action<SceneObject?> done)
    {
        var world = Current.World;
        var scene = world.ActiveScene;
        var colon = address.LastIndexOf(':');
        var load = AssetBundleManager.LoadAssetAsync(address[..Math.Max(colon, 0)], address[(colon + 1)..], typeof(Template));
        yield return load;

        var hasPlace = parent is null ? scene.IsLoaded : parent.Exists();
        var template = hasPlace ? load.GetAsset<Template>() : null;
        if (hasPlace && template is null) world.Log.Error($"There is no template {address}. {load.Error?.Message}");
        var copy = template is null ? null : world.Copy(template.Root, parent);
        copy?.Name = template!.Name;
        done(copy);
    }

    /// <summary>Opens a screen. Asked for again while it is loading or open, it is not opened twice.</summary>
    /// <param name="prepare">Gives the screen what it is to show, before its <c>OnOpening</c>.</param>
    /// <param name="closed">Runs once in any case: when the screen has gone, and also when it never came.</param>
    public static void Open<T>(string address, Action<T>? prepare = null, Action? closed = null) where T : MenuScreen
    {
        var waiting = Run.Current.Get<Waiting>();
        var isFirst = waiting.TryAdd(address, new Signal());
        if (closed is not null) waiting[address].Add(closed);
        if (isFirst) Current.World.Routines.Start(Load(address, null, Show));

        void Show(SceneObject? copy)
        {
            if (copy?.Get<T>() is { IsRunning: true } screen)
            {
                screen.Closed.Add(End);
                prepare?.Invoke(screen);
                return;
            }
            if (copy is not null) Current.Log.Error($"{address} has no working {typeof(T).Name} on its topmost object");
            copy?.Destroy();
            End();
        }

        void End()
        {
            if (waiting.Remove(address, out var listeners)) listeners.Raise();
        }
    }

    /// <summary>Who waits for the end of each screen that is loading or open.</summary>
    sealed class Waiting : Dictionary<string, Signal>;
}

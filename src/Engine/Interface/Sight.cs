namespace Velmor.Engine;

/// <summary>What the player can see of the interface, for whoever checks or plays it from outside.</summary>
public static class Sight
{
    const string CopyMark = "(Clone)";

    /// <summary>True when the object is active on a running canvas, and neither faded nor scaled away.</summary>
    public static bool IsVisible(SceneObject o) =>
        o.IsActive
        && o.GetInParents<Canvas>() is { IsRunning: true, IsHidden: false }
        && o.Transform.WorldScale is { X: not 0, Y: not 0 }
        && CanvasGroup.All(o, static group => group.Alpha > 0);

    /// <summary>The name as its template has it.</summary>
    public static string NameOf(SceneObject o) => o.Name.Replace(CopyMark, "");

    /// <summary>The names from the topmost object down, with slashes between them.</summary>
    public static string PathOf(SceneObject o) => o.Parent is { } parent ? $"{PathOf(parent)}/{NameOf(o)}" : NameOf(o);
}

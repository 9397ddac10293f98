using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The controls that the back key may press, by priority. The highest that can be pressed is the target.</summary>
sealed class BackTargets
{
    readonly SortedList<int, SceneObject> targets = [];
    SceneObject? target;
    bool isDirty;

    internal void Add(SceneObject button, int priority)
    {
        targets[priority] = button;
        isDirty = true;
    }

    internal void Remove(SceneObject button)
    {
        var at = targets.IndexOfValue(button);
        if (at < 0) return;
        targets.RemoveAt(at);
        isDirty = true;
        Find();
    }

    /// <summary>The target. Entries above it that can't be pressed are dropped for good.</summary>
    internal SceneObject? Find()
    {
        if (!isDirty) return target.OrNull();
        isDirty = false;
        while (targets.Count > 0 && !StandardInputModule.IsInteractable(targets.Values[^1])) targets.RemoveAt(targets.Count - 1);
        return target = targets.Count > 0 ? targets.Values[^1] : null;
    }
}

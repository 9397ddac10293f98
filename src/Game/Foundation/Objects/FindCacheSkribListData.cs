using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>The living components of one class, which add and remove themselves, with look-ups by object and name.</summary>
public sealed class FindCacheSkribListData<T> where T : Component
{
    readonly List<T> findList = [];

    /// <summary>In the order of adding.</summary>
    public List<T> ThisList { get; } = [];

    /// <summary>The component on an object.</summary>
    public T? Find(SceneObject o) => ThisList.Find(c => c.Owner == o);

    /// <summary>The first component on an object of this name.</summary>
    public T? FindName(string name) => ThisList.Find(c => c.Owner.Name == name);

    /// <summary>
    /// The components on objects of this name, or whose names contain it. Unless a new list is asked for, the next call
    /// overwrites the answer.
    /// </summary>
    public List<T> FindList(string name, bool isContains = false, bool isNewList = false)
    {
        var found = isNewList ? [] : findList;
        found.Clear();
        foreach (var component in ThisList)
        {
            var own = component.Owner.Name;
            if (isContains ? own.Contains(name, StringComparison.Ordinal) : own == name) found.Add(component);
        }
        return found;
    }

    /// <summary>The one that was added last.</summary>
    public T? GetThisLastObject() => ThisList.Count > 0 ? ThisList[^1] : null;
}

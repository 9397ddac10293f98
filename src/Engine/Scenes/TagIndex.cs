namespace Velmor.Engine;

/// <summary>Objects by tag, in the order in which they got it.</summary>
sealed class TagIndex
{
    readonly Dictionary<string, List<SceneObject>> byTag = [];

    internal void Move(SceneObject o, string from, string to)
    {
        if (from.Length > 0) byTag[from].Remove(o);
        if (to.Length == 0) return;
        if (!byTag.TryGetValue(to, out var list)) byTag[to] = list = [];
        list.Add(o);
    }

    internal IReadOnlyList<SceneObject> With(string tag) => byTag.TryGetValue(tag, out var list) ? list : (IReadOnlyList<SceneObject>)[];
}

using System.IO.Enumeration;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// Finds the objects that a template's references name. "." is the object itself, ".." its parent. Other paths are looked for
/// below the object, then below its parents in turn; "*" in a name stands for anything.
/// </summary>
static class ObjectPaths
{
    internal static SceneObject One(string path, SceneObject from, IEnumerable<SceneObject> roots, SourceLine line) =>
        All(path, from, roots, line) is var found && found.Count == 1
            ? found[0]
            : throw line.Error($"{found.Count} objects near {from.Name} are called {path}");

    internal static List<SceneObject> All(string path, SceneObject from, IEnumerable<SceneObject> roots, SourceLine line)
    {
        if (path == ".") return [from];
        if (path == "..") return [from.Parent ?? throw line.Error($"{from.Name} has no parent")];
        for (var above = from; above is not null; above = above.Parent)
            if (Follow(above.Children, path).ToList() is [_, ..] found) return found;
        return Follow(roots, path).ToList() is [_, ..] top ? top : throw line.Error($"there is no object {path} near {from.Name}");
    }

    static IEnumerable<SceneObject> Follow(IEnumerable<SceneObject> from, string path)
    {
        var names = path.Split('/', 2);
        var matches = from.Where(o => FileSystemName.MatchesSimpleExpression(names[0], o.Name, ignoreCase: false));
        return names.Length == 1 ? matches : matches.SelectMany(o => Follow(o.Children, names[1]));
    }
}

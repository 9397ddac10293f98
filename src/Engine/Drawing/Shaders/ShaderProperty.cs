using System.Collections.Concurrent;

namespace Velmor.Engine;

/// <summary>Short numbers for the names of shader properties, the same in every run.</summary>
public static class ShaderProperty
{
    static readonly ConcurrentDictionary<string, int> Ids = new();
    static readonly ConcurrentDictionary<int, string> Names = new();

    /// <summary>"_MainTex": the picture on a surface, the sprite of an interface picture, the source of a copy.</summary>
    public static readonly int MainTexture = Id("_MainTex");

    public static int Id(string name) => Ids.GetOrAdd(name, static n =>
    {
        var id = Ids.Count + 1;
        while (!Names.TryAdd(id, n)) id++;
        return id;
    });

    public static string Name(int id) => Names[id];
}

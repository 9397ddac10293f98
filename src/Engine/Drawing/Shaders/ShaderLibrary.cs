using System.Reflection;

namespace Velmor.Engine;

/// <summary>
/// The shaders that materials find by name. They lie in assemblies as files that end with ".shader"; what they include
/// ends with ".glsl" or ".inputs".
/// </summary>
public sealed class ShaderLibrary
{
    readonly Dictionary<string, Shader> shaders = [];
    readonly Dictionary<string, string> shared = [];
    readonly HashSet<string> missed = [];
    readonly Log log;

    public ShaderLibrary(Log log)
    {
        this.log = log;
        Add(typeof(ShaderLibrary).Assembly);
    }

    public IReadOnlyCollection<Shader> All => shaders.Values;

    /// <summary>Adds the shaders of an assembly. They may include what earlier assemblies brought.</summary>
    public void Add(Assembly assembly)
    {
        var files = assembly.GetManifestResourceNames();
        foreach (var file in files.Where(f => Path.GetExtension(f) is ".glsl" or ".inputs")) shared[file] = ReadText(assembly, file);
        foreach (var file in files.Where(f => f.EndsWith(".shader", StringComparison.Ordinal))) Add(file, ReadText(assembly, file));
    }

    /// <summary>Adds a shader from the text of a shader file.</summary>
    public void Add(string file, string text)
    {
        var shader = ShaderFile.Read(file, text, shared.GetValueOrDefault);
        shaders[shader.Name] = shader;
    }

    public Shader? Find(string name) => shaders.GetValueOrDefault(name);

    /// <summary>The shader that a material names, or the glaring one that shows that it is missing.</summary>
    internal Shader Of(Material material)
    {
        if (Find(material.Shader) is { } shader) return shader;
        if (missed.Add(material.Shader))
            log.Error($"There is no shader '{material.Shader}', which the material '{material.Name}' asks for");
        return shaders["Missing"];
    }

    static string ReadText(Assembly assembly, string file)
    {
        using var reader = new StreamReader(assembly.GetManifestResourceStream(file)!);
        return reader.ReadToEnd();
    }
}

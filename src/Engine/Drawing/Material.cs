using System.Numerics;

namespace Velmor.Engine;

/// <summary>How a surface looks: a shader, found by its name, and the values of the shader's properties.</summary>
public sealed class Material(string shader) : Asset, IPacked<Material>
{
    readonly Dictionary<int, Vector4> values = [];
    readonly Dictionary<int, Matrix4x4> matrices = [];
    readonly Dictionary<int, Texture?> textures = [];
    readonly HashSet<string> keywords = [];

    /// <summary>The shader's name; it may be changed at any time, and the properties stay.</summary>
    public string Shader { get; set; } = shader;

    /// <summary>Lower is drawn earlier: 2000 solid, 2450 cut out, 3000 transparent; -1 leaves it to the shader.</summary>
    public int RenderQueue { get; set; } = -1;

    public IReadOnlyCollection<string> Keywords => keywords;

    /// <summary>Floats stand in X, colours in all four.</summary>
    public IReadOnlyDictionary<int, Vector4> Values => values;

    public IReadOnlyDictionary<int, Matrix4x4> Matrices => matrices;

    public IReadOnlyDictionary<int, Texture?> Textures => textures;

    public void SetFloat(int property, float value) => values[property] = new(value, 0, 0, 0);

    public float GetFloat(int property) => values.GetValueOrDefault(property).X;

    public void SetVector(int property, Vector4 value) => values[property] = value;

    public Vector4 GetVector(int property) => values.GetValueOrDefault(property);

    public void SetColor(int property, Color value) => values[property] = value;

    public Color GetColor(int property) => values.GetValueOrDefault(property) is var v ? new(v.X, v.Y, v.Z, v.W) : default;

    public void SetMatrix(int property, Matrix4x4 value) => matrices[property] = value;

    public void SetTexture(int property, Texture? value) => textures[property] = value;

    public Texture? GetTexture(int property) => textures.GetValueOrDefault(property).OrNull();

    public bool Has(int property) => values.ContainsKey(property) || textures.ContainsKey(property) || matrices.ContainsKey(property);

    public void SetKeyword(string keyword, bool on)
    {
        if (on) keywords.Add(keyword);
        else keywords.Remove(keyword);
    }

    /// <summary>A material of its own with the same shader and values.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, RenderQueue = RenderQueue };
        foreach (var (id, value) in values) copy.values[id] = value;
        foreach (var (id, value) in matrices) copy.matrices[id] = value;
        foreach (var (id, value) in textures) copy.textures[id] = value;
        copy.keywords.UnionWith(keywords);
        return copy;
    }

    public static Material Read(AssetReader reader)
    {
        var material = new Material(reader.ReadText()) { RenderQueue = reader.ReadInt() };
        for (var left = reader.ReadCount(4); left > 0; left--) material.keywords.Add(reader.ReadText());
        for (var left = reader.ReadCount(4); left > 0; left--) material.values[ReadId(reader)] = reader.ReadValue<Vector4>();
        for (var left = reader.ReadCount(4); left > 0; left--) material.matrices[ReadId(reader)] = reader.ReadValue<Matrix4x4>();
        for (var left = reader.ReadCount(4); left > 0; left--) material.textures[ReadId(reader)] = reader.ReadReference<Texture>();
        return material;
    }

    public void Write(AssetWriter writer)
    {
        writer.Write(Shader);
        writer.Write(RenderQueue);
        writer.Write(keywords.Count);
        foreach (var keyword in keywords) writer.Write(keyword);
        WriteAll(writer, values, writer.WriteValue);
        WriteAll(writer, matrices, writer.WriteValue);
        WriteAll(writer, textures, writer.WriteReference);
    }

    // Property numbers differ from run to run, so packages hold the names.
    static int ReadId(AssetReader reader) => ShaderProperty.Id(reader.ReadText());

    static void WriteAll<T>(AssetWriter writer, Dictionary<int, T> properties, Action<T> write)
    {
        writer.Write(properties.Count);
        foreach (var (id, value) in properties)
        {
            writer.Write(ShaderProperty.Name(id));
            write(value);
        }
    }
}

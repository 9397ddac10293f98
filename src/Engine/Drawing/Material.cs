using System.Numerics;

namespace Velmor.Engine;

/// <summary>How a surface looks: a shader, found by its name, and the values of the shader's properties.</summary>
public sealed class Material(string shader) : Asset, IPacked<Material>
{
    static readonly int MainTextureOffset = ShaderProperty.Id("_MainTexOffset");

    readonly HashSet<string> keywords = [];

    /// <summary>The shader's name; it may be changed at any time, and the properties stay.</summary>
    public string Shader { get; set; } = shader;

    /// <summary>Lower is drawn earlier: 2000 solid, 2450 cut out, 3000 transparent; -1 leaves it to the shader.</summary>
    public int RenderQueue { get; set; } = -1;

    public IReadOnlyCollection<string> Keywords => keywords;

    /// <summary>Moves "_MainTex" over the surface, in parts of the texture's size.</summary>
    public Vector2 TextureOffset
    {
        get => GetVector(MainTextureOffset) is var v ? new(v.X, v.Y) : default;
        set => SetVector(MainTextureOffset, new(value, 0, 0));
    }

    /// <summary>Everything that has been set here.</summary>
    public PropertyBlock Properties { get; } = new();

    public void SetFloat(int property, float value) => Properties.SetFloat(property, value);

    public float GetFloat(int property) => GetVector(property).X;

    public void SetVector(int property, Vector4 value) => Properties.SetVector(property, value);

    public Vector4 GetVector(int property) => Properties.Values.GetValueOrDefault(property);

    public void SetColor(int property, Color value) => Properties.SetColor(property, value);

    public Color GetColor(int property) => GetVector(property) is var v ? new(v.X, v.Y, v.Z, v.W) : default;

    public void SetMatrix(int property, Matrix4x4 value) => Properties.SetMatrix(property, value);

    public void SetTexture(int property, Texture? value) => Properties.SetTexture(property, value);

    public Texture? GetTexture(int property) => Properties.Textures.GetValueOrDefault(property).OrNull();

    /// <summary>Whether a value has been set here.</summary>
    public bool Has(int property) => Properties.Has(property);

    public void SetKeyword(string keyword, bool on)
    {
        if (on) keywords.Add(keyword);
        else keywords.Remove(keyword);
    }

    /// <summary>A material of its own with the same shader and values.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, RenderQueue = RenderQueue };
        copy.Properties.CopyFrom(Properties);
        copy.keywords.UnionWith(keywords);
        return copy;
    }

    public static Material Read(AssetReader reader)
    {
        var material = new Material(reader.ReadText()) { RenderQueue = reader.ReadInt() };
        for (var left = reader.ReadCount(4); left > 0; left--) material.keywords.Add(reader.ReadText());
        for (var left = reader.ReadCount(4); left > 0; left--) material.SetVector(ReadId(reader), reader.ReadValue<Vector4>());
        for (var left = reader.ReadCount(4); left > 0; left--) material.SetMatrix(ReadId(reader), reader.ReadValue<Matrix4x4>());
        for (var left = reader.ReadCount(4); left > 0; left--) material.SetTexture(ReadId(reader), reader.ReadReference<Texture>());
        return material;
    }

    public void Write(AssetWriter writer)
    {
        writer.Write(Shader);
        writer.Write(RenderQueue);
        writer.Write(keywords.Count);
        foreach (var keyword in keywords) writer.Write(keyword);
        WriteAll(writer, Properties.Values, writer.WriteValue);
        WriteAll(writer, Properties.Matrices, writer.WriteValue);
        WriteAll(writer, Properties.Textures, writer.WriteReference);
    }

    // Property numbers differ from run to run, so packages hold the names.
    static int ReadId(AssetReader reader) => ShaderProperty.Id(reader.ReadText());

    static void WriteAll<T>(AssetWriter writer, IReadOnlyDictionary<int, T> properties, Action<T> write)
    {
        writer.Write(properties.Count);
        foreach (var (id, value) in properties)
        {
            writer.Write(ShaderProperty.Name(id));
            write(value);
        }
    }
}

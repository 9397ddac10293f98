using System.Numerics;

namespace Velmor.Engine;

/// <summary>Values for shader properties. On a renderer they come before those of its materials.</summary>
public sealed class PropertyBlock
{
    readonly Dictionary<int, Vector4> values = [];
    readonly Dictionary<int, Matrix4x4> matrices = [];
    readonly Dictionary<int, Texture?> textures = [];

    /// <summary>Grows with every change, so that whoever keeps a copy knows when to renew it.</summary>
    public int Version { get; private set; }

    /// <summary>Floats stand in X, colours in all four.</summary>
    public IReadOnlyDictionary<int, Vector4> Values => values;

    public IReadOnlyDictionary<int, Matrix4x4> Matrices => matrices;

    public IReadOnlyDictionary<int, Texture?> Textures => textures;

    public void SetFloat(int property, float value) => SetVector(property, new(value, 0, 0, 0));

    public void SetColor(int property, Color value) => SetVector(property, value);

    public void SetVector(int property, Vector4 value)
    {
        if (values.TryGetValue(property, out var old) && old == value) return;
        values[property] = value;
        Version++;
    }

    public void SetMatrix(int property, Matrix4x4 value)
    {
        matrices[property] = value;
        Version++;
    }

    public void SetTexture(int property, Texture? value)
    {
        if (textures.TryGetValue(property, out var old) && ReferenceEquals(old, value)) return;
        textures[property] = value;
        Version++;
    }

    public bool TryGet(int property, out Vector4 value) => values.TryGetValue(property, out value);

    public bool TryGet(int property, out Matrix4x4 value) => matrices.TryGetValue(property, out value);

    /// <summary>False when the texture is not set, or has been destroyed since.</summary>
    public bool TryGet(int property, out Texture? value) => textures.TryGetValue(property, out value) && value.Exists();

    public bool Has(int property) => values.ContainsKey(property) || textures.ContainsKey(property) || matrices.ContainsKey(property);

    public void Clear()
    {
        values.Clear();
        matrices.Clear();
        textures.Clear();
        Version++;
    }

    public void CopyFrom(PropertyBlock other)
    {
        foreach (var (id, value) in other.values) values[id] = value;
        foreach (var (id, value) in other.matrices) matrices[id] = value;
        foreach (var (id, value) in other.textures) textures[id] = value;
        Version++;
    }
}

using System.Numerics;

namespace Velmor.Engine;

/// <summary>A part of a texture that interface pictures and texts show.</summary>
public sealed class Sprite : Asset
{
    public required Texture Texture { get; init; }

    /// <summary>In pixels of the texture, from its lower left corner.</summary>
    public required Rect Area { get; init; }

    /// <summary>Widths of the edges that keep their size in a sliced picture: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>The point that is placed, in parts of the size.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);
}

/// <summary>Sprites by name that share few textures.</summary>
public sealed class SpriteAtlas(IReadOnlyDictionary<string, Sprite> sprites) : Asset
{
    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;

    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);
}

using System.Numerics;

namespace Velmor.Engine;

/// <summary>A part of a texture that interface pictures and texts show.</summary>
public sealed class Sprite : Asset, IPacked<Sprite>
{
    public required Texture Texture { get; init; }

    /// <summary>In pixels of the texture, from its lower left corner.</summary>
    public required Rect Area { get; init; }

    /// <summary>Widths of the edges that keep their size in a sliced picture: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>The point that is placed, in parts of the size.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>
    /// For the picture of a pad's button: the key that images and texts show in its place while no pad is used. For such a key: the
    /// one that stands in for it while text is typed.
    /// </summary>
    public Sprite? KeyCap { get; init; }

    /// <summary>For the picture of a pad's button: what is shown in its place while mouse or finger is used; null for the key.</summary>
    public Sprite? TouchSign { get; init; }

    /// <summary>The area in parts of the texture's size.</summary>
    public Rect TextureArea =>
        new(Area.X / Texture.Width, Area.Y / Texture.Height, Area.Width / Texture.Width, Area.Height / Texture.Height);

    public static Sprite Read(AssetReader reader) => new()
    {
        Texture = reader.ReadReference<Texture>() ?? throw new InvalidDataException("the texture is missing"),
        Area = reader.ReadValue<Rect>(),
        Border = reader.ReadValue<Vector4>(),
        Pivot = reader.ReadValue<Vector2>(),
        KeyCap = reader.ReadReference<Sprite>(),
        TouchSign = reader.ReadReference<Sprite>(),
    };

    public void Write(AssetWriter writer)
    {
        writer.WriteReference(Texture);
        writer.WriteValue(Area);
        writer.WriteValue(Border);
        writer.WriteValue(Pivot);
        writer.WriteReference(KeyCap);
        writer.WriteReference(TouchSign);
    }

    /// <summary>This sprite, its key cap or its sign for the pointer, by the device that the player used last.</summary>
    internal Sprite ShownIn(World world)
    {
        if (!KeyCap.Exists() || world.GetOrNull<InputState>() is not { LastDevice: not InputDevice.Pad } input) return this;
        if (input.LastDevice == InputDevice.Pointer && TouchSign.Exists()) return TouchSign;
        return input.IsTyping ? KeyCap.KeyCap.OrNull() ?? KeyCap : KeyCap;
    }
}

/// <summary>Sprites by name that share few textures.</summary>
public sealed class SpriteAtlas(IReadOnlyDictionary<string, Sprite> sprites) : Asset, IPacked<SpriteAtlas>
{
    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;

    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);

    public static SpriteAtlas Read(AssetReader reader)
    {
        var sprites = new Dictionary<string, Sprite>();
        for (var left = reader.ReadCount(8); left > 0; left--)
            sprites.Add(reader.ReadText(), reader.ReadReference<Sprite>() ?? throw new InvalidDataException("a sprite is missing"));
        return new SpriteAtlas(sprites);
    }

    public void Write(AssetWriter writer)
    {
        writer.Write(Sprites.Count);
        foreach (var (name, sprite) in Sprites)
        {
            writer.Write(name);
            writer.WriteReference(sprite);
        }
    }
}

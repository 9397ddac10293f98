namespace Velmor.Engine;

/// <summary>Small pictures that texts show between their letters, by name.</summary>
public sealed class SpriteSet : Asset, IPacked<SpriteSet>
{
    const int FallbackDepth = 3;

    public required SpriteAtlas Atlas { get; init; }

    /// <summary>Height of the pictures in parts of the letters' size.</summary>
    public float Scale { get; init; } = 1.2f;

    /// <summary>Asked in their order for what this set lacks.</summary>
    public List<SpriteSet> Fallbacks { get; init; } = [];

    /// <summary>Finds a picture here or in the fallbacks.</summary>
    public bool TryFind(string name, out SpriteSet set, out Sprite sprite) => TryFind(name, FallbackDepth, out set, out sprite);

    public static SpriteSet Read(AssetReader reader)
    {
        var set = new SpriteSet
        {
            Atlas = reader.ReadReference<SpriteAtlas>() ?? throw new InvalidDataException("the atlas is missing"),
            Scale = reader.ReadFloat(),
        };
        for (var left = reader.ReadCount(4); left > 0; left--)
            if (reader.ReadReference<SpriteSet>() is { } fallback) set.Fallbacks.Add(fallback);
        return set;
    }

    public void Write(AssetWriter writer)
    {
        writer.WriteReference(Atlas);
        writer.Write(Scale);
        writer.Write(Fallbacks.Count);
        foreach (var fallback in Fallbacks) writer.WriteReference(fallback);
    }

    bool TryFind(string name, int depth, out SpriteSet set, out Sprite sprite)
    {
        set = this;
        if (Atlas.Exists() && Atlas.Sprites.TryGetValue(name, out sprite!) && sprite.Exists()) return true;
        sprite = null!;
        if (depth == 0) return false;
        foreach (var fallback in Fallbacks)
            if (fallback.Exists() && fallback.TryFind(name, depth - 1, out set, out sprite)) return true;
        return false;
    }
}

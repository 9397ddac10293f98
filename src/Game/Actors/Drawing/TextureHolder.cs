using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>The other textures that a model can put on: either in pairs of old and new, or found by their names.</summary>
public sealed class TextureHolder : Component
{
    /// <summary>"m001_b" is the main texture of number 1, "m001_b_n" its relief.</summary>
    [Setting] public Texture?[] textures { get; set; } = [];

    /// <summary>When this list is there, the names don't count.</summary>
    [Setting] public ReplaceParam[]? replaceTargets { get; set; }

    internal Texture? Find(string textureName) => Array.Find(textures, texture => texture.OrNull()?.Name == textureName);

    public sealed class ReplaceParam
    {
        [Setting] public Texture? src { get; set; }

        [Setting] public Texture? dst { get; set; }
    }
}

using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The pictures of a texture animation and their timing. The game reads the type, the frames, the step and the pictures.</summary>
public sealed class MOTextureAnimationData : DataAsset
{
    [Setting] public int index = -1;
    [Setting] public int id = -1;
    [Setting] public int material_index = -1;
    [Setting] public int layer;
    [Setting] public float tick;

    /// <summary>The frames between which it plays by itself.</summary>
    [Setting] public int start, end;

    /// <summary>Seconds for each picture.</summary>
    [Setting] public float step = 1;

    [Setting] public int blend;
    [Setting] public int key_count;
    [Setting] public int param_index = -1;

    [Setting] public MOTextureAnimation.AnimationType AnimationType { get; set; } = MOTextureAnimation.AnimationType.Sprite;

    [Setting] public SpriteAnimParam? SpriteAnimParams { get; set; }

    public sealed class SpriteAnimParam
    {
        [Setting] public Texture?[] Textures { get; set; } = [];
    }
}

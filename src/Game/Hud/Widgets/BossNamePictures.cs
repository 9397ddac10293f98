using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>The names of the bosses as pictures, in one language and by the bosses' numbers.</summary>
public sealed class BossNamePictures : DataAsset
{
    [Setting] public Sprite?[] bossNameSprites = [];

    /// <summary>For bosses that have changed.</summary>
    [Setting] public Sprite?[] bossNameMSprites = [];
}

using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The pictures of commands: those of all items, but each magic stone has one of its own.</summary>
public sealed class CommandIconSet : DataAsset
{
    /// <summary>Fire, ice, thunder, healing, clear, life and moon.</summary>
    static readonly int[] Stones = [MenuData.FIRE, MenuData.FROST, MenuData.THUNDER, MenuData.CURE, 445, MenuData.LIFE, 442];

    [Setting] Sprite[] vexshardSprites = [];
    [Setting] ItemIconSet iconSprites = null!;

    public Sprite OfItem(int itemId) =>
        Array.IndexOf(Stones, itemId) is >= 0 and var stone ? vexshardSprites[stone] : iconSprites.OfItem(itemId);
}

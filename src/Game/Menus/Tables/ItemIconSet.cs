using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The pictures of items, one for each <see cref="MenuData.IconType"/>. Templates find it as ui/itemicons:Icons.</summary>
public sealed class ItemIconSet : DataAsset
{
    [Setting] public Sprite[] sprites = [];

    public Sprite this[MenuData.IconType icon] => sprites[(int)icon];

    public Sprite OfItem(int itemId) => this[MenuData.itemIcon[itemId]];
}

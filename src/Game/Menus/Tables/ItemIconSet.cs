using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The pictures of items, one for each <see cref="MenuData.IconType"/>. Templates find it as ui/itemicons:Icons.</summary>
public sealed class ItemIconSet : DataAsset
{
    [Setting] public Sprite[] sprites = [];

    public Sprite this[MenuData.IconType icon] => sprites[(int)icon];

    public Sprite OfItem(int itemId) => this[MenuData.IconOf(itemId)];

    /// <summary>Hides the image for a negative id.</summary>
    public void Show(Image image, int itemId)
    {
        image.Owner.Active = itemId >= 0;
        if (itemId >= 0) image.Sprite = OfItem(itemId);
    }
}

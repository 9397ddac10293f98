using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>The button that steps a smith's list through all recipes, those that can be made, and those that can be worn.</summary>
public sealed class UISmithFilter : Component
{
    [Setting] Button button = null!;
    [Setting] Label text = null!;

    bool isWait;

    UIShopBase Panel => Owner.GetInParents<UIShopBase>()!;

    public void OnClick()
    {
        if (isWait) return;
        isWait = true;
        ShopController.Play(SE.SINGLE_PAGE);
        Panel.Shop.SortEquipmentIcon(_ => isWait = false);
    }

    protected override void OnCreated()
    {
        ShowFilter(0);
        Panel.Inventory.SetSortEquippedAction(ShowFilter);
        button.Clicked.Add(OnClick);
    }

    void ShowFilter(int index) => text.Text = ShopText.GetText(ShopText.Type.SmithFilterAll + index);
}

using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>Ties a button to each filter of a list of items, and names the one that holds.</summary>
public sealed class ItemFilterBar : Component
{
    /// <summary>By <see cref="ISInventoryController_InGameItemMenu.CategoryFilter"/>, like the buttons.</summary>
    static readonly MenuText[] Names =
    [
        MenuText.ItemMenu_All, MenuText.InGameMenu_Equipment, MenuText.ItemMenu_Restoration, MenuText.ItemMenu_Ingredients,
        MenuText.ItemMenu_Recipes, MenuText.ItemMenu_Other,
    ];

    [Setting] ISInventoryController_InGameItemMenu list = null!;
    [Setting] Button[] buttons = [];
    [Setting] Label? title;

    int filter;

    protected override void OnCreated()
    {
        foreach (var (index, button) in buttons.Index()) button.Clicked.Add(() => Choose(index));
    }

    protected override void OnEnabled() => title?.SetGameText(Names[filter]);

    void Choose(int index)
    {
        filter = index;
        title?.SetGameText(Names[filter]);
        list.FilterItemList(filter);
    }
}

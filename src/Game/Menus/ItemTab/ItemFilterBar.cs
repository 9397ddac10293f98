using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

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

    /// <summary>The arrows on both sides, which show while left and right go through the filters.</summary>
    [Setting] SceneObject[] guides = [];

    int filter;

    ButtonGroup Group => field ??= Get<ButtonGroup>()!;

    protected override void OnCreated()
    {
        foreach (var (index, button) in buttons.Index()) button.Clicked.Add(() => Choose(index));
    }

    protected override void OnEnabled() => title?.SetGameText(Names[filter]);

    protected override void OnLateFrame()
    {
        var isSteered = Group.CanControl();
        foreach (var guide in guides) guide.Active = isSteered;
    }

    void Choose(int index)
    {
        filter = index;
        title?.SetGameText(Names[filter]);
        list.FilterItemList(filter);
    }
}

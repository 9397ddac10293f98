using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Game.Menus;

/// <summary>The row of tabs above the pause menu. Only the current one is lit and named.</summary>
public sealed class InGameMenuHeader : Component
{
    [Setting] Button[] buttons = [];
    [Setting] Image[] menuCircleIcons = [];
    [Setting] Image[] menuIcons = [];
    [Setting] Label[] menuText = [];

    /// <summary>One for each tab; it shows while the header has the input.</summary>
    [Setting] SceneObject[] cursors = [];

    /// <summary>The pictures of L and R, which stand beside a tab's own pages while those are turned.</summary>
    [Setting] SceneObject[] guides = [];

    /// <summary>Told the number of a tab that was clicked.</summary>
    public Signal<int> Chosen { get; } = new();

    public int TabCount => buttons.Length;

    public InGameMenu currentMenu { get; private set; }

    /// <param name="isActive">The tab has the input.</param>
    public void ChangeMenu(int menu, bool isActive)
    {
        if (menu >= TabCount) return;
        currentMenu = (InGameMenu)menu;
        for (var i = 0; i < menuIcons.Length; i++)
        {
            menuCircleIcons[i].Color = i == menu ? UIConstValues.NO_ALPHA : UIConstValues.FULL_ALPHA;
            menuIcons[i].Color = i == menu ? UIConstValues.ENABLED_COLOR : UIConstValues.DISABLED_COLOR;
            menuText[i].Owner.Active = i == menu;
            cursors[i].Active = i == menu && !isActive;
        }
    }

    /// <summary>Shows that the header has the input.</summary>
    public void SelectMenu() => ChangeMenu((int)currentMenu, isActive: false);

    public void SetGuidance(bool active)
    {
        foreach (var guide in guides) guide.Active = active;
    }

    /// <summary>No page is turned before a tab opens.</summary>
    public void InitGuidance() => SetGuidance(false);

    protected override void OnCreated()
    {
        foreach (var (index, button) in buttons.Index()) button.Clicked.Add(() => Chosen.Raise(index));
    }
}

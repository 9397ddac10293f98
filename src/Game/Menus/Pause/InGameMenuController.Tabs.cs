using System.Collections;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

// The tabs. They are made once, and the menu reaches them only through their close checkers.
partial class InGameMenuController
{
    [Setting] InGameMenuHeader menuHeader = null!;
    [Setting] SceneObject subMenusParent = null!;

    /// <summary>The templates of the tabs, in their order.</summary>
    [Setting] SceneObject[] mobileMenuTempras = [];

    SceneObject[] menuList = [];

    /// <summary>By tab; null where there is nothing to steer.</summary>
    MenuCloseCheckerBase?[] closeCheckers = [];

    /// <summary>The tabs, and after them the other places in which a list of items can stand.</summary>
    public enum InGameMenu
    {
        None = -1,
        Command,
        Item,
        Artifact,
        Food,
        Options,
        Equipment,
        Shop,
        Letter,
        Storage_Bag,
        Storage_Box,
    }

    /// <summary>The tab that the next opening shows.</summary>
    public InGameMenu LastMenu { get; set; }

    public InGameMenu MenuType { get; set; }

    /// <summary>The tab has the input, not the header.</summary>
    public bool IsMenuSelected { get; set; } = true;

    public int TabCount => menuList.Length;

    public bool TakesInput(InGameMenu tab) => closeCheckers[(int)tab] is not null;

    public bool HasPages(InGameMenu tab) => closeCheckers[(int)tab] is { HasPages: true };

    /// <summary>L (-1) or R (1) still turns to another page of the shown tab.</summary>
    public bool HasPageBeside(int way) => closeCheckers[(int)MenuType]?.HasPageBeside(way) == true;

    /// <summary>A tab was clicked.</summary>
    public void OnMenuButton(int type) => TurnTo((InGameMenu)type, giveInput: TakesInput((InGameMenu)type));

    /// <summary>Shows another tab, and gives it the input or leaves that with the header.</summary>
    public void TurnTo(InGameMenu menu, bool giveInput)
    {
        if (menu == MenuType) return;
        LeaveTab(() =>
        {
            IsMenuSelected = giveInput;
            ShowSubMenu(menu);
            AudioManager.Instance?.PlaySE(SE.CURSOR);
        });
    }

    /// <summary>Moves the input between header and tab. The tab hears of it a frame later, when the press is over.</summary>
    public void SelectTab(bool giveInput) => LeaveTab(() =>
    {
        IsMenuSelected = giveInput;
        menuHeader.ChangeMenu((int)MenuType, giveInput);
        menuHeader.StartRoutine(ActiveSubMenuCo(giveInput));
    });

    public IEnumerator ActiveSubMenuCo(bool flg)
    {
        yield return null;
        ActiveSubMenu(IsMenuSelected);
    }

    /// <summary>False while a tab has a window of its own open.</summary>
    public bool IsMenuCloseOk() => menuList.Length > 0 && Array.TrueForAll(closeCheckers, static checker => checker?.IsCloseOk() != false);

    public void ShowMenuHelp(InGameMenu menu)
    {
        HideGuide();
        if (IsMenuSelected && MenuType == InGameMenu.Options || GuideOf(menu) is not var (alone, together)) return;
        PadHelpControllerFast.Instance?.SetText(RoomManager.IsSingleMode ? alone : together, isAnim: false, isMobile: false);
    }

    (PadHelpText Alone, PadHelpText Together)? GuideOf(InGameMenu menu) => (IsMenuSelected, menu) switch
    {
        (true, InGameMenu.Command) => (PadHelpText.Menu_CommandSingle, PadHelpText.Menu_CommandMulti),
        (true, InGameMenu.Item or InGameMenu.Equipment) => (PadHelpText.Menu_ItemSingle, PadHelpText.Menu_ItemMulti),
        (true, InGameMenu.Artifact) => (PadHelpText.Menu_ArtifactSingle, PadHelpText.Menu_ArtifactMulti),
        (true, _) => null,
        (false, InGameMenu.Food) => (PadHelpText.Menu_ItemSingleTopFavorite, PadHelpText.Menu_ItemMultiTopFavorite),
        (false, _) => (PadHelpText.Menu_ItemSingleTop, PadHelpText.Menu_ItemMultiTop),
    };

    void LeaveTab(Action next)
    {
        if (menuList[(int)MenuType].Get<MenuCloseCheckerBase>() is { } tab) tab.Leave(next);
        else next();
    }

    void InstantiateMenus()
    {
        menuList = [.. mobileMenuTempras.Select(template => World.Copy(template, subMenusParent))];
        closeCheckers = [.. menuList.Select(static tab => tab.Get<MenuCloseCheckerBase>())];
        foreach (var tab in menuList) tab.Active = false;
        if (menuHeader.TabCount != TabCount)
            World.Log.Error($"The pause menu has {TabCount} tabs, and {menuHeader.TabCount} in its header.");
        menuHeader.Chosen.Add(OnMenuButton);
        menuHeader.InitGuidance();
    }

    void ShowSubMenu(InGameMenu menu)
    {
        var before = MenuType;
        MenuType = menu;
        menuHeader.ChangeMenu((int)menu, IsMenuSelected);
        menuList[(int)before].Active = false;
        menuList[(int)menu].Active = true;
        ActiveSubMenu(IsMenuSelected);
    }

    void ActiveSubMenu(bool isActive)
    {
        ShowMenuHelp(MenuType);
        foreach (var checker in closeCheckers) checker?.InitMenu(isActive);
    }
}

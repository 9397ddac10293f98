using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>A page of the member's state, in whose place one of three others can be shown.</summary>
public sealed class StatusMenuController : Component
{
    [Setting] SceneObject statusMenu = null!;
    [Setting] SceneObject favoritesMenu = null!;
    [Setting] SceneObject familyMenu = null!;
    [Setting] SceneObject artifactsMenu = null!;

    SceneObject[] SubPages => [favoritesMenu, familyMenu, artifactsMenu];

    /// <param name="menu">0 for tastes, 1 for the family, 2 for artifacts.</param>
    public void OpenMenu(int menu)
    {
        statusMenu.Active = false;
        SubPages.ElementAtOrDefault(menu)?.Active = true;
    }

    /// <summary>Goes back to the first page.</summary>
    public void OnClick()
    {
        HideSubPages();
        statusMenu.Active = true;
    }

    protected override void OnEnabled() => HideSubPages();

    void HideSubPages()
    {
        foreach (var page in SubPages) page.Active = false;
    }
}

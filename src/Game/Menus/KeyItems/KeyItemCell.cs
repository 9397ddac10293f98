/*
 * Draws one row's name and icon, and swaps background and font when the row is highlighted;
 * content and highlight are set by separate calls.
 */
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>A row of the touch form of a list of treasures.</summary>
public sealed class KeyItemCell : UiComponent
{
    [Setting] Button button = null!;
    [Setting] Label nameText = null!;
    [Setting] Image iconImage = null!;
    [Setting] Image backgroundImage = null!;
    [Setting] Sprite activeItemImage = null!;
    [Setting] Sprite inactiveItemImage = null!;
    [Setting] Font activeFont = null!;
    [Setting] Font inactiveFont = null!;

    public void Show(KeyItemRow row)
    {
        nameText.SetLiteralText(row.Name);
        nameText.ShowUsable(row.IsKnown);
        iconImage.Sprite = row.Icon;
        // A cell may be filled again, so the icon's object is switched both ways.
        iconImage.Owner.Active = row.Icon is not null;
    }

    public void SetActiveItem(bool active)
    {
        backgroundImage.Sprite = active ? activeItemImage : inactiveItemImage;
        nameText.Font = active ? activeFont : inactiveFont;
    }

    /// <summary>
    /// Actions add up, so adding one at each redraw would run it several times per click.
    /// </summary>
    public void AddOnClickEvent(Action action) => button.Clicked.Add(action);
}

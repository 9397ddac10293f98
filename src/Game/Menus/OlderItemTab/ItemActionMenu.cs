/*
 * Allows or blocks the use and drop buttons by the type of the chosen item, and has to be asked
 * through CheckOptions after each enabling, because OnEnabled allows both again.
 */
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Menus;

/// <summary>The panel of the older item tab.</summary>
public sealed class ItemActionMenu : Component
{
    static readonly Color32 DISABLED_COLOR = new(150, 150, 150, 200);

    [Setting] public Button useButton = null!;
    [Setting] public Label useText = null!;
    [Setting] public Button dropButton = null!;
    [Setting] public Label dropText = null!;

    public void CheckOptions(MenuData.ItemType itemType)
    {
        // Without a ready player the comparison is with null, which counts as carrying nothing, so
        // only equipment is kept from being dropped.
        Allow(dropButton, dropText, itemType != MenuData.ItemType.Equipment && Player.GetReadyPlayer()?.IsCarryingItem() != true);
        Allow(useButton, useText, itemType == MenuData.ItemType.Restoration);
    }

    protected override void OnEnabled()
    {
        Allow(useButton, useText, true);
        Allow(dropButton, dropText, true);
    }

    static void Allow(Button button, Label text, bool isAllowed)
    {
        button.Interactable = isAllowed;
        text.Color = isAllowed ? Color.White : DISABLED_COLOR;
    }
}

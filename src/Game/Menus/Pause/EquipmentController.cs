/*
 * Reads the worn items of the ready player and writes a name and an icon for each place, whenever
 * UpdatePlayerEquipment is called; without a ready player the last display stays.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>Shows what the member wears in its four places.</summary>
public sealed class EquipmentController : Component
{
    /// <summary>
    /// Filled anew at each update. The index is the place, and both setting arrays need an entry
    /// for each.
    /// </summary>
    readonly short[] equipPosList = new short[OrvelConstValue.EQUIP_POS_MAX];

    [Setting] Label[] equipmentNames = [];
    [Setting] Image[] equipmentIcons = [];
    [Setting] ItemIconSet iconImages = null!;

    public InGameMenuController? parent => UIController.inGameMenu;

    public void UpdatePlayerEquipment()
    {
        if (Player.GetReadyPlayer() is not { } player) return;
        player.GetEquipmentArray(equipPosList);
        foreach (var (place, item) in equipPosList.Index())
        {
            // A negative item means an empty place.
            equipmentNames[place].SetLiteralText(item < 0 ? "" : ItemTable.ShortName(item));
            iconImages.Show(equipmentIcons[place], item);
        }
    }
}

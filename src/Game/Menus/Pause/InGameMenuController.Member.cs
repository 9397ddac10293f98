using System.Collections;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

// What the menu shows of the member, and hands to its tabs. Without a member all stays as it was.
partial class InGameMenuController
{
    const float RefreshSeconds = 1;

    readonly short[] fullInventoryItems = new short[OrvelConstValue.INVENTORY_MAX];
    readonly int[] playerInfo = new int[5];

    [Setting] SceneObject roomIdObject = null!;
    [Setting] Label roomIdLabel = null!;
    [Setting] Label playerWuzAmount = null!;
    [Setting] Label playerAttackValue = null!;
    [Setting] Label playerDefenseValue = null!;
    [Setting] Label playerMagicValue = null!;
    [Setting] Label playerMemoriesValue = null!;
    [Setting] Image coatOfArms = null!;

    /// <summary>By tribe.</summary>
    [Setting] Sprite[] coatOfArmsSprites = [];

    [Setting] EquipmentController equipmentController = null!;

    short[] inventoryItems = new short[OrvelConstValue.ITEM_PACK_MAX];
    Routine? getPlayerInfoYieldo;

    /// <param name="statusOnly">Only the numbers, not arms and equipment.</param>
    public void GetPlayerInfo(bool statusOnly)
    {
        if (Player.GetReadyPlayer() is not { } player) return;
        player.GetPlayerMenuInfo(playerInfo);
        ReadOnlySpan<Label> values = [playerWuzAmount, playerAttackValue, playerDefenseValue, playerMagicValue, playerMemoriesValue];
        for (var i = 0; i < values.Length; i++) values[i].SetCharNonAlloc(playerInfo[i]);
        if (statusOnly) return;
        coatOfArms.Sprite = coatOfArmsSprites[player.GetRace()];
        equipmentController.UpdatePlayerEquipment();
    }

    /// <summary>The counts by item id, read anew into the same array.</summary>
    public short[] GetInventoryItems()
    {
        Player.GetReadyPlayer()?.GetItemArray(inventoryItems);
        return inventoryItems;
    }

    /// <summary>The counts with the artifacts' places behind them, read anew into the same array.</summary>
    public short[] GetFullInventoryItems()
    {
        Player.GetReadyPlayer()?.GetFullItemArray(fullInventoryItems);
        return fullInventoryItems;
    }

    public void SetInventoryItems(short[] inventoryItems) => this.inventoryItems = inventoryItems;

    public void DropWuz(int wuzAmount)
    {
        OrvelEngine.Instance?.PutWuz(wuzAmount);
        GetPlayerInfo(statusOnly: false);
    }

    void InitalizeRoomId()
    {
        roomIdObject.Active = !RoomManager.IsSingleMode;
        if (roomIdObject.Active) roomIdLabel.Text = RoomNumberLabel.TextFor(RoomManager.GetParser());
    }

    IEnumerator RefreshEverySecond()
    {
        while (true)
        {
            GetPlayerInfo(statusOnly: true);
            yield return Wait.Seconds(World.Clock, RefreshSeconds);
        }
    }
}

/*
 * Carries out what the player does with the item in targetId: using, dropping, destroying, wearing
 * or handing it over. Spending passes CanSpendOne, tells the core, and then goes to DeleteItem,
 * which reads the counts back and updates the rows; UpdateWaitMenuOptions refreshes the panel.
 * Putting on and taking off go through Wear, which reads the worn places back. UpdateMenuOptions
 * keeps targetId on the highlighted row, and the spending checks rely on the two being the same
 * item.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

// What the panel's buttons do. Each change goes to the core first; the list then reads back what has become of it.
partial class ISInventoryController_InGameItemMenu
{
    /// <summary>In place of a row's index: the row of <see cref="InventoryList.targetId"/>.</summary>
    public const int TargetRow = -999;

    /// <summary>Real seconds for which nothing more can be destroyed, so that a double click takes one thing only.</summary>
    const float DestroyPause = 0.5f;

    int dropCount;
    Routine? destroyPause;

    bool CanSpendOne => IsItemMenu() && Highlighted is not null && !AreAllEquippedOnSelectedItem(selectedGlobalIndex);

    /// <summary>
    /// The quantity comes from the row at itemPos, the use count from targetId. With 3 held, one
    /// worn and one in a slot, 2 &lt; 3 leaves one to spend; a missing row gives false.
    /// </summary>
    public bool AreAllEquippedOnSelectedItem(int itemPos) =>
        (itemPos == TargetRow ? dataList.Find(row => row.Id == targetId) : RowAt(itemPos)) is { } row
        && inUse.AreAllEquipped(targetId, row.Quantity);

    public void UseItem()
    {
        if (!CanSpendOne) return;
        Play(SE.DECISION);
        OrvelEngine.Instance?.UseItem(targetId, calcStatus: true);
        // The core has already been told; with syncOrvel true it would be asked to delete one
        // more.
        DeleteItem(targetId, 1, syncOrvel: false);
        UpdateWaitMenuOptions(isDestroy: false);
        parent?.GetPlayerInfo(statusOnly: true);
    }

    public void DropItem()
    {
        if (!CanSpendOne) return;
        if (OrvelEngine.Instance is not { IsCoreRunning: true } core)
        {
            Play(SE.BEEP);
            return;
        }
        Play(SE.DECISION);
        core.PutItem(targetId, dropCount++, isForce: 0);
        DeleteItem(targetId, 1, syncOrvel: false);
        UpdateWaitMenuOptions(isDestroy: false);
    }

    public void DestroyItem()
    {
        if (!CanSpendOne) return;
        Play(SE.DECISION);
        DeleteItem(targetId, 1, syncOrvel: true);
        UpdateWaitMenuOptions(isDestroy: true);
    }

    public void EquipItem()
    {
        if (!CanSpendOne) return;
        Play(SE.DECISION);
        if (ItemTable.PlaceOf(targetId) is { } place) Wear(place, targetId);
    }

    public void CastOffItem()
    {
        // CanSpendOne isn't asked, since it refuses an item whose copies are all in use.
        if (!IsItemMenu() || targetId < 0) return;
        for (var place = 0; place < inUse.Equipment.Length; place++)
        {
            if (inUse.Equipment[place] != targetId) continue;
            Play(SE.DECISION);
            Wear(place, -1);
        }
    }

    public void SetLetterItem()
    {
        if (Highlighted is not { } row) return;
        Play(SE.DECISION);
        // Choose waits for the end of the frame, so the panel is closed before the owner is told.
        SetCommand(row.Id);
        CloseActionMenu();
    }

    /// <summary>Hands an item to the list's owner; in a shop, the goods of that place.</summary>
    public void SetCommand(int id) => StartRoutine(IsShop() ? Choose(id, inventoryItems[id]) : Choose(targetPos, id));

    public void SetEquipment(int id) => SetCommand(id);

    /// <summary>
    /// Takes a place, as SetCommand expects in a shop: with 40 at place 2 the owner is told (2,
    /// 40).
    /// </summary>
    public void ShopItem(int pos) => SetCommand(pos);

    /// <summary>Lets the panel decide anew for the highlighted row.</summary>
    public void UpdateMenuOptions()
    {
        if (Highlighted is not { } row) return;
        targetId = row.Id;
        actionMenu?.CheckOptions(row, inLetterMenu);
    }

    public void UpdateWaitMenuOptions(bool isDestroy)
    {
        UpdateMenuOptions();
        if (!isDestroy) return;
        actionMenu?.DisableDestroyButton();
        // After clicks at 0 and 0.3 seconds, the older pause would otherwise end at 0.5 and allow
        // destroying before 0.8.
        World.Routines.Stop(destroyPause);
        destroyPause = StartRoutine(AllowDestroyingLater());
    }

    IEnumerator AllowDestroyingLater()
    {
        yield return Wait.RealSeconds(World.Clock, DestroyPause);
        UpdateMenuOptions();
    }

    void DeleteItem(int itemId, int quantity, bool syncOrvel)
    {
        if (syncOrvel) OrvelEngine.Instance?.DeleteItem(itemId, quantity);
        GetInventoryItems();
        var left = inventoryItems[itemId];
        if (dataList.Find(row => row.Id == itemId) is not { } row || inUse.AreAllEquipped(itemId, row.Quantity))
        {
            CloseActionMenu();
            UpdateItemList();
        }
        else if (left > 0)
        {
            row.Quantity = left;
            // From 2 held with one worn, 1 is left; Mark then finds 1 >= 1, and nothing more can
            // be spent.
            inUse.Mark(row);
            RedrawRows();
        }
        else
        {
            RemoveEmptyRow();
        }
        UpdateArrow();
    }

    // The highlight keeps its place, on the row that moves up into it.
    void RemoveEmptyRow()
    {
        var place = selectedGlobalIndex;
        UpdateItemList_KeepPosition();
        SetSelected(false, selectedGlobalIndex);
        // With the last of 5 rows gone, place 4 becomes 3; an empty list gives 0.
        selectedGlobalIndex = Math.Max(Math.Min(place, dataList.Count - 1), 0);
        // Called directly, since the index may be the same as before although its row isn't; -1
        // means there is no old row to clear.
        ChangeSelection(-1);
    }

    void Wear(int place, int item)
    {
        OrvelEngine.Instance?.ChangeEquipPos(place, item);
        inUse.Read();
        // Each row is marked anew, because the item that was replaced may be free again.
        dataList.ForEach(inUse.Mark);
        RedrawRows();
        UpdateMenuOptions();
        parent?.GetPlayerInfo(statusOnly: false);
    }

    void RedrawRows()
    {
        // The first view shows row currentItemNo: if that is 4, the view at index 2 gets row 6.
        foreach (var (index, view) in sis.itemList.Index()) OnUpdateItem(sis.currentItemNo + index, view);
    }
}

namespace Velmor.Game.Menus;

/// <summary>The screen on which items move between bag and storage.</summary>
public sealed class ItemStorageController
{
    // WAITS: ItemStorageController.Instance
    public static ItemStorageController? Instance => null;

    // WAITS: ItemStorageController.IsStorageOpen
    public static bool IsStorageOpen() => false;

    // WAITS: ItemStorageController.SetStorageOpenFlg
    public static void SetStorageOpenFlg(bool flag) { }

    // WAITS: ItemStorageController.Open
    public void Open() { }

    // WAITS: ItemStorageController.SetMonyMoveDlg
    public void SetMonyMoveDlg(MonyMoveDialogController dlg) { }
}

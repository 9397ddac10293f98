namespace Velmor.Game.Ui;

/// <summary>Brings heavy menus into the game scene when they are first needed.</summary>
public sealed class MenuInitializer
{
    // WAITS: MenuInitializer.Instance
    public static MenuInitializer? Instance => null;

    // WAITS: MenuInitializer.InitStorageMenu
    public void InitStorageMenu() { }

    // WAITS: MenuInitializer.LoadBossName
    public void LoadBossName() { }
}

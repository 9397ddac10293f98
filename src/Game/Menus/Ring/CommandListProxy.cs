namespace Velmor.Game.Menus;

/// <summary>Hears from the core that the local member's commands have changed.</summary>
public static class CommandListProxy
{
    public static int UpdateCommandList()
    {
        RingMenuController.Instance?.UpdateCommandListUI(isForce: true);
        return 0;
    }
}

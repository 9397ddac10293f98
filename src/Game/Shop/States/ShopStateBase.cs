namespace Velmor.Game.Shop;

/// <summary>What differs between buying, selling and crafting: how the panel opens, and what it shows of the chosen row.</summary>
public abstract class ShopStateBase
{
    public abstract ShopController.ShopMode Mode { get; }

    /// <summary>The panel of the running visit.</summary>
    public UIShopBase Instance { get; private set; } = null!;

    public ShopControllerStateBase? ControllerState => Instance.controllerState;

    public ShopControllerStateBase.CtrlState CtrlState => Instance.CtrlState;

    protected ShopController Shop => Instance.Shop;

    public void Init(UIShopBase shop)
    {
        Instance = shop;
        OpenPanel();
    }

    /// <param name="item_id">0 for none.</param>
    public abstract void ItemInfoUpdate(int item_id);

    public void Disable() => Instance.Disable();

    protected abstract void OpenPanel();
}

using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>List and tabs read the pad themselves, but only after a moment: the press that led here must not choose again.</summary>
public class ShopControllerStateList(ItemListControllerBase shopInventory, UICategoryButtonInput categoryInput) : ShopControllerStateBase
{
    /// <summary>Real seconds.</summary>
    public const float BACK_STATE_DELAY_TIME = 0.2f;

    double enteredAt;

    public override CtrlState State => CtrlState.BuySellListItem;

    double Now => shopInventory.World.Clock.UnscaledNow;

    public override void OnStart()
    {
        enteredAt = Now;
        shopInventory.SetActiveCursor(true);
    }

    public override void OnUpdate(PadController pad)
    {
        if (Now - enteredAt >= BACK_STATE_DELAY_TIME) shopInventory.IsControll = categoryInput.IsControll = true;
    }
}

using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>A step of a trade. It decides what keys and pad do while it is the panel's current one.</summary>
public abstract class ShopControllerStateBase
{
    public enum CtrlState
    {
        None,
        BuySellListItem,
        BuySellItemCount,
        BuySellSelect,
        SellDialog,
        SmithListItem,
        SmithSelect,
        SmithDialog,
    }

    public abstract CtrlState State { get; }

    public virtual void OnStart() { }

    /// <summary>Runs in every frame after the one of entry in which the panel may read the pad.</summary>
    public abstract void OnUpdate(PadController pad);
}

using Velmor.Engine;
using Velmor.Game.Menus;

namespace Velmor.Game.Shop;

/// <summary>The button that buys, sells or crafts, or says why it doesn't.</summary>
public sealed class UIShopButton : Component
{
    public const int FONT_SIZE_LARGE = 55;
    public const int FONT_SIZE_SMALL = 38;

    [Setting] Button button = null!;
    [Setting] Label text = null!;

    public enum State
    {
        Buy,
        BuyDisable,
        BuyNoMoney,
        BuyOver,
        Sell,
        SellDisable,
        SellDoNot,
        Smith,
        SmithDisable,
        SmithOver,
        SmithNotMat,
        SmithNotMake,
    }

    public State nowState { get; private set; }

    public Signal Clicked => button.Clicked;

    public bool IsEnable() => nowState is State.Buy or State.Sell or State.Smith;

    public void SetState(State state)
    {
        nowState = state;
        if (LookOf(state) is not var (label, size)) return;
        text.Text = ShopText.GetText(label);
        text.FontSize = size;
        button.Interactable = IsEnable();
        SetActiveColor();
    }

    /// <summary>The button greys its own picture.</summary>
    public void SetActiveColor() => text.ShowUsable(button.Interactable);

    static (ShopText.Type Label, int Size)? LookOf(State state) => state switch
    {
        State.Buy or State.BuyDisable => (ShopText.Type.BuyBt, FONT_SIZE_LARGE),
        State.BuyNoMoney => (ShopText.Type.BuyBtNoMoney, FONT_SIZE_SMALL),
        State.BuyOver => (ShopText.Type.BuyBtOver, FONT_SIZE_SMALL),
        State.Sell or State.SellDisable => (ShopText.Type.SellBt, FONT_SIZE_LARGE),
        State.SellDoNot => (ShopText.Type.SellBtDoNot, FONT_SIZE_LARGE),
        State.Smith or State.SmithDisable => (ShopText.Type.SmithBt, FONT_SIZE_LARGE),
        State.SmithOver => (ShopText.Type.SmithBtOver, FONT_SIZE_SMALL),
        State.SmithNotMat => (ShopText.Type.SmithBtNoMat, FONT_SIZE_SMALL),
        State.SmithNotMake => (ShopText.Type.SmithBtNoMake, FONT_SIZE_SMALL),
        _ => null,
    };
}

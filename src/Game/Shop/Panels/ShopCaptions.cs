/*
 * Writes a panel's fixed captions in one pass, with the wording chosen by the shop mode. Labels
 * that a panel leaves unset are skipped, so the same class serves panels with different sets of
 * labels.
 */
using Velmor.Engine;

namespace Velmor.Game.Shop;

/// <summary>The labels of a panel that stay the same during a visit. A panel has those that it needs.</summary>
public sealed class ShopCaptions
{
    [Setting] public Label? title;
    [Setting] public Label? itemName;
    [Setting] public Label? itemCount;
    [Setting] public Label? playerTotal;
    [Setting] public Label? itemPrice;
    [Setting] public Label? itemWuz;
    [Setting] public Label? itemCounter;
    [Setting] public Label? totalPrice;
    [Setting] public Label? totalWuz;
    [Setting] public Label? backButton;

    public void Show(ShopController.ShopMode mode)
    {
        var isSelling = mode == ShopController.ShopMode.SELL;
        // Only SELL has its own title here, so a smith's panel gets the one for buying.
        Set(title, isSelling ? ShopText.Type.SellTitle : ShopText.Type.BuyTitle);
        // Here SMITH is the odd one out, while buying and selling share a caption.
        Set(itemName, mode == ShopController.ShopMode.SMITH ? ShopText.Type.ItemRecip : ShopText.Type.ItemName);
        Set(itemCount, ShopText.Type.ItemCount);
        Set(playerTotal, ShopText.Type.PlayerWuz);
        Set(itemPrice, ShopText.Type.PriceTitle);
        Set(itemWuz, ShopText.Type.Wuz);
        Set(itemCounter, isSelling ? ShopText.Type.TotalSell : ShopText.Type.TotalBuy);
        Set(totalPrice, ShopText.Type.TotalPrice);
        Set(totalWuz, ShopText.Type.Wuz);
        Set(backButton, ShopText.Type.Back);
    }

    /// <summary>
    /// For a null label the assignment is skipped whole, and the text is not even looked up.
    /// </summary>
    static void Set(Label? label, ShopText.Type text) => label?.Text = ShopText.GetText(text);
}

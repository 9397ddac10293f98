using Velmor.Game.Text;

namespace Velmor.Game.Shop;

/// <summary>The labels of the shop and smith panels.</summary>
public static class ShopText
{
    public enum Type
    {
        PlayerWuz,
        PriceTitle,
        Wuz,
        BuyTitle,
        SellTitle,
        TotalBuy,
        TotalSell,
        TotalPrice,
        ItemName,
        ItemRecip,
        ItemCount,
        BuyBt,
        BuyBtNoMoney,
        BuyBtOver,
        SellBt,
        SellBtDoNot,
        SellDialogText,
        SellDialogYes,
        SellDialogNo,
        Back,
        SmithBt,
        SmithBtOver,
        SmithBtNoMat,
        SmithBtNoMake,
        SmithAttackText,
        SmithDeffenceText,
        SmithMaterialText,
        SmithSpecialText,
        SmithDialogText,
        SmithDialogYes,
        SmithDialogNo,
        SmithFilterAll,
        SmithFilterCreate,
        SmithFilterEquip,
    }

    /// <summary>Empty for a value that is no label.</summary>
    public static string GetText(Type type) => type switch
    {
        // These stand in the menu's table in the same order.
        >= Type.PlayerWuz and <= Type.SmithFilterCreate => GameTextManager.GetText(MenuText.ShopPlayerWuz + (int)type),
        Type.SmithFilterEquip => GameTextManager.GetText(MenuText.ShopSmithFilterCanEquip),
        _ => "",
    };
}

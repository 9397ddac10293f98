namespace Velmor.Game.Shop;

/// <summary>One of a counter's goods, with its price before the counter's ratio.</summary>
public readonly record struct ShopItem(int ItemID, int ListPrice);

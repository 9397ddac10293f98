namespace Velmor.Game.Shop;

/// <summary>One of the eight slots of the list for keys and pad.</summary>
public sealed class ShopItemSlotHD : ShopItemSlot;

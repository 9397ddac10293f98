using Velmor.Engine;
using Velmor.Game.Menus;

namespace Velmor.Game.Shop;

/// <summary>A row of a shop's or a smith's list. After every trade the controller makes all rows anew.</summary>
public sealed record ShopItemSlotData
{
    /// <summary>At a smith: the recipe, not its result.</summary>
    public int ItemId { get; init; }

    public string ItemName { get; init; } = "";

    /// <summary>False for what would bring no money, and for a recipe that the table lacks.</summary>
    public bool CanSelect { get; init; }

    /// <summary>Materials and money suffice.</summary>
    public bool CanCraftEnough { get; init; }

    /// <summary>This smith knows the recipe.</summary>
    public bool CanNPCCraft { get; init; }

    /// <summary>False for a recipe whose result the member can't use.</summary>
    public bool IsEnabled { get; init; }

    /// <summary>For one, after the counter's ratio.</summary>
    public int ListPrice { get; init; }

    /// <summary>How many are held; when selling, less those in use.</summary>
    public int Count { get; init; }

    /// <summary>All rows of a smith count as equipment.</summary>
    public MenuData.ItemType ItemType { get; init; } = MenuData.ItemType.Equipment;

    /// <summary>The kind of a recipe's result.</summary>
    public ItemListControllerBase.EquipmentType EquipmentType { get; init; }

    public Sprite? Sprite { get; init; }
}

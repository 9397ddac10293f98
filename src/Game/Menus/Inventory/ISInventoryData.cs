using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Game.Menus;

/// <summary>A row of a list of items. The list owns it; an <see cref="ISInventoryItem"/> shows it for a while.</summary>
public sealed class ISInventoryData
{
    /// <summary>An item, or one of the reserved ids of <see cref="InventoryList"/>.</summary>
    public int Id { get; set; } = -1;

    /// <summary>The slot that a placeholder stands for.</summary>
    public int Pos { get; set; } = -1;

    public string Name { get; set; } = "";

    public MenuData.ItemType Type { get; set; } = MenuData.ItemType.ALL;

    /// <summary>Negative shows none.</summary>
    public int Quantity { get; set; } = -1;

    public bool Selected { get; set; }

    /// <summary>Decided by the view whenever it draws the row.</summary>
    public bool Interactable { get; set; }

    public bool Equipped { get; set; }

    /// <summary>Every copy is worn or stands in a command slot.</summary>
    public bool AllEquipped { get; set; }

    public Action<int>? OnClickAction { get; set; }

    public InGameMenu MenuType { get; set; }

    /// <summary>The row's index in the sorted list.</summary>
    public int TargetPos { get; set; } = -1;

    public int SortCategoryNo { get; set; }

    /// <summary>Told the id whenever the row is highlighted.</summary>
    public Action<int>? OnSelectAction { get; set; }
}

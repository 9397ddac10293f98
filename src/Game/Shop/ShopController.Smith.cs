/*
 * Builds the list of held recipes and carries out a craft. InitCraftData loads what this counter's
 * smith can make, and RecipeRow marks each held recipe with what the smith, the materials, the
 * money and the member's tribe and gender allow. OnCreate checks all this again on fresh counts
 * before it sends the changes to the core. A recipe is itself an item under the same number, and a
 * craft uses one up.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using static Velmor.Game.Shop.ItemListControllerBase;

namespace Velmor.Game.Shop;

// The recipes that the member holds, what stands in the way of each, and crafting.
partial class ShopController
{
    const int FirstOmbrelWeapon = 81, LastOmbrelWeapon = 89;

    readonly RecipeItemData recipeItemData = new();

    RecipeItem[] smithCanCraftItems = [];

    /// <summary>The recipe of the last craft; -1 before the first.</summary>
    public int OnCreateRecipeId { get; private set; } = -1;

    public static bool IsOmbrelWeapon(int item) => item is >= FirstOmbrelWeapon and <= LastOmbrelWeapon;

    /// <summary>Whether somebody of this tribe and gender can use what a recipe makes.</summary>
    public static bool CheckEquip(int race, int gender, int[] raceItems)
    {
        // The array has one result per tribe, and NO_ITEM_NO means that this tribe gets nothing.
        if (raceItems[race] == NO_ITEM_NO) return false;
        // The first entry decides the gender for the whole recipe. Only a clear mismatch refuses,
        // so an item without a set wearer passes for both.
        return (gender, GenderedItems.WearerOf(raceItems[0])) is not
            ((GenderedItems.Male, GenderedItems.Female) or (GenderedItems.Female, GenderedItems.Male));
    }

    public static EquipmentType GetEquipmentItemType(RecipeItem recipeItem)
    {
        // The first result of any tribe decides, so a recipe gets its kind even if the member's
        // own tribe gets nothing from it.
        var result = recipeItem.RaceItems.FirstOrDefault(item => item > NO_ITEM_NO);
        if (result == NO_ITEM_NO) return EquipmentType.NONE;
        return ItemTable.PlaceOf(result) switch
        {
            EQConst.EQTYPE_WEAPON => EquipmentType.WEPON,
            EQConst.EQTYPE_ARMOR => EquipmentType.ARMOR,
            EQConst.EQTYPE_SUB_ARMOR => EquipmentType.SHIELD,
            _ => EquipmentType.ACCESSORIES,
        };
    }

    public RecipeItemData GetRecipeItemData() => recipeItemData;

    /// <summary>What a recipe makes for the member's tribe, or <see cref="NO_ITEM_NO"/>.</summary>
    public int GetSmithItem(int recipeNo) => recipeItemData.GetRaceItems(recipeNo)?[player.GetRace()] ?? NO_ITEM_NO;

    public bool GetCanEquipped(RecipeItem recipeItem) => CheckEquip(player.GetRace(), player.GetGender(), recipeItem.RaceItems);

    public bool GetCanEquipped(int recipeIdNo) => recipeItemData.Find(recipeIdNo) is { } recipe && GetCanEquipped(recipe);

    public bool NPCCanRecipe(int recipeItemIdNo) => smithCanCraftItems.Any(recipe => recipe.RecipeID == recipeItemIdNo);

    /// <summary>
    /// False for a recipe without a material entry.
    /// </summary>
    public bool IsMaterials(int itemIdNo) =>
        recipeItemData.GetMaterialItems(itemIdNo) is { } materials && materials.Needs.All(need => GetItemCount(need.Id) >= need.Quantity);

    public bool CanMake(int id) => NPCCanRecipe(id) && IsMaterials(id);

    /// <summary>The member can pay for the chosen row. No smith works for nothing.</summary>
    public bool CanMakeMoney() => SelectedPrice != 0 && HasMoney(1);

    /// <summary>
    /// Judges any recipe by its own price, whereas CanMakeMoney looks at the chosen row.
    /// </summary>
    public bool GetCanCraft(RecipeItem recipeItem) =>
        IsMaterials(recipeItem.RecipeID) && player.GetWuz() >= CalcWuzRatio(recipeItem.CraftMoney);

    public bool OnCreate()
    {
        if (!player.Exists() || OrvelEngine.Instance is not { } core) return false;
        // The counts must be fresh before the checks, and all checks come before the first change,
        // so a refusal leaves everything untouched.
        ReadInventory();
        var recipe = ItemNumber;
        var result = GetSmithItem(recipe);
        if (!CanMake(recipe) || !CanMakeMoney()) return false;
        if (GetItemCount(recipe) < 1 || !GetCanEquipped(recipe) || IsItemOverMax(result, 1)) return false;

        // Kept for ChangeEquip, which runs when the chosen row may be another one.
        OnCreateRecipeId = recipe;
        DeleteMaterials(recipe);
        DeleteItem(recipe, 1, syncOrvel: true);
        core.AddItem(result, 1);
        core.AddWuz(-SelectedPrice);
        // Has to be last: it reads the counts after the changes, and the rebuilt list may choose
        // another row, which would alter SelectedPrice.
        ShowTrade();
        return true;
    }

    void DeleteMaterials(int recipe)
    {
        // There must be a material entry, which CanMake has established through IsMaterials.
        foreach (var (id, quantity) in recipeItemData.GetMaterialItems(recipe)!.Needs) DeleteItem(id, quantity, syncOrvel: true);
    }

    void InitCraftData()
    {
        // Must be loaded before the rows are built, because RecipeRow asks NPCCanRecipe, which
        // searches this array.
        smithCanCraftItems = recipeItemData.GetRecipeItems(currentShopNo) ?? [];
        itemListController.SetIsCanEquipmentSort(true);
        itemListController.Init([.. HeldItems.Where(id => MenuData.GetItemTypeEX(id) == MenuData.ItemType.Recipe).Select(RecipeRow)]);
        // The tabs follow what this smith can make, not what the member holds.
        var kinds = smithCanCraftItems.Select(GetEquipmentItemType);
        categoryButtonInput.Init([.. kinds.Select(kind => new ShopItemSlotData { EquipmentType = kind })]);
    }

    ShopItemSlotData RecipeRow(int id)
    {
        var row = new ShopItemSlotData { ItemId = id, ItemName = ItemTable.ShortName(id), Count = GetItemCount(id) };
        // An item of recipe type that the table lacks gets only number, name and count.
        return recipeItemData.Find(id) is not { } recipe ? row : row with
        {
            ListPrice = CalcWuzRatio(recipe.CraftMoney),
            CanSelect = true,
            CanNPCCraft = NPCCanRecipe(id),
            CanCraftEnough = GetCanCraft(recipe),
            IsEnabled = GetCanEquipped(recipe),
            EquipmentType = GetEquipmentItemType(recipe),
            Sprite = iconSprites.OfItem(id),
        };
    }
}

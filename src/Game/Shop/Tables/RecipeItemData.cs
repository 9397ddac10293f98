/*
 * Finds recipes by their item number and lists those of a given smith. A shop number goes through
 * ListOf to an array of recipe numbers, and GetShopItemDatas turns these into rows of the recipe
 * table, in the array's order. HasSmith asks the same switch, so it agrees with GetRecipeItems on
 * which numbers are smiths. Nothing here changes state, so calls can come in any order.
 */
namespace Velmor.Game.Shop;

/// <summary>The recipes, and which smith can make which.</summary>
public sealed partial class RecipeItemData
{
    public const int DATA_NUM = 124;
    public const int RACE_NUM = 4;

    /// <summary>
    /// These are shop numbers, not positions in a list. They have gaps: 8 and 12 are smiths, while
    /// 9 falls through the switch of ListOf and gives null.
    /// </summary>
    public const int STAGE_VILLAGE_0 = 0;
    public const int STAGE_VILLAGE_1 = 1;
    public const int STAGE_VILLAGE_2 = 2;
    public const int STAGE_VILLAGE_3 = 3;
    /// <summary>
    /// From here to 7 the numbers lead to the sewing shop's lists, not to the smith's.
    /// </summary>
    public const int STAGE_VILLAGE_4 = 4;
    public const int STAGE_VILLAGE_5 = 5;
    public const int STAGE_VILLAGE_6 = 6;
    public const int STAGE_VILLAGE_7 = 7;
    public const int STAGE_WEAPON_0 = 8;
    public const int STAGE_WEAPON_1 = 12;
    public const int STAGE_CASTLE_0 = 16;
    public const int STAGE_MAGIC_0 = 32;

    /// <summary>No smith has this number.</summary>
    public const int STAGE_PORT = 48;

    /// <summary>
    /// The village smith's four lists grow from 9 to 14, 19 and 20 recipes, and each holds all of
    /// the one before. A recipe added to one has to be added to the later ones too if this is to
    /// stay so.
    /// </summary>
    static readonly int[] RECIPE_FIRST_VILLAGE_SMITH_0 = [654, 655, 665, 666, 679, 688, 689, 705, 706];
    static readonly int[] RECIPE_FIRST_VILLAGE_SMITH_1 = [654, 655, 659, 665, 666, 679, 680, 688, 689, 690, 698, 705, 706, 707];
    static readonly int[] RECIPE_FIRST_VILLAGE_SMITH_2 =
    [
        654, 655, 659, 660, 665, 666, 679, 680, 685, 688, 689, 690, 695, 698, 704, 705, 706, 707, 713,
    ];
    static readonly int[] RECIPE_FIRST_VILLAGE_SMITH_3 =
    [
        654, 655, 659, 660, 665, 666, 679, 680, 685, 688, 689, 690, 695, 698, 704, 705, 706, 707, 713, 745,
    ];
    /// <summary>
    /// The sewing shop's lists grow in the same way, with 4, 12, 20 and 21 recipes.
    /// </summary>
    static readonly int[] RECIPE_FIRST_VILLAGE_SEWING_SHOP_0 = [714, 715, 716, 717];
    static readonly int[] RECIPE_FIRST_VILLAGE_SEWING_SHOP_1 = [714, 715, 716, 717, 718, 719, 722, 725, 729, 731, 734, 738];
    static readonly int[] RECIPE_FIRST_VILLAGE_SEWING_SHOP_2 =
    [
        714, 715, 716, 717, 718, 719, 720, 721, 722, 723, 725, 726, 729, 730, 731, 732, 734, 735, 738, 739,
    ];
    static readonly int[] RECIPE_FIRST_VILLAGE_SEWING_SHOP_3 =
    [
        714, 715, 716, 717, 718, 719, 720, 721, 722, 723, 725, 726, 729, 730, 731, 732, 746, 734, 735, 738, 739,
    ];
    static readonly int[] RECIPE_WEPON_VILLAGE_0 =
    [
        654, 655, 656, 657, 658, 659, 660, 661, 662, 663, 664, 757, 758, 759, 760, 761, 762, 763, 764, 765, 754, 755, 756,
    ];
    static readonly int[] RECIPE_WEPON_VILLAGE_1 =
    [
        665, 666, 667, 677, 678, 679, 680, 685, 687, 688, 689, 690, 695, 696, 697, 698, 704, 705, 706, 707, 713,
    ];
    /// <summary>
    /// The numbers don't rise throughout, as in 783, 781, 782, 780. Lookups keep this order, so
    /// sorting the array would change the order of the result.
    /// </summary>
    static readonly int[] RECIPE_CASLE_CITY =
    [
        654, 655, 656, 657, 658, 659, 665, 666, 667, 668, 669, 670, 671, 672, 673, 674, 675, 676, 681, 682, 683, 684, 686, 691,
        692, 693, 694, 699, 700, 701, 702, 703, 708, 709, 710, 711, 712, 777, 778, 779, 783, 781, 782, 780, 770, 771, 772, 776,
        774, 775, 773, 766, 767, 768, 769,
    ];
    static readonly int[] RECIPE_MAGIC_VILLAGE =
    [
        714, 715, 716, 717, 718, 719, 720, 721, 722, 723, 724, 725, 726, 727, 728, 729, 730, 731, 732, 733, 734, 735, 736, 737,
        738, 739, 740, 741, 742, 743, 744, 784,
    ];

    public static bool HasSmith(int shopNo) => ListOf(shopNo) is not null;

    /// <summary>Null for a number that no smith has.</summary>
    public RecipeItem[]? GetRecipeItems(int shopNo) => ListOf(shopNo) is { } itemIds ? GetShopItemDatas(itemIds) : null;

    /// <summary>
    /// A number that the table lacks is dropped without an error, so the result can be shorter than
    /// the input: of 9 numbers with one unknown, 8 recipes come back.
    /// </summary>
    public RecipeItem[] GetShopItemDatas(int[] itemIds) => [.. itemIds.Select(Find).OfType<RecipeItem>()];

    /// <summary>Null for an item that is no recipe of the table.</summary>
    public RecipeItem? Find(int recipeId) => ItemDatas.FirstOrDefault(recipe => recipe.RecipeID == recipeId);

    public MaterialItem? GetMaterialItems(int recipeId) => Find(recipeId)?.MaterialItems;

    /// <summary>
    /// This is the recipe's own array, not a copy, so a caller that writes to it changes the
    /// recipe.
    /// </summary>
    public int[]? GetRaceItems(int recipeId) => Find(recipeId)?.RaceItems;

    /// <summary>
    /// A new smith needs an arm here; a constant and a list alone leave HasSmith false.
    /// </summary>
    static int[]? ListOf(int shopNo) => shopNo switch
    {
        STAGE_VILLAGE_0 => RECIPE_FIRST_VILLAGE_SMITH_0,
        STAGE_VILLAGE_1 => RECIPE_FIRST_VILLAGE_SMITH_1,
        STAGE_VILLAGE_2 => RECIPE_FIRST_VILLAGE_SMITH_2,
        STAGE_VILLAGE_3 => RECIPE_FIRST_VILLAGE_SMITH_3,
        STAGE_VILLAGE_4 => RECIPE_FIRST_VILLAGE_SEWING_SHOP_0,
        STAGE_VILLAGE_5 => RECIPE_FIRST_VILLAGE_SEWING_SHOP_1,
        STAGE_VILLAGE_6 => RECIPE_FIRST_VILLAGE_SEWING_SHOP_2,
        STAGE_VILLAGE_7 => RECIPE_FIRST_VILLAGE_SEWING_SHOP_3,
        STAGE_WEAPON_0 => RECIPE_WEPON_VILLAGE_0,
        STAGE_WEAPON_1 => RECIPE_WEPON_VILLAGE_1,
        STAGE_CASTLE_0 => RECIPE_CASLE_CITY,
        STAGE_MAGIC_0 => RECIPE_MAGIC_VILLAGE,
        _ => null,
    };
}

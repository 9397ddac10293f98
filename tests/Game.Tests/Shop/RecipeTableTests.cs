/*
 * Checks the recipe table as a whole, some recipes field by field, and who may use what they make.
 * The tests only read the table, through lookups by smith, by recipe id and by the results for
 * each race.
 */
using Velmor.Game.Shop;

namespace Velmor.Game.Tests.Shop;

public sealed class RecipeTableTests
{
    readonly RecipeItemData table = new();

    [Fact]
    public void Every_recipe_stands_once_and_some_smith_makes_it()
    {
        // Numbers without a smith give null, which OfType drops, so gaps in the numbering do no
        // harm. The lengths below therefore follow the smiths' order but not their numbers.
        var smiths = Enumerable.Range(0, 100).Select(table.GetRecipeItems).OfType<RecipeItem[]>().ToList();

        Assert.Equal([9, 14, 19, 20, 4, 12, 20, 21, 23, 21, 55, 32], smiths.Select(recipes => recipes.Length));
        // A recipe id that stood twice would make the distinct count fall short of DATA_NUM.
        Assert.Equal(RecipeItemData.DATA_NUM, table.ItemDatas.DistinctBy(recipe => recipe.RecipeID).Count());
        Assert.Empty(table.ItemDatas.Except(smiths.SelectMany(recipes => recipes)));
    }

    [Theory]
    [InlineData(654, "2 19 37 53", 100, "478x1")]
    [InlineData(660, "8 26 43 59", 2500, "480x1 492x1 531x1")]
    [InlineData(661, "0 25 0 0", 5000, "480x1 526x1 510x1")]
    [InlineData(665, "147 147 147 147", 100, "477x1")]
    [InlineData(724, "271 271 271 271", 400, "485x2 490x1 535x1")]
    [InlineData(745, "15 31 47 64", 50000, "480x1 554x1")]
    [InlineData(757, "81 0 0 0", 65000, "482x2 588x2 521x1")]
    [InlineData(784, "0 0 295 0", 50000, "516x1 582x2 585x1")]
    public void A_recipe_has_its_own_results_price_and_materials(int id, string results, int price, string materials)
    {
        var recipe = table.Find(id)!;
        var needs = recipe.MaterialItems.Needs.Select(need => $"{need.Id}x{need.Quantity}");

        // The results are four item ids in a fixed order with 0 for no item, and a material such
        // as 485x2 means two of item 485.
        Assert.Equal((results, price, materials), (string.Join(' ', recipe.RaceItems), recipe.CraftMoney, string.Join(' ', needs)));
    }

    /// <summary>
    /// Recipe 661 has only its second result, 25, which serves tribe 1 and not tribe 0. A filled
    /// place is not enough: 724 has 271 in all four, yet tribe 2 is refused with gender 0 and
    /// accepted with gender 1.
    /// </summary>
    [Theory]
    [InlineData(661, 1, 0, true)]
    [InlineData(661, 0, 0, false)]
    [InlineData(724, 2, 0, false)]
    [InlineData(724, 2, 1, true)]
    [InlineData(728, 3, 1, false)]
    [InlineData(728, 3, 2, true)]
    public void Tribe_and_gender_decide_who_can_use_a_result(int recipe, int tribe, int gender, bool canUse) =>
        Assert.Equal(canUse, ShopController.CheckEquip(tribe, gender, table.GetRaceItems(recipe)!));
}

/*
 * Works out which plans a player can really forge, and compares that with the lists of the client.
 * The constructor gathers what can be had: sources from the tables, then from the scripts, which
 * also fill prizes and forged. CanForge combines these sets with the rules for equipment, and both
 * tests ask it for each of the eight kinds of member.
 */
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Desktop;
using Velmor.Game.CoreBridge;
using Velmor.Game.Shop;

namespace Velmor.Scenarios;

/// <summary>The client lists plans and materials; the world's scripts and tables say where they are found, and who forges.</summary>
public sealed class PlanTests
{
    const int Kinds = 8;

    // Weaker than what is had by then, no better, or against what no monster does.
    static readonly int[] leftOut =
    [
        657, 658, 661, 662, 663, 664, 675, 676, 677, 678, 684, 685, 686, 694, 702, 703, 711, 712, 714, 717, 718, 719, 722, 723, 725,
        727, 741, 744, 746, .. Enumerable.Range(755, 30),
    ];

    readonly RecipeItemData recipes = new();
    readonly HashSet<int> sources = [];
    readonly HashSet<int> forged = [];

    /// <summary>One at a time, to who has none. By kind of member: a man and a woman for each tribe in turn.</summary>
    readonly List<int[]> prizes = [];

    public PlanTests()
    {
        var tables = WorldContentTests.ReadTables();
        sources.UnionWith(tables.Monsters.Values.SelectMany(monster => monster.Drops));
        sources.UnionWith(tables.Rewards.SelectMany(row => row.Items).Select(item => (int)item));
        sources.UnionWith(tables.Post.Values.Select(post => post.Item));
        ReadScripts(tables.Items);
    }

    /// <summary>
    /// One kind that can forge a plan is enough. The comparison is exact, so a plan in leftOut that
    /// becomes available fails the test just as one that can no longer be had.
    /// </summary>
    [Fact]
    public void All_plans_but_those_left_out_are_found_and_can_be_forged()
    {
        var had = recipes.ItemDatas.Where(recipe => Enumerable.Range(0, Kinds).Any(kind => CanForge(kind, recipe)));
        Assert.Equal(leftOut, recipes.ItemDatas.Except(had).Select(recipe => recipe.RecipeID).Order());
    }

    /// <summary>
    /// Useful for a kind are the plans it can forge and the materials these need. Only prizes from
    /// 477 to 809 are judged; other prizes are passed over.
    /// </summary>
    [Fact]
    public void Nobody_wins_a_plan_or_a_material_that_he_has_no_use_for()
    {
        const int FirstMaterial = 477, LastPlan = 809;
        var useless = Enumerable.Range(0, Kinds).SelectMany(kind =>
        {
            var useful = recipes.ItemDatas.Where(recipe => CanForge(kind, recipe))
                .SelectMany(recipe => recipe.MaterialItems.Needs.Select(need => need.Id).Append(recipe.RecipeID));
            return prizes.Select(prize => prize[kind]).Where(item => item is >= FirstMaterial and <= LastPlan).Except(useful)
                .Select(item => $"{item} for kind {kind}");
        });
        Assert.Empty(useless);
    }

    unsafe void ReadScripts(CRomItemWork[] items)
    {
        using var run = new Run();
        using var scope = run.MakeCurrent();
        // The table is registered by its address, so the array is pinned and the scripts are read
        // inside this block.
        fixed (CRomItemWork* table = items)
        {
            GameProxy.RegisterWork((nint)table, (int)GameProxy.WorkType.Item);
            var counters = new ShopItemData();
            var scripts = Directory.GetFiles(Path.Combine(new Options().ContentFolder, "orvel", "us"), "*.cft");
            foreach (var line in scripts.SelectMany(File.ReadLines))
            {
                // Words must be parted by single spaces, as a double one would give an empty
                // entry. "prize 700 700" gives item 700 to all eight kinds, while a prize with two
                // different numbers is passed over. "likeness" needs eight numbers, one for each
                // kind, because CanHave looks them up by kind. Money is no item and is skipped.
                switch (line.Trim().Split(' '))
                {
                    case ["give" or "holds", var item, ..] when item != "money": sources.Add(int.Parse(item)); break;
                    case ["prize", var item, var last] when item == last: prizes.Add([.. Enumerable.Repeat(int.Parse(item), Kinds)]); break;
                    case ["likeness", .. var each]: prizes.Add([.. each.Select(int.Parse)]); break;
                    case ["shop", var number, "sells", ..]:
                        sources.UnionWith(counters.GetShopItems(int.Parse(number))!.Select(item => item.ItemID));
                        break;
                    case ["shop", var number, "forges", ..]:
                        forged.UnionWith(recipes.GetRecipeItems(int.Parse(number))!.Select(recipe => recipe.RecipeID));
                        break;
                }
            }
        }
    }

    /// <summary>
    /// The kind is split into tribe and sex: kind 5 is tribe 2, sex 1. The plan itself must be had
    /// as well as its materials.
    /// </summary>
    bool CanForge(int kind, RecipeItem recipe) =>
        ShopController.CheckEquip(kind / 2, kind % 2, recipe.RaceItems) && forged.Contains(recipe.RecipeID)
        && CanHave(kind, recipe.RecipeID, 1) && recipe.MaterialItems.Needs.All(need => CanHave(kind, need.Id, need.Quantity));

    /// <summary>
    /// What comes from a source can be gathered in any quantity. A prize is had once, so it meets a
    /// need of 1 but not of 2.
    /// </summary>
    bool CanHave(int kind, int item, int quantity) =>
        sources.Contains(item) || (quantity == 1 && prizes.Exists(prize => prize[kind] == item));
}

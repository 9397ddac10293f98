namespace Velmor.Game.Shop;

/// <param name="RaceItems">The result by tribe; 0 for a tribe that has no use for the recipe.</param>
/// <param name="CraftMoney">The price before the smith's ratio.</param>
public sealed record RecipeItem(int RecipeID, int[] RaceItems, int CraftMoney, MaterialItem MaterialItems);

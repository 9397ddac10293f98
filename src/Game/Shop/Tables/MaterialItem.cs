namespace Velmor.Game.Shop;

/// <summary>What a recipe uses up. Of the three places the first <see cref="Length"/> are taken; the others hold 0.</summary>
public sealed class MaterialItem(
    (int Id, int Quantity) first, (int Id, int Quantity) second = default, (int Id, int Quantity) third = default)
{
    public const int MAX_NUM = 3;

    public int[] ItemIDs { get; } = [first.Id, second.Id, third.Id];

    public int[] ItemQuantitys { get; } = [first.Quantity, second.Quantity, third.Quantity];

    public int Length => ItemQuantitys.Count(quantity => quantity > 0);

    public IEnumerable<(int Id, int Quantity)> Needs => ItemIDs.Zip(ItemQuantitys).Take(Length);
}

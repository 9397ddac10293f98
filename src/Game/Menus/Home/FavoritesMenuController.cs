/*
 * Refills the list whenever it is enabled, pairing the foods, ranked by the player's liking, with
 * the rows from the top.
 */
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Menus;

/// <summary>The eight foods, the one that the member likes best first.</summary>
public sealed class FavoritesMenuController : Component
{
    readonly Dictionary<int, ushort> favoriteFoodList = [];

    [Setting] FavoriteItemController[] favoriteItemList = [];
    [Setting] ItemIconSet foodIcons = null!;

    protected override void OnEnabled()
    {
        // Hidden first, so rows stay unseen without a ready player or a food of their own.
        foreach (var row in favoriteItemList) row.Owner.Active = false;
        if (Player.GetReadyPlayer() is not { } player) return;
        player.GetFavoriteFoods(favoriteFoodList);
        // Equal likings are ordered by the lower key, which keeps the order steady.
        var ranking = favoriteFoodList.OrderByDescending(food => food.Value).ThenBy(food => food.Key);
        // Zip stops at the shorter side.
        foreach (var (row, (food, liking)) in favoriteItemList.Zip(ranking))
        {
            var item = ItemCategory.ITEM_FOOD + food;
            row.Init(ItemTable.ShortName(item), foodIcons.OfItem(item), liking);
            row.Owner.Active = true;
        }
    }
}

/*
 * Draws a mark for each gender and a picture for each tribe. ShowCanCraftRace looks up the
 * recipe's results, sets marks and pictures, and returns whether gender or tribe decides. Init
 * must have run before it, with the shop controller alive, since it fetches the recipe table.
 */
using Velmor.Engine;

namespace Velmor.Game.Shop;

/// <summary>Shows who could use what a recipe makes, when the member can't. Its lists go by tribe.</summary>
public sealed class SmithRaceView : Component
{
    public const int MAN = 1, WOMAN = 2, ALL = MAN | WOMAN;

    /// <summary>
    /// The pictures and both lists of marks need an entry for each tribe, in the order of a
    /// recipe's results.
    /// </summary>
    [Setting] Image[] enabledImage = [];
    [Setting] Sprite enabledSprite = null!;
    [Setting] Sprite disabledSprite = null!;
    [Setting] SceneObject[] manMark = [];
    [Setting] SceneObject[] womanMark = [];

    RecipeItemData recipeItemData = null!;

    public enum DifferentType
    {
        RACE,
        GENDER,
        BOTH,
    }

    public void Init() => recipeItemData = ShopController.Instance!.GetRecipeItemData();

    public DifferentType ShowCanCraftRace(int recipeId)
    {
        Owner.Active = true;
        // The recipe must be in the table; for an unknown one this is null and the next line
        // throws.
        var craftItems = recipeItemData.GetRaceItems(recipeId)!;
        // Only the first tribe's result decides. With 275 there, the male marks alone show and all
        // tribes look enabled; with 0 the tribes are gone through below.
        if (GenderedItems.WearerOf(craftItems[0]) is { } gender)
        {
            ViewGenderImages(gender == GenderedItems.Male ? MAN : WOMAN);
            ToEnableImages();
            return DifferentType.GENDER;
        }
        foreach (var (tribe, result) in craftItems.Index())
        {
            var canUse = result != ShopController.NO_ITEM_NO;
            manMark[tribe].Active = womanMark[tribe].Active = canUse;
            enabledImage[tribe].Sprite = canUse ? enabledSprite : disabledSprite;
        }
        return DifferentType.RACE;
    }

    public void ViewGenderImages(int gender)
    {
        foreach (var mark in manMark) mark.Active = (gender & MAN) != 0;
        foreach (var mark in womanMark) mark.Active = (gender & WOMAN) != 0;
    }

    public void ToEnableImages()
    {
        foreach (var image in enabledImage) image.Sprite = enabledSprite;
    }

    public void HideRaceImages() => Owner.Active = false;
}

using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.WorldMap;

// The year counter.
partial class WorldMapUIController
{
    const float YEAR_NUM_IMAGE_SIZE = 20;
    const float MODIFIERS_IMAGE_SIZE_AMONG = 0.28f;
    const int InfinityDigit = 10;
    const string BounceIn = "BounceIn";

    static readonly Vector2 infinitySize = new(40, 40);

    [Setting] SceneObject digits = null!;
    [Setting] Animator yearAnimator = null!;
    [Setting] Sprite[] yearDigits = [];
    [Setting] Image yearDigitOne = null!;
    [Setting] Image yearDigitTwo = null!;
    [Setting] UiRect yearDigitSpace = null!;
    [Setting] Image yearModifier = null!;
    [Setting] VerticalLayout yearModifierLayout = null!;

    WorldMapPictures pictures = null!;
    int currentYear;
    bool yearSet;

    public void SetYear(int year)
    {
        if (!IsGameLoaded || year == currentYear) return;
        worldMap2D.SetYear(year);
        var isEndless = year >= YearSuffix.EndlessYear;
        var tens = year / 10 % 10;
        yearDigitOne.Owner.Active = isEndless || tens > 0;
        yearDigitSpace.Owner.Active = !isEndless && tens > 0;
        yearDigitTwo.Owner.Active = !isEndless;
        if (isEndless)
        {
            Show(yearDigitOne, yearDigits[InfinityDigit], infinitySize);
        }
        else
        {
            ShowDigit(yearDigitOne, tens);
            ShowDigit(yearDigitTwo, year % 10);
        }
        SetYearLanguageVariant(year);
        BounceYearIn();
        yearSet = true;
        currentYear = year;
    }

    static Vector2 SizeOf(Sprite sprite) => new(sprite.Area.Width, sprite.Area.Height);

    static void Show(Image image, Sprite sprite, Vector2 size)
    {
        image.Sprite = sprite;
        image.Get<UiRect>()!.SizeDelta = size;
    }

    void ShowDigit(Image image, int digit)
    {
        var sprite = yearDigits[digit];
        Show(image, sprite, SizeOf(sprite) * (YEAR_NUM_IMAGE_SIZE / sprite.Area.Height));
    }

    void SetYearLanguageVariant(int year)
    {
        var language = ApplicationController.Instance!.GetTextLanguage();
        var suffix = YearSuffix.Of(year, language);
        yearModifierLayout.Owner.Active = suffix is not null;
        if (suffix is null) return;

        var sprite = pictures.yearModifiers[suffix.Value];
        if (language is LanguageType.GR or LanguageType.IT) Show(yearModifier, sprite, SizeOf(sprite) * MODIFIERS_IMAGE_SIZE_AMONG);
        else yearModifier.Sprite = sprite;
        if (language == LanguageType.IT) yearModifierLayout.ChildAlignment = Alignment.UpperLeft;
    }

    void BounceYearIn()
    {
        digits.Active = true;
        yearAnimator.SetTrigger(BounceIn);
    }
}

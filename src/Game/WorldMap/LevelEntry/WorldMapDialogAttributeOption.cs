using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

/// <summary>Offers another element for the caravan's crystal.</summary>
public sealed class WorldMapDialogAttributeOption : WorldMapDialogOption
{
    const int SpecialElement = 16;

    /// <summary>In the order of their pictures. The colours are those of messages.</summary>
    static readonly (int Element, LevelEntryDialogText Name, int Color)[] Elements =
    [
        (WorldMapDialog.OPTIONVALUE_FIRE, LevelEntryDialogText.Fire, 2),
        (WorldMapDialog.OPTIONVALUE_WATER, LevelEntryDialogText.Water, 5),
        (WorldMapDialog.OPTIONVALUE_WIND, LevelEntryDialogText.Wind, 4),
        (WorldMapDialog.OPTIONVALUE_EARTH, LevelEntryDialogText.Earth, 6),
        (SpecialElement, LevelEntryDialogText.Special, 7),
    ];

    [Setting] Label changeAttribute1 = null!;

    public override bool IsDungeon => false;

    /// <summary>Empty for what is no element.</summary>
    public static Markup ColoredName(int element)
    {
        if (IndexOf(element) is not (>= 0 and var index)) return new Markup("");
        var (_, name, color) = Elements[index];
        var font = LanguageManager.Instance!.GetFontTag(QtxFontType.MAIN, color);
        // The label's own ink would darken the colour of the material.
        return new Markup($"{font}<color=#FFFFFF>{GameTextManager.GetMarkup(name)}</color></font>");
    }

    public void SetElementButton(int element, int optionValue, Action action)
    {
        Offer(optionValue, action);
        if (IndexOf(element) is >= 0 and var index) iconImage.Sprite = iconSprites[index];
        changeAttribute1.SetGameText(LevelEntryDialogText.ChangeCristalAttribute1, ColoredName(element));
    }

    static int IndexOf(int element) => Array.FindIndex(Elements, row => row.Element == element);
}

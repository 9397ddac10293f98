using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>A food, and a bar for how much the member likes it.</summary>
public sealed class FavoriteItemController : Component
{
    [Setting] Label itemName = null!;
    [Setting] Image icon = null!;
    [Setting] Slider gradeSlider = null!;
    [Setting] Image gradeColor = null!;

    /// <summary>High, middle and low.</summary>
    [Setting] Sprite[] gradeColors = [];

    public void Init(string itemName, Sprite icon, int grade)
    {
        this.itemName.SetLiteralText(itemName);
        this.icon.Sprite = icon;
        gradeSlider.SetSilently(grade);
        gradeColor.Sprite = gradeColors[grade switch
        {
            > 60 => 0,
            > 40 => 1,
            _ => 2,
        }];
    }
}

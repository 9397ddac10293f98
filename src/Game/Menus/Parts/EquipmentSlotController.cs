using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>A row with a name and an icon, for lists that have a fixed number of rows.</summary>
public class EquipmentSlotController : Component
{
    [Setting] protected Image backgroundImage = null!;
    [Setting] protected Button button = null!;

    /// <summary>Plain and selected.</summary>
    [Setting] protected Sprite[] backgroundSprites = [];

    [Setting] protected Label equipmentName = null!;
    [Setting] protected Image typeIcon = null!;
    [Setting] protected SceneObject? animatedCursor;
    [Setting] protected AnimatorLite? animator;

    /// <param name="id">0 for plain, 1 for selected; any higher one is an empty row, which is grey.</param>
    public void SetBackground(int id)
    {
        backgroundImage.Sprite = backgroundSprites[id == 1 ? 1 : 0];
        backgroundImage.ShowUsable(id <= 1);
    }

    public void SetName(string text) => equipmentName.SetLiteralText(text);

    public void SetTypeIcon(Sprite? sprite)
    {
        typeIcon.Sprite = sprite;
        typeIcon.Owner.Active = true;
    }

    public void HideIcon() => typeIcon.Owner.Active = false;

    public void SetEmpty()
    {
        SetName("");
        HideIcon();
    }

    public void SetCursor(bool visible) => animatedCursor?.Active = visible;

    public void AddOnClick(Action action) => button.Clicked.Add(action);

    public void InvokeButtonClick() => button.Clicked.Raise();

    /// <summary>Shows that an item is being picked for this row.</summary>
    public void SetInventoryTargetMode(bool on, bool animated)
    {
        if (!animated) animator?.GotoAndStopAt(on ? 1 : 0);
        else if (on) animator?.Play();
        else animator?.Reverse();
    }
}

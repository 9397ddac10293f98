/*
 * Changes the look of one area on request and keeps no state of its own beyond its pictures and
 * button; WorldMap2D decides what is open or chosen and calls the setters in the right order.
 */
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>One of the nine areas of the flat map, as a button.</summary>
public sealed class WorldMap2DArea : Component
{
    static readonly Color Grey = new(0.8f, 0.8f, 0.8f);

    [Setting] Image areaName = null!;
    [Setting] Image caravan = null!;
    [Setting] Image newDungeonUnlock = null!;
    [Setting] Button button = null!;

    /// <summary>Hides the land for as long as its name is unknown.</summary>
    [Setting] SceneObject clouds = null!;

    public Button GetButton() => button;

    public void SetName(Sprite plate)
    {
        areaName.Sprite = plate;
        areaName.SetNativeSize();
    }

    /// <summary>
    /// Takes the mark away for both values, so SetSelected(true) has to come after this call.
    /// </summary>
    public void SetLocked(bool isLocked)
    {
        areaName.Color = isLocked ? Grey : Color.White;
        SetSelected(false);
    }

    /// <summary>
    /// White lets the button's picture show and clear hides it. All three states get the same
    /// colour, so pointing at or pressing the button doesn't change the mark.
    /// </summary>
    public void SetSelected(bool isSelected) =>
        button.Colors.Normal = button.Colors.Highlighted = button.Colors.Pressed = isSelected ? Color.White : Color.Clear;

    public void SetCaravanActive(bool active) => caravan.Owner.Active = active;

    public void SetAreaNameActive(bool active)
    {
        areaName.Owner.Active = active;
        clouds.Active = !active;
    }

    public void SetNewDungeonUnlockActive(bool active) => newDungeonUnlock.Owner.Active = active;

    public (Selectable? Up, Selectable? Down, Selectable? Left, Selectable? Right) GetNavigation() =>
        (button.Up, button.Down, button.Left, button.Right);

    /// <summary>
    /// Null leaves no way in that direction.
    /// </summary>
    public void SetNavigation(Button? up, Button? down, Button? left, Button? right) =>
        (button.Up, button.Down, button.Left, button.Right) = (up, down, left, right);
}

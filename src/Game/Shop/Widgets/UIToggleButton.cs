using Velmor.Engine;

namespace Velmor.Game.Shop;

/// <summary>One of a counter's tabs. While it is on, it holds the cursor that all of them share.</summary>
public sealed class UIToggleButton : Component
{
    [Setting] Color offColor = new(0.5f, 0.5f, 0.5f);
    [Setting] Color onColor = Color.White;
    [Setting] SceneObject cursorPoint = null!;
    [Setting] UiRect cursor = null!;
    [Setting] Image buttonImage = null!;

    public Toggle toggle => field ??= Get<Toggle>()!;

    public void OnChange(bool is_on) => buttonImage.Color = is_on ? onColor : offColor;

    public void MoveCursor(bool is_on)
    {
        if (!is_on) return;
        cursor.Owner.SetParent(cursorPoint, keepWorldPlacement: false);
        cursor.Fill();
    }

    public void OnPush(bool is_on) => toggle.IsOn = is_on;

    public void ToToggleInteracive(bool toInteractive) => toggle.Interactable = toInteractive;

    protected override void OnStarted()
    {
        OnChange(toggle.IsOn);
        MoveCursor(toggle.IsOn);
        toggle.Changed.Add(OnChange);
        toggle.Changed.Add(MoveCursor);
    }
}

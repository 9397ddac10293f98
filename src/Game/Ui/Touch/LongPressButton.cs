using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Acts when it is pressed, and again every frame once it has been held for half a second.</summary>
public sealed class LongPressButton : Component, IPointerDown, IPointerUp
{
    const float holdThreshold = 0.5f;

    bool pointerDown;
    float holdTimer;

    public Signal firstAction { get; } = new();

    public Signal secondAction { get; } = new();

    public void ChangeEnable(bool enable) => Enabled = enable;

    public void OnPointerDown(PointerEvent e)
    {
        pointerDown = true;
        firstAction.Raise();
    }

    public void OnPointerUp(PointerEvent e) => Release();

    protected override void OnFrame()
    {
        if (!pointerDown) return;
        if (holdTimer < holdThreshold) holdTimer += World.Clock.Delta;
        else secondAction.Raise();
    }

    protected override void OnDisabled() => Release();

    void Release()
    {
        pointerDown = false;
        holdTimer = 0;
    }
}

namespace Velmor.Engine;

/// <summary>Holds a named button of the <see cref="VirtualControls"/> while a pointer presses its object.</summary>
public sealed class VirtualButton : Component, IPointerDown, IPointerUp
{
    bool isHeld;

    /// <summary>The name under which the button is asked for.</summary>
    [Setting] public string ButtonName { get; set; } = "";

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button != MouseButton.Left) return;
        isHeld = true;
        World.Get<VirtualControls>().Press(ButtonName);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) Release();
    }

    protected internal override void OnDisabled() => Release();

    void Release()
    {
        if (isHeld) World.Get<VirtualControls>().Release(ButtonName);
        isHeld = false;
    }
}

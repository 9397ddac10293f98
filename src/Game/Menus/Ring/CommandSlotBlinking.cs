using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The lamp of a command slot: lit while the slot is filled, blinking while it is selected.</summary>
public sealed class CommandSlotBlinking : Component
{
    [Setting] Image onImage = null!;
    [Setting] Image offImage = null!;

    bool blinkingOn = true;

    public bool startBlinkingOn { get; private set; }

    public bool IsLit => onImage.Color.A > 0;

    public void SetSlot(bool on)
    {
        onImage.Color = onImage.Color.WithAlpha(on ? 1 : 0);
        offImage.Color = offImage.Color.WithAlpha(on ? 0 : 1);
    }

    public void StartBlinking()
    {
        startBlinkingOn = true;
        SetSlot(true);
    }

    public void Blink()
    {
        if (!startBlinkingOn) return;
        SetSlot(blinkingOn);
        blinkingOn = !blinkingOn;
    }

    public void StopBlinking()
    {
        startBlinkingOn = false;
        SetSlot(false);
        blinkingOn = true;
    }

    protected override void OnCreated() => SetSlot(false);
}

namespace Velmor.Engine;

/// <summary>A control that is pressed.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    /// <summary>Raised by a click, a tap or the confirm button.</summary>
    public Signal Clicked { get; } = new();

    /// <summary>Does what a click does, if the button isn't locked.</summary>
    public void Press()
    {
        if (IsRunning && IsInteractable) Clicked.Raise();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) Press();
    }

    public virtual void OnSubmit(EventData e) => Press();
}

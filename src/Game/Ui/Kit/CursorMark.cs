using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The cursor of keys and pad: a bright frame around a control, and an arrow that points at it.</summary>
[ShowsOnly]
public sealed class CursorMark : Component
{
    [Setting] SceneObject frame = null!;
    [Setting] SceneObject arrow = null!;

    /// <summary>False leaves it to the screen, which then switches the cursor's object on and off.</summary>
    [Setting] bool followsSelection = true;

    InputState input = null!;
    EventSystem events = null!;

    protected override void OnEnabled()
    {
        input = World.Get<InputState>();
        events = World.Get<UserInterface>().Events;
        OnLateFrame();
    }

    protected override void OnLateFrame()
    {
        var isSteered = input.LastDevice != InputDevice.Pointer;
        // What a screen has marked itself stays marked for the pointer too: there a first click often only chooses.
        frame.Active = !followsSelection || isSteered && events.Selected is { } selected && selected == Owner.Parent;
        arrow.Active = frame.Active && isSteered;
    }
}

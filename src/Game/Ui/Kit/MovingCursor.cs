using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The one cursor of a screen that reads the pad itself. It shows while keys or a pad are used.</summary>
[ShowsOnly]
public sealed class MovingCursor : UiComponent
{
    [Setting] SceneObject mark = null!;

    public void MoveTo(Component control)
    {
        Owner.SetParent(control.Owner, keepWorldPlacement: false);
        Owner.SiblingIndex = 0;
        Rect.Fill();
        Owner.Active = true;
    }

    public void Hide() => Owner.Active = false;

    protected override void OnLateFrame() => mark.Active = World.Get<InputState>().LastDevice != InputDevice.Pointer;
}

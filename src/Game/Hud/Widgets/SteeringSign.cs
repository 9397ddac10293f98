using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Lets what is below its object be seen only while the stick walks on behind a menu, and other keys choose in it.</summary>
public sealed class SteeringSign : Component
{
    CanvasGroup group = null!;

    protected override void OnEnabled()
    {
        group = Owner.GetOrAdd<CanvasGroup>();
        OnLateFrame();
    }

    protected override void OnLateFrame()
    {
        var stickWalks = PadController.Instance?.GetIsCombineDigitalAxis() == false;
        group.Alpha = stickWalks && World.Get<InputState>().LastDevice != InputDevice.Pointer ? 1 : 0;
    }
}

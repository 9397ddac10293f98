using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Lets what is below its object be seen and touched only while the player uses mouse or finger.</summary>
public sealed class PointerOnly : Component
{
    /// <summary>The other way round: only while keys or a pad are used.</summary>
    [Setting] bool inverted;

    CanvasGroup group = null!;
    InputState input = null!;

    protected override void OnEnabled()
    {
        group = Owner.GetOrAdd<CanvasGroup>();
        input = World.Get<InputState>();
        OnLateFrame();
    }

    protected override void OnLateFrame()
    {
        group.BlocksTouches = (input.LastDevice == InputDevice.Pointer) != inverted;
        group.Alpha = group.BlocksTouches ? 1 : 0;
    }
}

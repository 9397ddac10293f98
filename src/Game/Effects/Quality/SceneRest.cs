using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>
/// On the group of a screen that all but hides the scene. Where drawing is dear, the scene stands still while the group is fully there.
/// </summary>
public sealed class SceneRest : Component
{
    CanvasGroup group = null!;
    Camera? resting;

    protected override void OnCreated() => group = Get<CanvasGroup>()!;

    protected override void OnLateFrame() =>
        Rest(group.Alpha >= 1 && !DrawingSystem.Of(World).AffordsOrnaments ? Current.MainCamera : null);

    protected override void OnDisabled() => Rest(null);

    void Rest(Camera? camera)
    {
        if (camera == resting) return;
        resting?.Rests = false;
        resting = camera;
        resting?.Rests = true;
    }
}

using R3;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>Tells whether the main camera still draws the renderer beside it.</summary>
public sealed class PlayerVisibleWatcher : Component
{
    readonly ReactiveProperty<bool> isVisible = new(true);
    Camera? mainCamera;
    bool wasDrawn = true;

    /// <summary>False after a whole frame in which it was not drawn, true again as soon as it is.</summary>
    public ReadOnlyReactiveProperty<bool> IsVisible => isVisible;

    protected override void OnCreated()
    {
        mainCamera = Current.MainCamera;
        Get<Renderer>()?.AboutToBeDrawn += OnAboutToBeDrawn;
    }

    protected override void OnFrame()
    {
        isVisible.Value = wasDrawn;
        wasDrawn = false;
    }

    protected override void OnDestroyed()
    {
        Get<Renderer>()?.AboutToBeDrawn -= OnAboutToBeDrawn;
        isVisible.Dispose();
    }

    void OnAboutToBeDrawn(Camera camera)
    {
        if (camera != mainCamera) return;
        wasDrawn = true;
        isVisible.Value = true;
    }
}

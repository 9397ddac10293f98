using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Destroys its object late in the frame in which somebody asks for it, and tells others before.</summary>
public sealed class LateDestroy : Component
{
    Action? onDestroyCallback;

    public bool NeedDestroy { get; set; }

    public void AddOnDestroyCallback(Action callback) => onDestroyCallback += callback;

    /// <summary>Calls the callbacks and drops them.</summary>
    public void InvokeCallback()
    {
        var callbacks = onDestroyCallback;
        onDestroyCallback = null;
        callbacks.Tell(World.Log, static callback => callback());
    }

    protected override void OnLateFrame()
    {
        if (!NeedDestroy) return;
        InvokeCallback();
        Owner.Destroy();
    }

    protected override void OnDestroyed() => InvokeCallback();
}

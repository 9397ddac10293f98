using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Tells others that its object is being destroyed, while the object can still be read.</summary>
public sealed class OnDestroyHandler : Component
{
    Action<SceneObject>? callback;

    /// <summary>A callback that is already there isn't added again.</summary>
    public void AddOnDestroyCallback(Action<SceneObject> added)
    {
        callback -= added;
        callback += added;
    }

    protected override void OnDestroyed() => callback.Tell(World.Log, listener => listener(Owner));
}

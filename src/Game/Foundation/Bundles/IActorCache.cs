using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>What the permanent bundles need of the component that keeps models at hand.</summary>
public interface IActorCache
{
    /// <summary>Keeps a copy of a model for the whole run.</summary>
    void RegisterCache(SceneObject template, string name);
}

using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Shows a model's reflection while it stands above a reflecting floor.</summary>
public sealed class ActorMirror : Component
{
    // WAITS: ActorMirror.Setup
    public void Setup() { }
}

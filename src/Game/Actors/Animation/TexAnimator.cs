using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Changes the expression of a face by moving its texture.</summary>
public sealed class TexAnimator : Component
{
    // WAITS: TexAnimator.Change
    public void Change(string texAnimName) { }
}

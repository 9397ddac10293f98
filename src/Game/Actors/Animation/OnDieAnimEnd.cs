using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Removes the animated object when it leaves the state that carries this.</summary>
public sealed class OnDieAnimEnd : StateBehaviour
{
    public override void OnLeft(Animator animator) => animator.Owner.Destroy();
}

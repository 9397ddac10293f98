namespace Velmor.Engine;

/// <summary>
/// Something that happens when an animator leaves a state. One behaviour serves all animators, so it keeps nothing about them.
/// </summary>
public abstract class StateBehaviour : DataAsset
{
    public abstract void OnLeft(Animator animator);
}

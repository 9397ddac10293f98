namespace Velmor.Engine;

/// <summary>A component that works with the rectangle of its object, and gives it one when it has none.</summary>
public abstract class UiComponent : Component
{
    UiRect? rect;

    public UiRect Rect => rect ??= Owner.GetOrAdd<UiRect>();

    protected internal override void OnCreated() => _ = Rect;
}

/*
 * Gives pooled list rows one shape: a subclass must fill itself in UpdateItem and overrides the
 * empty hooks only where it reacts.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>A row of an <see cref="InfiniteScroll"/>.</summary>
public abstract class ScrollItemBase : UiComponent, IPoolItem
{
    public UiRect RectTransform => Rect;

    /// <summary>Shows these values.</summary>
    public abstract void UpdateItem(params object?[] objects);

    /// <summary>
    /// Resets position and scale only; rotation and the active switch stay as they were.
    /// </summary>
    public virtual void FreePoolItem()
    {
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalScale = Vector3.One;
    }

    public virtual void OnClick() { }

    public virtual int GetID() => 0;

    public virtual void SetSelected() { }

    public virtual void SetUnselected() { }

    public virtual void SetVisible(bool enabled) { }

    /// <summary>
    /// InfiniteScrollLimited switches off rows whose index is outside 0 to max - 1.
    /// </summary>
    public void SetActive(bool active) => Owner.Active = active;
}

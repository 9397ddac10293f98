using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Lets the vertical scroll view on its object come to rest on whole steps, and holds it inside its ends.</summary>
public sealed class SnapScrollRect : Component, IInitializeDrag, IEndDrag
{
    const float upperLimit = 0;

    [Setting] float itemSize = 100;

    /// <summary>The part of the remaining way that a glide covers in a second.</summary>
    [Setting] float speedMultiplyer = 1;

    /// <summary>A glide ends within this distance of its step.</summary>
    [Setting] float snapDistance = 15;

    ScrollView scrollRect = null!;
    Vector2? targetPosition;
    Action<int>? changedCallback;

    public int MaxCount => (int)MathF.Floor(Content.Size.Y / itemSize);

    public float SnapSize => itemSize / 2;

    UiRect Content => scrollRect.Content!;

    /// <summary>This callback alone is told the step that a drag has chosen.</summary>
    public void AddCallback(Action<int>? callback) => changedCallback = callback;

    /// <summary>Ends a glide where it is.</summary>
    public void RefreshScrolling() => targetPosition = null;

    public void OnInitializeDrag(PointerEvent e) => RefreshScrolling();

    public void OnEndDrag(PointerEvent e)
    {
        var position = Content.AnchoredPosition;
        var step = (int)MathF.Floor((position.Y + SnapSize) / itemSize);
        targetPosition = position with { Y = step * itemSize };
        changedCallback?.Invoke(step);
    }

    protected override void OnCreated() => scrollRect = Get<ScrollView>()!;

    protected override void OnFrame()
    {
        var position = Content.AnchoredPosition;
        var lowerLimit = MathF.Max(Content.Size.Y - itemSize, upperLimit);
        var inside = Math.Clamp(position.Y, upperLimit, lowerLimit);
        scrollRect.Enabled = inside == position.Y;
        if (!scrollRect.Enabled) Content.AnchoredPosition = position with { Y = inside };
        else if (targetPosition is { } target) Glide(position, target);
    }

    void Glide(Vector2 position, Vector2 target)
    {
        scrollRect.StopMovement();
        if (MathF.Abs(position.Y - target.Y) > snapDistance)
        {
            Content.AnchoredPosition = Vector2.Lerp(position, target, MathF.Min(World.Clock.Delta * speedMultiplyer, 1));
            return;
        }
        Content.AnchoredPosition = target;
        RefreshScrolling();
    }
}

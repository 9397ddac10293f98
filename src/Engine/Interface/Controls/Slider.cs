using System.Numerics;

namespace Velmor.Engine;

/// <summary>The way in which a slider's value grows.</summary>
public enum SliderDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

/// <summary>A control that sets a number by moving a handle.</summary>
public sealed class Slider : Selectable, IInitializeDrag, IDrag
{
    /// <summary>Parts of the whole way that one move by keys or pad makes when the values aren't whole.</summary>
    const float Step = 0.1f;

    float min, max = 1f, current;
    bool wholeNumbers;
    Vector2 grip;

    /// <summary>Told the new value.</summary>
    public Signal<float> Changed { get; } = new();

    [Setting] public float Min { get => min; set { min = value; Place(); } }

    [Setting] public float Max { get => max; set { max = value; Place(); } }

    [Setting] public bool WholeNumbers { get => wholeNumbers; set { wholeNumbers = value; Value = current; } }

    [Setting] public SliderDirection Direction { get; set; }

    /// <summary>Reaches from the beginning of its parent to the value.</summary>
    [Setting] public UiRect? Fill { get; set; }

    /// <summary>Stands at the value within its parent.</summary>
    [Setting] public UiRect? Handle { get; set; }

    [Setting]
    public float Value
    {
        get => wholeNumbers ? MathF.Round(current) : current;
        set
        {
            var old = Value;
            SetSilently(value);
            if (Value != old && IsRunning) Changed.Raise(Value);
        }
    }

    /// <summary>The value from 0 to 1.</summary>
    public float Part
    {
        get => max == min ? 0f : Math.Clamp((Value - min) / (max - min), 0f, 1f);
        set => Value = min + (max - min) * value;
    }

    int Axis => Direction is SliderDirection.LeftToRight or SliderDirection.RightToLeft ? 0 : 1;

    bool IsReversed => Direction is SliderDirection.RightToLeft or SliderDirection.TopToBottom;

    /// <summary>Changes the value without telling anybody.</summary>
    public void SetSilently(float value)
    {
        current = IsCreated ? Math.Clamp(value, MathF.Min(min, max), MathF.Max(min, max)) : value;
        Place();
    }

    // The first touch already sets the value, so the drag has no way to go before it begins.
    public void OnInitializeDrag(PointerEvent e) => e.UsesDragThreshold = false;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!MayMove(e)) return;
        grip = Vector2.Zero;
        if (Handle.OrNull() is { } handle && e.Hit.Canvas is { } canvas
            && canvas.TryScreenToLocal(e.Position, handle, out var local) && handle.Area.Contains(local)) grip = local - handle.Area.Center;
        else MoveTo(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (MayMove(e)) MoveTo(e);
    }

    public override void OnMove(MoveEvent e)
    {
        var isAcross = e.Direction is MoveDirection.Left or MoveDirection.Right;
        if (!IsInteractable || isAcross != (Axis == 0))
        {
            base.OnMove(e);
            return;
        }
        var grows = (e.Direction is MoveDirection.Right or MoveDirection.Up) != IsReversed;
        var step = wholeNumbers ? 1f : (max - min) * Step;
        Value += grows ? step : -step;
        e.Used = true;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        SetSilently(current);
    }

    bool MayMove(PointerEvent e) => IsInteractable && e.Button == MouseButton.Left;

    void MoveTo(PointerEvent e)
    {
        if ((Handle.OrNull() ?? Fill.OrNull())?.ParentRect is not { } track || e.PressHit.Canvas.OrNull() is not { } canvas) return;
        if (!canvas.TryScreenToLocal(e.Position, track, out var local)) return;
        var part = (local - grip - track.Area.Min)[Axis] / MathF.Max(track.Area.Size[Axis], 0.001f);
        Part = Math.Clamp(IsReversed ? 1f - part : part, 0f, 1f);
    }

    void Place()
    {
        var place = IsReversed ? 1f - Part : Part;
        if (Fill.OrNull() is { } fill)
        {
            var (from, until) = (Vector2.Zero, Vector2.One);
            if (IsReversed) from[Axis] = place;
            else until[Axis] = place;
            (fill.AnchorMin, fill.AnchorMax) = (from, until);
        }
        if (Handle.OrNull() is { } handle)
        {
            var (from, until) = (Vector2.Zero, Vector2.One);
            from[Axis] = until[Axis] = place;
            (handle.AnchorMin, handle.AnchorMax) = (from, until);
        }
    }
}

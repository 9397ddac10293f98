namespace Velmor.Engine;

/// <summary>What decides a length.</summary>
public enum FitMode
{
    /// <summary>The rectangle's own settings.</summary>
    Unconstrained,
    /// <summary>The least that its content needs.</summary>
    Min,
    /// <summary>What its content prefers.</summary>
    Preferred,
}

/// <summary>Makes an object as large as its content: its text, its picture or the children that a layout group arranges.</summary>
public sealed class ContentSizeFitter : UiComponent, IResized
{
    FitMode horizontal, vertical;

    [Setting]
    public FitMode Horizontal
    {
        get => horizontal;
        set { horizontal = value; MarkLayout(); }
    }

    [Setting]
    public FitMode Vertical
    {
        get => vertical;
        set { vertical = value; MarkLayout(); }
    }

    public void OnResized() => MarkLayout();

    internal void Fit(int axis)
    {
        var mode = axis == 0 ? horizontal : vertical;
        if (mode == FitMode.Unconstrained) return;
        var needs = Measuring.Needs(Owner, axis);
        var size = Rect.Size;
        size[axis] = mode == FitMode.Min ? needs.Min : needs.Preferred;
        if (size != Rect.Size) Rect.Size = size;
    }

    protected internal override void OnEnabled() => MarkLayout();

    void MarkLayout()
    {
        if (IsRunning) LayoutQueue.Mark(Owner);
    }
}

namespace Velmor.Engine;

/// <summary>Tells layout groups how large its object should be, whatever it shows. Negative values leave it to the content.</summary>
public sealed class LayoutElement : UiComponent
{
    float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;
    bool ignoreLayout;

    /// <summary>Lets the object stay where it is while its neighbours are arranged.</summary>
    [Setting] public bool IgnoreLayout { get => ignoreLayout; set => Set(ref ignoreLayout, value); }

    [Setting] public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }

    [Setting] public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    [Setting] public float PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }

    [Setting] public float PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    [Setting] public float FlexibleWidth { get => flexibleWidth; set => Set(ref flexibleWidth, value); }

    [Setting] public float FlexibleHeight { get => flexibleHeight; set => Set(ref flexibleHeight, value); }

    internal LayoutNeeds Override(LayoutNeeds content, int axis)
    {
        var (min, preferred, flexible) = axis == 0
            ? (minWidth, preferredWidth, flexibleWidth)
            : (minHeight, preferredHeight, flexibleHeight);
        var needs = new LayoutNeeds(
            min >= 0 ? min : content.Min,
            preferred >= 0 ? preferred : content.Preferred,
            flexible >= 0 ? flexible : content.Flexible);
        return needs with { Preferred = MathF.Max(needs.Min, needs.Preferred) };
    }

    protected internal override void OnEnabled() => LayoutQueue.Mark(Owner);

    protected internal override void OnDisabled() => LayoutQueue.Mark(Owner);

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (IsRunning) LayoutQueue.Mark(Owner);
    }
}

/*
 * Clicks, submits and assignments all end in Set, which ignores an unchanged state. It then
 * updates the mark, the group's other toggles and the listeners, in that order. Group rules and
 * signals apply only while the toggle runs.
 */
namespace Velmor.Engine;

/// <summary>A control that is on or off.</summary>
public sealed class Toggle : Selectable, IPointerClick, ISubmit
{
    bool isOn;
    Graphic? mark;
    ToggleGroup? group;

    /// <summary>Told the new state.</summary>
    public Signal<bool> Changed { get; } = new();

    [Setting]
    public bool IsOn
    {
        get => isOn;
        set => Set(value, tell: true);
    }

    /// <summary>Shown while the toggle is on.</summary>
    [Setting]
    public Graphic? Mark
    {
        get => mark.OrNull();
        set { mark = value; ShowMark(); }
    }

    /// <summary>Of the toggles in one group at most one is on.</summary>
    [Setting]
    public ToggleGroup? Group
    {
        get => group.OrNull();
        // The old group is left before the field changes, because Group reads that field; a toggle
        // that isn't running joins in OnEnabled.
        set
        {
            Group?.Remove(this);
            group = value;
            if (IsRunning) Group?.Add(this);
        }
    }

    /// <summary>Changes the state without telling anybody.</summary>
    public void SetSilently(bool on) => Set(on, tell: false);

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left && IsInteractable) IsOn = !isOn;
    }

    public void OnSubmit(EventData e)
    {
        if (IsInteractable) IsOn = !isOn;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Group?.Add(this);
        ShowMark();
    }

    protected internal override void OnDisabled()
    {
        Group?.Remove(this);
        base.OnDisabled();
    }

    void Set(bool on, bool tell)
    {
        if (isOn == on) return;
        // When the group refuses, IsOn still reads true after being set to false, and nobody is
        // told.
        if (!on && IsRunning && Group is { } g && !g.MaySwitchOff(this)) return;
        isOn = on;
        ShowMark();
        if (!IsRunning) return;
        // Listeners hear of this change after the others were switched off, even if that step
        // throws.
        try
        {
            if (on) Group?.SwitchOffOthers(this, tell);
        }
        finally
        {
            if (tell) Changed.Raise(on);
        }
    }

    void ShowMark()
    {
        if (Mark is { } shown) shown.Enabled = isOn;
    }
}

namespace Velmor.Engine;

/// <summary>What a control shows of itself.</summary>
public enum ControlState
{
    Normal,
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}

/// <summary>The tint that a control's graphic takes in each state; it multiplies the graphic's own colour.</summary>
public sealed class ControlColors
{
    [Setting] public Color Normal { get; set; } = Color.White;

    [Setting] public Color Highlighted { get; set; } = new(0.96f, 0.96f, 0.96f);

    [Setting] public Color Pressed { get; set; } = new(0.78f, 0.78f, 0.78f);

    [Setting] public Color Selected { get; set; } = new(0.96f, 0.96f, 0.96f);

    [Setting] public Color Disabled { get; set; } = new(0.78f, 0.78f, 0.78f, 0.5f);

    internal Color Of(ControlState state) => state switch
    {
        ControlState.Highlighted => Highlighted,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>The sprites that a control's image takes in place of its own; an empty one leaves its own.</summary>
public sealed class ControlSprites
{
    [Setting] public Sprite? Highlighted { get; set; }

    [Setting] public Sprite? Pressed { get; set; }

    [Setting] public Sprite? Selected { get; set; }

    [Setting] public Sprite? Disabled { get; set; }

    internal Sprite? Of(ControlState state) => state switch
    {
        ControlState.Highlighted => Highlighted.OrNull(),
        ControlState.Pressed => Pressed.OrNull(),
        ControlState.Selected => Selected.OrNull(),
        ControlState.Disabled => Disabled.OrNull(),
        _ => null,
    };
}

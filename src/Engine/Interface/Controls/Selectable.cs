using System.Numerics;

namespace Velmor.Engine;

/// <summary>A control that can be selected, knows its neighbours, and shows whether it is touched, selected or locked.</summary>
public class Selectable : UiComponent, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelect, IDeselect, IMove
{
    UserInterface ui = null!;
    Graphic? target;
    Sprite? ownSprite;
    bool interactable = true, isInside, isPressed, isSelected;

    /// <summary>The control's own switch; the groups above it can lock it too.</summary>
    [Setting]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (IsRunning) RefreshLook();
        }
    }

    /// <summary>True when neither the control nor a group above it is locked.</summary>
    public bool IsInteractable => interactable && CanvasGroup.All(Owner, static g => g.Interactable);

    /// <summary>The graphic that shows the control's state; the one on the same object unless set.</summary>
    [Setting] public Graphic? Target { get => target.OrNull() ?? Get<Graphic>(); set => target = value; }

    [Setting] public ControlColors Colors { get; set; } = new();

    /// <summary>Null when the control changes only its colour.</summary>
    [Setting] public ControlSprites? Sprites { get; set; }

    [Setting] public NavigationMode Navigation { get; set; }

    [Setting] public Selectable? Up { get; set; }

    [Setting] public Selectable? Down { get; set; }

    [Setting] public Selectable? Left { get; set; }

    [Setting] public Selectable? Right { get; set; }

    /// <summary>What the control shows at the moment.</summary>
    public ControlState State =>
        !IsInteractable ? ControlState.Disabled
        : isPressed ? ControlState.Pressed
        : isSelected ? ControlState.Selected
        : isInside ? ControlState.Highlighted
        : ControlState.Normal;

    /// <summary>Makes this the selected object.</summary>
    public void Select() => ui.Events.Select(Owner);

    public virtual void OnPointerEnter(PointerEvent e) => Change(ref isInside, true);

    public virtual void OnPointerExit(PointerEvent e) => Change(ref isInside, false);

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button != MouseButton.Left) return;
        if (IsInteractable && Navigation != NavigationMode.None) e.Events.Select(Owner);
        Change(ref isPressed, true);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) Change(ref isPressed, false);
    }

    public virtual void OnSelect(EventData e) => Change(ref isSelected, true);

    public virtual void OnDeselect(EventData e) => Change(ref isSelected, false);

    public virtual void OnMove(MoveEvent e)
    {
        if (Neighbour(e.Direction) is not { } next) return;
        e.Used = true;
        next.Select();
    }

    /// <summary>The control that a move in this direction leads to.</summary>
    public Selectable? Neighbour(MoveDirection direction) => Navigation switch
    {
        NavigationMode.Explicit => Reachable(direction switch
        {
            MoveDirection.Left => Left,
            MoveDirection.Up => Up,
            MoveDirection.Right => Right,
            MoveDirection.Down => Down,
            _ => null,
        }),
        NavigationMode.Automatic when direction != MoveDirection.None => Engine.Navigation.Nearest(this, direction switch
        {
            MoveDirection.Left => -Vector2.UnitX,
            MoveDirection.Up => Vector2.UnitY,
            MoveDirection.Right => Vector2.UnitX,
            _ => -Vector2.UnitY,
        }, ui.Selectables),
        _ => null,
    };

    internal void RefreshLook()
    {
        if (Target is not { } graphic) return;
        var state = State;
        graphic.Tint = Colors.Of(state);
        if (Sprites is null || graphic is not Image image) return;
        ownSprite ??= image.Sprite;
        image.Sprite = Sprites.Of(state) ?? ownSprite;
    }

    protected internal override void OnEnabled()
    {
        ui = World.Get<UserInterface>();
        ui.Selectables.Add(this);
        RefreshLook();
    }

    protected internal override void OnDisabled()
    {
        ui.Selectables.Remove(this);
        isInside = false;
        isPressed = false;
        isSelected = false;
        if (ReferenceEquals(ui.Events.Selected, Owner)) ui.Events.Select(null);
        if (Target is { } graphic) graphic.Tint = Color.White;
    }

    static Selectable? Reachable(Selectable? control) => control.Exists() && control.IsRunning ? control : null;

    void Change(ref bool field, bool value)
    {
        field = value;
        RefreshLook();
    }
}

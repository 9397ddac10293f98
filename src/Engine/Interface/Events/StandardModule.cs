using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// Plain control by mouse, fingers, keys and pad: moves go from control to control, one button confirms, one cancels.
/// </summary>
public sealed class StandardModule : InputModule
{
    /// <summary>Half of a stick's way at least counts as a move.</summary>
    const float DeadZone = 0.5f;

    InputState input = null!;
    PointerTracker pointers = null!;
    MoveEvent move = null!;
    MoveDirection lastDirection;
    double nextMove;

    /// <summary>The axes that move the selection across.</summary>
    [Setting] public string[] HorizontalAxes { get; set; } = ["Horizontal", "HorizontalDigit"];

    /// <summary>The axes that move the selection up and down.</summary>
    [Setting] public string[] VerticalAxes { get; set; } = ["Vertical", "VerticalDigit"];

    [Setting] public string SubmitButton { get; set; } = "Submit";

    [Setting] public string CancelButton { get; set; } = "Cancel";

    /// <summary>Seconds from the first step to the second while a direction is held.</summary>
    [Setting] public float RepeatDelay { get; set; } = 0.4f;

    /// <summary>Seconds between all further steps.</summary>
    [Setting] public float RepeatInterval { get; set; } = 0.15f;

    public override void ActivateModule()
    {
        if (Events.Selected is null) Events.Select(Events.FirstSelected);
    }

    public override void DeactivateModule()
    {
        pointers.Clear();
        Events.Select(null);
    }

    public override void Process()
    {
        var data = Events.Fresh();
        InterfaceEvents.UpdateSelected.Send(Events.Selected, data);
        if (Events.SendsNavigation && !data.Used) Navigate();
        pointers.Process();
    }

    public override bool IsPointerOver(int pointerId) => pointers.IsOverInterface(pointerId);

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        input = World.Get<InputState>();
        pointers = new PointerTracker(Events, input, World.Clock);
        move = new MoveEvent(Events);
    }

    void Navigate()
    {
        var vector = new Vector2(Strongest(HorizontalAxes), Strongest(VerticalAxes));
        var direction = MoveEvent.DirectionOf(vector, DeadZone);
        var now = World.Clock.UnscaledNow;
        if (direction != MoveDirection.None && (direction != lastDirection || now >= nextMove))
        {
            nextMove = now + (direction != lastDirection ? RepeatDelay : RepeatInterval);
            (move.Vector, move.Direction, move.Used) = (vector, direction, false);
            if (Events.Selected is null) Events.Select(Events.FirstSelected);
            else InterfaceEvents.Move.Send(Events.Selected, move);
        }
        lastDirection = direction;
        if (input.WentDown(SubmitButton)) InterfaceEvents.Submit.Send(Events.Selected, Events.Fresh());
        if (input.WentDown(CancelButton)) InterfaceEvents.Cancel.Send(Events.Selected, Events.Fresh());
    }

    float Strongest(string[] axes)
    {
        var strongest = 0f;
        foreach (var axis in axes)
            if (MathF.Abs(input.RawAxis(axis)) > MathF.Abs(strongest)) strongest = input.RawAxis(axis);
        return strongest;
    }
}

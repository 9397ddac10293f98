/*
 * Reads one axis, one button and the pointers in Process and passes them on as interface events to
 * the selected object. OnEnabled fetches what Process and the pointer methods rely on, so it has
 * to run before them.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

/// <summary>The least that a game's own input module does: one axis moves the selection, one button confirms.</summary>
sealed class PlainModule : InputModule
{
    InputState input = null!;
    PointerTracker pointers = null!;
    /// <summary>
    /// One event object serves all frames, so Process resets Used before sending it again.
    /// </summary>
    MoveEvent move = null!;

    /// <summary>
    /// An existing selection is kept; FirstSelected only fills a gap.
    /// </summary>
    public override void ActivateModule() => Events.Select(Events.Selected ?? Events.FirstSelected);

    public override void DeactivateModule() => pointers.Clear();

    public override bool IsPointerOver(int pointerId) => pointers.IsOverInterface(pointerId);

    public override void Process()
    {
        var way = new Vector2(input.RawAxis("Horizontal"), 0);
        (move.Vector, move.Direction, move.Used) = (way, MoveEvent.DirectionOf(way, 0.5f), false);
        if (move.Direction != MoveDirection.None) InterfaceEvents.Move.Send(Events.Selected, move);
        if (input.WentDown("Submit")) InterfaceEvents.Submit.Send(Events.Selected, Events.Fresh());
        pointers.Process();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (input, move) = (World.Get<InputState>(), new MoveEvent(Events));
        pointers = new PointerTracker(Events, input, World.Clock);
    }
}

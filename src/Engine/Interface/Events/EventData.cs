using System.Numerics;

namespace Velmor.Engine;

/// <summary>What every interface event carries.</summary>
public class EventData(EventSystem events)
{
    /// <summary>The event system that sends it.</summary>
    public EventSystem Events { get; } = events;

    /// <summary>Set by a handler that has dealt with the event, so that nobody else needs to.</summary>
    public bool Used { get; set; }
}

/// <summary>The main direction of a move.</summary>
public enum MoveDirection
{
    None,
    Left,
    Up,
    Right,
    Down,
}

/// <summary>A step from one control to the next by keys or pad.</summary>
public sealed class MoveEvent(EventSystem events) : EventData(events)
{
    public Vector2 Vector { get; set; }

    public MoveDirection Direction { get; set; }

    /// <summary>The direction in which a vector mainly points; none while its longer part is within the dead zone.</summary>
    public static MoveDirection DirectionOf(Vector2 v, float deadZone)
    {
        if (MathF.Max(MathF.Abs(v.X), MathF.Abs(v.Y)) <= deadZone) return MoveDirection.None;
        if (MathF.Abs(v.X) > MathF.Abs(v.Y)) return v.X > 0 ? MoveDirection.Right : MoveDirection.Left;
        return v.Y > 0 ? MoveDirection.Up : MoveDirection.Down;
    }
}

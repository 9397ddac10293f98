using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// Finds the clicks that are reported twice. Under X11 a press comes from the mouse and again from the pointer that it moves. The
/// second report is ignored while the button is down; but a window manager that looks at each click first can hold it back until
/// a quick one is over, and then it looks like another click.
/// </summary>
public sealed class ClickEcho
{
    // Nanoseconds. Reports get their times when they are read, so one may be a frame late. Nobody clicks twice as quickly.
    const ulong Quick = 20_000_000;
    const ulong Latest = 40_000_000;

    readonly Click[] clicks = new Click[3];

    /// <summary>Whether this report only repeats the last click.</summary>
    public bool Repeats(MouseButton button, bool isDown, Vector2 position, ulong time)
    {
        ref var last = ref clicks[(int)button];
        if (!isDown)
        {
            if (!last.HasEcho) last.Up = time;
            return last.HasEcho;
        }
        last.HasEcho = last.Up > 0 && last.Up - last.Down < Quick && time - last.Up < Latest && last.Position == position;
        if (!last.HasEcho) last = new Click { Down = time, Position = position };
        return last.HasEcho;
    }

    struct Click
    {
        internal ulong Down, Up;
        internal Vector2 Position;
        internal bool HasEcho;
    }
}

namespace Velmor.Engine;

/// <summary>Which of a device's buttons are held, and which changed in this frame.</summary>
sealed class HeldSet<T>(Func<T, int> index) where T : struct, Enum
{
    readonly bool[] held = new bool[Enum.GetValues<T>().Max(index) + 1];
    readonly bool[] changed = new bool[Enum.GetValues<T>().Max(index) + 1];

    internal void BeginFrame() => Array.Clear(changed);

    /// <summary>False when the button has already changed in this frame, so that the press must wait for the next.</summary>
    internal bool Press(T button) => Set(button, true);

    internal bool Release(T button) => Set(button, false);

    internal void Clear()
    {
        for (var i = 0; i < held.Length; i++)
        {
            changed[i] = held[i];
            held[i] = false;
        }
    }

    internal bool IsHeld(T button) => held[index(button)];

    internal bool WentDown(T button) => held[index(button)] && changed[index(button)];

    internal bool WentUp(T button) => !held[index(button)] && changed[index(button)];

    internal bool AnyHeld(T[] buttons)
    {
        foreach (var button in buttons)
            if (held[index(button)]) return true;
        return false;
    }

    bool Set(T which, bool down)
    {
        var button = index(which);
        // Keyboards have more keys than the game has names for, as those for music.
        if (button >= held.Length || held[button] == down) return true;
        if (changed[button]) return false;
        held[button] = down;
        changed[button] = true;
        return true;
    }
}

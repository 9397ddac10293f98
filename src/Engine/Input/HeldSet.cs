using System.Runtime.CompilerServices;

namespace Velmor.Engine;

/// <summary>Which of a device's buttons are held, and which changed in this frame.</summary>
sealed class HeldSet(int count)
{
    readonly bool[] held = new bool[count];
    readonly bool[] changed = new bool[count];

    internal void BeginFrame() => Array.Clear(changed);

    /// <summary>False when the button has already changed in this frame, so that the press must wait for the next.</summary>
    internal bool Press(int button) => Set(button, true);

    internal bool Release(int button) => Set(button, false);

    internal void Clear()
    {
        for (var i = 0; i < held.Length; i++)
        {
            changed[i] = held[i];
            held[i] = false;
        }
    }

    internal bool IsHeld(int button) => held[button];

    internal bool WentDown(int button) => held[button] && changed[button];

    internal bool WentUp(int button) => !held[button] && changed[button];

    internal bool AnyHeld<T>(T[] buttons) where T : struct, Enum
    {
        foreach (var button in buttons)
            if (held[Unsafe.BitCast<T, int>(button)]) return true;
        return false;
    }

    bool Set(int button, bool down)
    {
        if (held[button] == down) return true;
        if (changed[button]) return false;
        (held[button], changed[button]) = (down, true);
        return true;
    }
}

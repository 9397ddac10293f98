using System.Collections;

namespace Velmor.Engine;

/// <summary>An axis that an on-screen control moves.</summary>
public sealed class VirtualAxis(string name)
{
    public string Name { get; } = name;

    public float Value { get; set; }
}

/// <summary>
/// Named axes and buttons that on-screen controls set. While the control of a name is idle or missing, the keys and pad
/// controls bound to the same name answer, so a keyboard can do all that a finger can.
/// </summary>
public sealed class VirtualControls(World world, InputState input)
{
    readonly Dictionary<string, VirtualAxis> axes = [];
    readonly HashSet<string> pressed = [];

    /// <summary>Adds an axis; the first one of a name stays.</summary>
    public bool Register(VirtualAxis axis)
    {
        if (axes.TryAdd(axis.Name, axis)) return true;
        world.Log.Error($"There is already a virtual axis named {axis.Name} registered.");
        return false;
    }

    /// <summary>Removes this axis; another one of the same name stays.</summary>
    public void Unregister(VirtualAxis axis)
    {
        if (axes.GetValueOrDefault(axis.Name) == axis) axes.Remove(axis.Name);
    }

    /// <summary>Presses the on-screen button of a name until <see cref="Release"/>.</summary>
    public void Press(string name) => pressed.Add(name);

    public void Release(string name) => pressed.Remove(name);

    /// <summary>Presses a button for one frame, whatever becomes of the control that was touched.</summary>
    public void Tap(string name) => world.Routines.Start(PressForFrame(name));

    public float Axis(string name) => axes.GetValueOrDefault(name) is { Value: not 0f } axis ? axis.Value : input.Axis(name);

    /// <summary>The axis without the smoothing of keys.</summary>
    public float RawAxis(string name) => axes.GetValueOrDefault(name) is { Value: not 0f } axis ? axis.Value : input.RawAxis(name);

    public bool IsHeld(string name) => pressed.Contains(name) || input.IsHeld(name);

    IEnumerator PressForFrame(string name)
    {
        Press(name);
        yield return null;
        Release(name);
    }
}

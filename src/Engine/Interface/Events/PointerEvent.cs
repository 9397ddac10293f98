using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// What one finger or mouse button does. The same record lives from its first touch to its last, so handlers can compare
/// positions and remember whose it is. Positions are in pixels of the screen, from its lower left corner.
/// </summary>
public sealed class PointerEvent(EventSystem events) : EventData(events)
{
    /// <summary>Stands for no pointer at all; no finger or button ever has it.</summary>
    public const int NoPointer = -1;

    /// <summary>The finger's number from 0 up. The left mouse button is 0 as well, the right one -2, the middle one -3.</summary>
    public int PointerId { get; set; } = NoPointer;

    public MouseButton Button { get; set; }

    public Vector2 Position { get; set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Notches of the wheel.</summary>
    public Vector2 Scroll { get; set; }

    /// <summary>What lies under the pointer now.</summary>
    public Hit Hit { get; set; }

    /// <summary>What lay under the pointer when it was pressed.</summary>
    public Hit PressHit { get; set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; set; }

    /// <summary>The object that is asked whether it wants to be dragged, or is being dragged.</summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>The innermost object that the pointer has entered; those above it are entered too.</summary>
    public SceneObject? Entered { get; internal set; }

    public bool IsDragging { get; set; }

    /// <summary>Whether the drag begins only after the pointer has gone some way; a handler of the press may switch it off.</summary>
    public bool UsesDragThreshold { get; set; }

    /// <summary>False once a drag has begun: then letting go is no click.</summary>
    public bool CanClick { get; set; }

    /// <summary>1 for a single click, 2 for a double one and so on.</summary>
    public int ClickCount { get; set; }

    /// <summary>When the last press happened, in frame time that ignores the time scale.</summary>
    public double PressTime { get; set; }

    /// <summary>What took the press before: the same one again may be a double click.</summary>
    internal SceneObject? LastPressed { get; set; }

    /// <summary>All objects that have been told of the pointer's arrival and not of its departure.</summary>
    internal List<SceneObject> Hovered { get; } = [];
}

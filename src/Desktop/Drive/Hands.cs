using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Drive;

/// <summary>Does what a player's hands do. Points are pixels of the picture, from its lower left corner.</summary>
sealed class Hands(Client client, Stepper stepper)
{
    /// <summary>The buttons of the game by their names, with the key and the pad's button for each. Only keys go back.</summary>
    static readonly Dictionary<string, (Key Key, PadButton? Pad)> Buttons = new(StringComparer.OrdinalIgnoreCase)
    {
        ["A"] = (Key.Space, PadButton.South),
        ["B"] = (Key.X, PadButton.East),
        ["X"] = (Key.C, PadButton.West),
        ["Y"] = (Key.V, PadButton.North),
        ["L"] = (Key.Q, PadButton.LeftShoulder),
        ["R"] = (Key.E, PadButton.RightShoulder),
        ["Start"] = (Key.P, PadButton.Start),
        ["Back"] = (Key.Escape, null),
        ["Up"] = (Key.Up, PadButton.Up),
        ["Down"] = (Key.Down, PadButton.Down),
        ["Left"] = (Key.Left, PadButton.Left),
        ["Right"] = (Key.Right, PadButton.Right),
    };

    /// <summary>The keys that take over while the letters type.</summary>
    static readonly Dictionary<Key, Key> WhileTyping = new()
    {
        [Key.Space] = Key.Enter,
        [Key.X] = Key.Escape,
        [Key.V] = Key.Backspace,
        [Key.Q] = Key.PageUp,
        [Key.E] = Key.PageDown,
    };

    /// <summary>The keys that walk, each with its direction.</summary>
    static readonly (Key Key, Vector2 Way)[] Steps = [(Key.W, new(0, 1)), (Key.S, new(0, -1)), (Key.A, new(-1, 0)), (Key.D, new(1, 0))];

    // Where the mouse takes hold of the touch stick and where it acts, as shares of the picture.
    static readonly Vector2 StickPlace = new(0.25f, 0.35f), ActionPlace = new(0.7f, 0.45f);

    readonly HashSet<Key> walking = [];
    bool holdsTouchStick;

    internal enum Tool
    {
        Keys,
        Pad,
        Mouse,
    }

    internal static IReadOnlyCollection<string> ButtonNames => Buttons.Keys;

    /// <summary>The one thing that the hands keep to; without one they press keys and walk by the pad's stick.</summary>
    internal Tool? Only { get; set; }

    internal Vector2 PictureSize => new(client.PictureSize.Width, client.PictureSize.Height);

    internal void Hold(string button, int frames)
    {
        if (Only == Tool.Mouse) Act(button, frames);
        else Press(button, frames);
    }

    void Act(string button, int frames)
    {
        if (button != "A") throw new DriveException($"the mouse has no button '{button}': tap a control");
        if (holdsTouchStick)
        {
            // The member turns before the one pointer leaves the stick.
            stepper.Step();
            PushStick(Vector2.Zero);
            stepper.Step();
        }
        Drag(ActionPlace * PictureSize, ActionPlace * PictureSize, frames);
    }

    void Press(string button, int frames)
    {
        if (!Buttons.TryGetValue(button, out var control))
            throw new DriveException($"there is no button '{button}', only {string.Join(' ', ButtonNames)}");
        var key = client.Input.IsTyping ? WhileTyping.GetValueOrDefault(control.Key, control.Key) : control.Key;
        var down = Only == Tool.Pad && control.Pad is { } pad
            ? new WindowEvent(WindowEventKind.PadDown) { PadButton = pad }
            : new WindowEvent(WindowEventKind.KeyDown) { Key = key };
        client.Input.Post(down);
        stepper.Step(frames);
        client.Input.Post(down with { Kind = down.Kind == WindowEventKind.PadDown ? WindowEventKind.PadUp : WindowEventKind.KeyUp });
        stepper.Step();
    }

    internal void Click(Vector2 point) => Drag(point, point, 1);

    internal void Drag(Vector2 from, Vector2 to, int frames)
    {
        client.Input.Post(new(WindowEventKind.MouseMoved) { Position = from });
        client.Input.Post(new(WindowEventKind.MouseDown) { Position = from });
        stepper.Step();
        for (var i = 1; i < frames; i++)
        {
            client.Input.Post(new(WindowEventKind.MouseMoved) { Position = Vector2.Lerp(from, to, (float)i / (frames - 1)) });
            stepper.Step();
        }
        client.Input.Post(new(WindowEventKind.MouseUp) { Position = to });
        stepper.Step();
    }

    /// <summary>Walks that way from the next frame on, as nearly as the tool can.</summary>
    internal void PushStick(Vector2 stick)
    {
        if (Only == Tool.Keys) HoldSteps(stick);
        else if (Only == Tool.Mouse) PullTouchStick(stick);
        else TiltPadStick(stick);
    }

    void HoldSteps(Vector2 stick)
    {
        const float HalfwayToDiagonal = 0.38f;
        foreach (var (key, way) in Steps)
        {
            var isWanted = Vector2.Dot(stick, way) > HalfwayToDiagonal;
            if (isWanted ? walking.Add(key) : walking.Remove(key))
                client.Input.Post(new(isWanted ? WindowEventKind.KeyDown : WindowEventKind.KeyUp) { Key = key });
        }
    }

    void PullTouchStick(Vector2 stick)
    {
        var middle = StickPlace * PictureSize;
        var thumb = middle + stick * PictureSize.Y / 6;
        if (stick != Vector2.Zero && !holdsTouchStick)
        {
            client.Input.Post(new(WindowEventKind.MouseMoved) { Position = middle });
            client.Input.Post(new(WindowEventKind.MouseDown) { Position = middle });
            holdsTouchStick = true;
            stepper.Step();
        }
        if (holdsTouchStick)
            client.Input.Post(new(stick == Vector2.Zero ? WindowEventKind.MouseUp : WindowEventKind.MouseMoved) { Position = thumb });
        holdsTouchStick = stick != Vector2.Zero;
    }

    void TiltPadStick(Vector2 stick)
    {
        client.Input.Post(new(WindowEventKind.PadAxisMoved) { PadAxis = PadAxis.LeftX, Value = stick.X });
        client.Input.Post(new(WindowEventKind.PadAxisMoved) { PadAxis = PadAxis.LeftY, Value = stick.Y });
    }
}

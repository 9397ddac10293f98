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

    internal static IReadOnlyCollection<string> ButtonNames => Buttons.Keys;

    /// <summary>Whether buttons are pressed on a pad instead of the keyboard.</summary>
    internal bool UsesPad { get; set; }

    internal Vector2 PictureSize => new(client.PictureSize.Width, client.PictureSize.Height);

    internal void Hold(string button, int frames)
    {
        if (!Buttons.TryGetValue(button, out var control))
            throw new DriveException($"there is no button '{button}', only {string.Join(' ', ButtonNames)}");
        var down = UsesPad && control.Pad is { } pad
            ? new WindowEvent(WindowEventKind.PadDown) { PadButton = pad }
            : new WindowEvent(WindowEventKind.KeyDown) { Key = control.Key };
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

    /// <summary>Holds the pad's left stick there from the next frame on.</summary>
    internal void PushStick(Vector2 stick)
    {
        client.Input.Post(new(WindowEventKind.PadAxisMoved) { PadAxis = PadAxis.LeftX, Value = stick.X });
        client.Input.Post(new(WindowEventKind.PadAxisMoved) { PadAxis = PadAxis.LeftY, Value = stick.Y });
    }
}

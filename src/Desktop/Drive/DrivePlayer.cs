using System.Numerics;
using System.Text.Json.Nodes;
using Velmor.Engine;

namespace Velmor.Desktop.Drive;

/// <summary>
/// Plays a client from text: one command a line, played to its end before the next. README.md lists the commands.
/// </summary>
public sealed class DrivePlayer(Client client, TextWriter output)
{
    static readonly Vector2 PointerUnits = new(1280, 720);

    /// <summary>The keys that stand for the buttons of a pad.</summary>
    static readonly Dictionary<string, Key> Buttons = new(StringComparer.OrdinalIgnoreCase)
    {
        ["A"] = Key.Space,
        ["B"] = Key.X,
        ["X"] = Key.C,
        ["Y"] = Key.V,
        ["L"] = Key.Q,
        ["R"] = Key.E,
        ["Start"] = Key.P,
        ["Back"] = Key.Escape,
        ["Up"] = Key.Up,
        ["Down"] = Key.Down,
        ["Left"] = Key.Left,
        ["Right"] = Key.Right,
    };

    /// <summary>Plays all lines. False when one failed; the output then names it and the reason.</summary>
    public bool Play(string name, IEnumerable<string> lines)
    {
        var number = 0;
        foreach (var text in lines)
        {
            number++;
            try
            {
                if (DriveLine.Read(text) is { } line) Play(line);
            }
            catch (DriveException e)
            {
                output.WriteLine($"{name}:{number}: {text.Trim()}: {e.Message}");
                return false;
            }
        }
        return true;
    }

    void Play(DriveLine line)
    {
        switch (line.Command)
        {
            case "wait": Step(line.Number(0, "frames")); break;
            case "press": Hold(Button(line), 1); break;
            case "hold": Hold(Button(line), line.Number(1, "frames")); break;
            case "click": Drag(Point(line, 0), Point(line, 0), 1); break;
            case "drag": Drag(Point(line, 0), Point(line, 2), line.Number(4, "frames")); break;
            case "picture": TakePicture(line.Text(0, "a file name")); break;
            case "state": output.WriteLine(client.State().ToJsonString()); break;
            case "until": Until(new Condition(line.Text(0, "a condition")), line.Number(1, "frames")); break;
            case "expect": Expect(new Condition(line.Text(0, "a condition"))); break;
            case "timing": output.WriteLine(FrameTiming.Measure(client, line.Number(0, "frames")).ToJsonString()); break;
            default: throw new DriveException($"there is no command '{line.Command}'");
        }
    }

    void Hold(Key key, int frames)
    {
        client.Input.Post(new(WindowEventKind.KeyDown) { Key = key });
        Step(frames);
        client.Input.Post(new(WindowEventKind.KeyUp) { Key = key });
        Step(1);
    }

    void Drag(Vector2 from, Vector2 to, int frames)
    {
        client.Input.Post(new(WindowEventKind.MouseMoved) { Position = from });
        client.Input.Post(new(WindowEventKind.MouseDown) { Position = from });
        Step(1);
        for (var i = 1; i < frames; i++)
        {
            client.Input.Post(new(WindowEventKind.MouseMoved) { Position = Vector2.Lerp(from, to, (float)i / (frames - 1)) });
            Step(1);
        }
        client.Input.Post(new(WindowEventKind.MouseUp) { Position = to });
        Step(1);
    }

    void TakePicture(string file)
    {
        if (!client.TakePicture(file)) output.WriteLine($"picture {file} skipped: there is no window");
    }

    void Until(Condition condition, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            if (condition.Holds(client.State())) return;
            Step(1);
        }
        if (!condition.Holds(client.State())) throw new DriveException($"not within {frames} frames; the state is {client.State().ToJsonString()}");
    }

    void Expect(Condition condition)
    {
        if (!condition.Holds(client.State())) throw new DriveException($"the state is {client.State().ToJsonString()}");
    }

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            if (client.IsOver) throw new DriveException("the game has ended");
            client.StepFrame();
        }
    }

    static Key Button(DriveLine line) =>
        Buttons.TryGetValue(line.Text(0, "a button"), out var key)
            ? key
            : throw new DriveException($"there is no button '{line.Arguments[0]}', only {string.Join(' ', Buttons.Keys)}");

    // Files count from the upper left corner, as windows do; the game from the lower left one.
    Vector2 Point(DriveLine line, int at)
    {
        var place = new Vector2(line.Number(at, "x"), PointerUnits.Y - line.Number(at + 1, "y")) / PointerUnits;
        return place * new Vector2(client.PictureSize.Width, client.PictureSize.Height);
    }
}

/*
 * Turns lines of text into actions of one client, in order, and stops at the first that fails. The
 * public Play fills in told values, reads a line and hands it to the private Play, which picks the
 * helper for its command. The helpers share one stepper, which lets frames pass, and one pair of
 * hands, which gives the input. Lines repeated by until and timing come back to the private Play
 * through PlayOn. Conditions are tested against a state read anew from the client.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Debug;

namespace Velmor.Desktop.Drive;

/// <summary>
/// Plays a client from text: one command a line, played to its end before the next. tests/Scenarios/README.md lists them.
/// </summary>
public sealed class DrivePlayer
{
    /// <summary>How long a start or a load may take.</summary>
    const int LoadingFrames = 1800;

    /// <summary>
    /// The size of the picture in which files give points, whatever its real size. Point turns "640
    /// 180" into (640, 720 - 180) / (1280, 720) = (0.5, 0.75) and multiplies that by the size of
    /// the picture.
    /// </summary>
    static readonly Vector2 PointerUnits = new(1280, 720);

    static readonly DriveLine OneFrame = new("wait", ["1"]);

    readonly Client client;
    readonly Company? company;
    readonly TextWriter output;
    readonly Stepper stepper;
    readonly Hands hands;
    readonly Walk walk;
    /// <summary>
    /// Serves strike, which takes one step a line: the side he circles to and the pause after
    /// healing must last from one line to the next. The command fight makes a new one instead.
    /// </summary>
    readonly Fight fight;
    readonly Monkey monkey;
    /// <summary>
    /// Shared by all clients of a company, so that one can use what another has told; without a
    /// company it is this player's own.
    /// </summary>
    readonly ConcurrentDictionary<string, string> told;

    public DrivePlayer(Client client, TextWriter output, Company? company = null)
    {
        this.client = client;
        this.company = company;
        this.output = output;
        told = company?.Told ?? [];
        stepper = new Stepper(client, company);
        hands = new Hands(client, stepper);
        walk = new Walk(client, stepper, hands);
        fight = new Fight(new Field(client), stepper, hands, walk);
        monkey = new Monkey(client, stepper, hands);
    }

    Company Online => company ?? throw new DriveException("there are no services: add --online");

    /// <summary>Whether any of the lines needs a window to draw in.</summary>
    public static bool Draws(IEnumerable<string> lines) => lines.Any(text => DriveLine.Read(text)?.Command is "picture" or "draw");

    /// <summary>Plays all lines. False when one failed; the output then names it and the reason.</summary>
    /// <param name="linesBefore">Of the same file, for the numbers in messages.</param>
    public bool Play(string name, IEnumerable<string> lines, int linesBefore = 0)
    {
        // Counts empty lines and comments too, so that messages match the file. With 4 lines
        // before, the first one here is number 5.
        var number = linesBefore;
        foreach (var text in lines)
        {
            number++;
            try
            {
                // Values are filled in before the line is split, so one with spaces becomes
                // several words unless the line quotes it. This happens once for a line: what
                // until repeats keeps the values it began with.
                if (DriveLine.Read(WithTold(text)) is not { } line) continue;
                if (line.Command == "quit") break;
                Play(line);
            }
            catch (Exception e)
            {
                output.WriteLine($"{name}:{number}: {text.Trim()}: {(e is DriveException ? e.Message : e)}");
                return false;
            }
        }
        return true;
    }

    void Play(DriveLine line)
    {
        switch (line.Command)
        {
            case "allow": stepper.Allow(line.Rest("a text")); return;
            case "start": stepper.Through(QuickStart.Script(line.Text(0, "a script"), line.Has(1, "veteran")), LoadingFrames); break;
            case "open": stepper.Through(QuickStart.Screen(line.Text(0, "bundle:template")), LoadingFrames); break;
            case "signin": stepper.Through(QuickOnline.SignIn(line.Text(0, "a name")), LoadingFrames); break;
            case "host": stepper.Through(QuickRoom.Host(new() { StageId = line.Number(0, "a stage") }), LoadingFrames); break;
            case "join": stepper.Through(QuickRoom.Join(line.Number(0, "a room number")), LoadingFrames); break;
            case "follow": stepper.Through(QuickOnline.Follow(line.Text(0, "a user id")), LoadingFrames); break;
            case "scene": stepper.Through(QuickStart.Scene(line.Text(0, "a scene")), LoadingFrames); break;
            // Without a second argument the item is only added; a place of 0 still counts as a
            // place.
            case "give": Give(line.Number(0, "an item"), line.Arguments.Length > 1 ? line.Number(1, "a place") : null); break;
            case "type": Type(line.Rest("a text")); break;
            case "wait": stepper.Step(line.Number(0, "frames")); break;
            case "use": Use(line.Text(0, "keys, pad or mouse")); break;
            case "press": hands.Hold(line.Text(0, "a button"), 1); break;
            case "hold": hands.Hold(line.Text(0, "a button"), line.Number(1, "frames")); break;
            case "read": new Reader(client, stepper, hands).Read(line.Number(0, "frames")); break;
            case "click": hands.Click(Point(line, 0)); break;
            case "tap": Tap(line.Rest("a name")); break;
            case "dial": Dial(line.Text(0, "digits")); break;
            case "tell": Tell(line.Text(0, "a name"), line.Text(1, "a value of the state")); break;
            case "drag": hands.Drag(Point(line, 0), Point(line, 2), line.Number(4, "frames")); break;
            case "walk": walk.To(new Vector2(line.Number(0, "x"), line.Number(1, "z")), line.Number(2, "frames")); break;
            case "fight": new Fight(new Field(client), stepper, hands, walk).Win(line.Number(0, "frames")); break;
            case "march": NewMarch().To(new Vector2(line.Number(0, "x"), line.Number(1, "z")), line.Number(2, "frames")); break;
            case "strike": fight.Act(); break;
            case "gather": NewMarch().Errand(); break;
            case "lift": NewMarch().Lift(); break;
            case "drop": NewMarch().PutDown(); break;
            case "confirm": Confirm(new Condition(line.Text(0, "a condition")), line.Number(1, "frames")); break;
            case "meet": stepper.Meet(line.Text(0, "a name")); break;
            case "cut": Online.Cut(client); break;
            case "stall": Online.Stall(client); break;
            case "lag": Online.Lag(client, line.Number(0, "milliseconds"), line.Number(1, "milliseconds of jitter")); break;
            // Ends the services for all clients of the company, not just this one; recovery then
            // starts them again at the same address.
            case "outage": Online.End(client); break;
            case "recovery": Online.BringBack(); break;
            case "monkey": monkey.Play(line.Number(0, "frames")); break;
            case "answers": monkey.ExpectAnswer(line.Number(0, "frames")); break;
            case "draw": Draw(line.Number(0, "frames")); break;
            case "picture": TakePicture(line.Text(0, "a file name")); break;
            case "state": output.WriteLine(client.StateText()); break;
            case "hurry": company?.Hurry(); break;
            // Must stand before the plain until. "until player.x>3 100 strike" repeats strike,
            // whereas two arguments only wait.
            case "until" when line.Arguments.Length > 2:
                Repeat(line.From(2), new Condition(line.Text(0, "a condition")), line.Number(1, "frames"));
                break;
            case "until": Until(new Condition(line.Text(0, "a condition")), line.Number(1, "frames")); break;
            case "expect": Expect(new Condition(line.Text(0, "a condition"))); break;
            case "timing": Measure(line.Number(0, "frames"), line.Arguments.Length > 1 ? line.From(1) : OneFrame); break;
            case "waits": output.WriteLine(stepper.Waits.Report().ToJsonString()); break;
            case "memory": output.WriteLine(MemoryUse.Of(client).ToJsonString()); break;
            default: throw new DriveException($"there is no command '{line.Command}'");
        }
        stepper.CheckLog();
    }

    void Use(string tool) => hands.Only = Enum.TryParse<Hands.Tool>(tool, ignoreCase: true, out var only)
        ? only
        : throw new DriveException($"there is no '{tool}' to use, only keys, pad and mouse");

    void Give(int item, int? place) => client.Ask(_ =>
    {
        QuendPluginIF.Orvel_AddItem(item, 1, 0);
        if (place is { } worn) QuendPluginIF.Orvel_ChgEquipPos(worn, item, 0);
        return true;
    });

    void Tap(string name) => hands.Click(client.Ask(world => TapTarget.Find(world, name)));

    void Type(string text)
    {
        client.Input.Post(new(WindowEventKind.TextEntered) { Text = text });
        stepper.Step(2);
    }

    /// <summary>
    /// Each character is a tap of its own on a target found anew: 407 taps Key4, Key0 and Key7.
    /// </summary>
    void Dial(string digits)
    {
        foreach (var digit in digits) Tap($"Key{digit}");
    }

    /// <summary>
    /// Replaces what was told under the same name. A list is told as its items joined by commas;
    /// null is refused, since there would be nothing to fill in.
    /// </summary>
    void Tell(string name, string path) =>
        told[name] = Condition.TextOf(Condition.Find(client.State(), path.Split('.')) ?? throw new DriveException($"{path} is null"));

    /// <summary>
    /// With room told as 12, "join {room}" becomes "join 12". A name that nobody has told yet stays
    /// in its braces.
    /// </summary>
    string WithTold(string text) => told.Aggregate(text, (line, value) => line.Replace($"{{{value.Key}}}", value.Value));

    void Draw(int frames) => stepper.FramesToDraw = frames;

    /// <summary>
    /// A relative name is taken from the picture folder, an absolute one as it stands. Without a
    /// window the line reports a skip and doesn't fail, so playing goes on.
    /// </summary>
    void TakePicture(string name)
    {
        var file = Path.GetFullPath(name, Path.GetFullPath(client.Options.PictureFolder));
        output.WriteLine(client.TakePicture(file) ? $"picture {file}" : $"picture {name} skipped: there is no window");
    }

    void Until(Condition condition, int frames) => stepper.Until(() => condition.Holds(client.State()), frames);

    // What holds for a moment in the middle of the line counts too.
    void Repeat(DriveLine line, Condition condition, int frames)
    {
        // Looked at before anything is played: if the condition holds already, the line isn't
        // played at all.
        var hasHeld = condition.Holds(client.State());
        var left = frames;
        // The limit counts frames, not repeats, and a line once begun is played to its end. With
        // 100 frames and a line that takes 30, left goes 70, 40, 10, -20, so it is played four
        // times at most.
        stepper.FramePassed += Look;
        while (!hasHeld && left > 0) PlayOn(line);
        stepper.FramePassed -= Look;
        LetGo(line);
        if (!hasHeld) throw new DriveException($"not within {frames} frames; the state is {client.StateText()}");

        void Look()
        {
            left--;
            hasHeld = hasHeld || condition.Holds(client.State());
        }
    }

    /// <summary>
    /// A repeated line is played whole, so more frames than asked for may be measured. Timing is
    /// taken off the stepper before the stick is let go and the report written.
    /// </summary>
    void Measure(int frames, DriveLine line)
    {
        var timing = stepper.Timing = new FrameTiming();
        while (timing.Frames < frames) PlayOn(line);
        stepper.Timing = null;
        LetGo(line);
        output.WriteLine(timing.Report().ToJsonString());
    }

    // Who was striking would run on, into the next stage and through the buttons of a dialog too.
    void LetGo(DriveLine repeated)
    {
        if (repeated.Command == "strike") hands.PushStick(Vector2.Zero);
    }

    /// <summary>Plays a line, and lets a frame pass if that has taken none.</summary>
    void PlayOn(DriveLine line)
    {
        // Without the step below, a line that takes no frame, such as state, would keep the loops
        // of Repeat and Measure from ever reaching their limit.
        var frame = client.Ask(world => world.Clock.Frame);
        Play(line);
        if (frame == client.Ask(world => world.Clock.Frame)) stepper.Step();
    }

    March NewMarch() => new(new Field(client), stepper, hands, walk);

    /// <summary>
    /// Presses A in every twentieth round and lets a frame pass in the others, looking at the
    /// condition before each. With 60 frames the presses come in rounds 19, 39 and 59, counted from
    /// 0. The last Expect covers what the final round brought about, and throws if the condition
    /// still doesn't hold.
    /// </summary>
    void Confirm(Condition condition, int frames)
    {
        const int Beat = 20;
        for (var frame = 0; frame < frames && !condition.Holds(client.State()); frame++)
        {
            if (frame % Beat == Beat - 1) hands.Hold("A", 1);
            else stepper.Step();
        }
        Expect(condition);
    }

    /// <summary>
    /// Looks once and lets no frame pass; until is the command that waits.
    /// </summary>
    void Expect(Condition condition)
    {
        if (!condition.Holds(client.State())) throw new DriveException($"the state is {client.StateText()}");
    }

    // Files count from the upper left corner, as windows do; the game from the lower left one.
    Vector2 Point(DriveLine line, int at) =>
        new Vector2(line.Number(at, "x"), PointerUnits.Y - line.Number(at + 1, "y")) / PointerUnits * hands.PictureSize;
}

/*
 * Carries input from a test to the core's pad record. The key and touch helpers send window events
 * to a headless window, InputState reads them through the control bindings, and PadController
 * turns them into the record that CoresRecord returns. Hold, LetGo and Send run no frame, so a
 * test must call Frames before it looks at the result, while Tap and Touch run theirs themselves.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

/// <summary>
/// A run with a core, a window that tests send events to, the pad, the focus stack, and a touch stick that fills the screen.
/// </summary>
public abstract class HandsRun : TestRun
{
    readonly HeadlessWindow window = new(new PixelSize(1920, 1080));

    /// <summary>
    /// The order matters: the virtual controls take the input state, and AddArea uses both Canvas
    /// and Interface, so the stick comes after them. The closing frame has run before the first
    /// line of a derived constructor.
    /// </summary>
    protected HandsRun()
    {
        Core = new FakeCore();
        Input = World.Add(new InputState(World, window, ControlBindings.Table));
        World.Add(new VirtualControls(World, Input));
        Interface = World.Add(new UserInterface(World, window));
        Controller.AddChild("Input").Add<StandardInputModule>();
        Pad = Controller.Add<PadController>();
        Pad.ActivateInput();
        World.AddObject("Focus").Add<FocusStacker>();
        Canvas = World.AddObject("Canvas");
        Canvas.Add<Canvas>();
        Stick = AddArea("Stick").Add<MyTouchPad>();
        Controller.Add<OrvelEngine>().SetExecutable(true);
        Frames(1);
    }

    private protected FakeCore Core { get; }

    protected InputState Input { get; }

    protected UserInterface Interface { get; }

    protected PadController Pad { get; }

    protected SceneObject Canvas { get; }

    protected MyTouchPad Stick { get; }

    /// <summary>
    /// Copies the record out of the pad's raw memory at each read, so a value kept by a test does
    /// not change with later frames.
    /// </summary>
    protected unsafe PadStatusParam CoresRecord => *Pad.RawData;

    /// <summary>Adds something to touch that fills the screen.</summary>
    protected SceneObject AddArea(string name)
    {
        var area = Canvas.AddChild(name);
        var rect = area.Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        area.Add<Image>();
        Interface.Settle();
        return area;
    }

    /// <summary>Fills a field that templates fill.</summary>
    protected static void Set(Component component, string setting, object value) =>
        Settings.Of(component.GetType()).Single(m => m.Name == setting).Write(component, value);

    protected void Hold(Key key) => window.Send(new WindowEvent(WindowEventKind.KeyDown) { Key = key });

    protected void LetGo(Key key) => window.Send(new WindowEvent(WindowEventKind.KeyUp) { Key = key });

    protected void Tap(Key key)
    {
        Hold(key);
        Frames(1);
        LetGo(key);
        Frames(1);
    }

    protected void Send(WindowEvent e) => window.Send(e);

    protected void Touch(WindowEventKind kind, float x, float y, int finger = 0)
    {
        window.Send(new WindowEvent(kind) { Device = finger, Position = new Vector2(x, y) });
        Frames(1);
    }
}

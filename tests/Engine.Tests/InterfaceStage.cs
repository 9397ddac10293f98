using System.Numerics;

namespace Velmor.Engine.Tests;

/// <summary>A world with an interface on a screen of 800 x 600, and a hand on mouse, fingers and keys.</summary>
sealed class InterfaceStage
{
    readonly HeadlessWindow window = new(new PixelSize(800, 600));

    public InterfaceStage(params InputBinding[] bindings)
    {
        World = new World(new FrameTime());
        World.Add(new DrawingSystem(World, window, new HeadlessDevice()));
        World.Add(new InputState(World, window, bindings));
        Ui = World.Add(new UserInterface(World, window));
        Canvas = World.AddObject("Canvas").Add<Canvas>();
        World.AddObject("Input").Add<PlainModule>();
    }

    public World World { get; }

    public UserInterface Ui { get; }

    public Canvas Canvas { get; }

    /// <summary>Adds a graphic by its lower left corner on the screen, or in its parent.</summary>
    public Image AddImage(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var image = (parent ?? Canvas.Owner).AddChild(name).Add<Image>();
        Place(image.Rect, x, y, width, height);
        return image;
    }

    public static void Place(UiRect rect, float x, float y, float width, float height)
    {
        rect.Pivot = Vector2.Zero;
        rect.Hang(Vector2.Zero, new(x, y), new(width, height));
    }

    public void Resize(int width, int height) => window.DrawingSize = new(width, height);

    public void Send(WindowEventKind kind, float x = 0, float y = 0, int finger = 0, Key key = Key.None)
    {
        window.Send(new WindowEvent(kind) { Position = new(x, y), Device = finger, Key = key });
        World.StepFrame(draw: false);
    }
}

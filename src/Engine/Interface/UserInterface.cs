using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The interface of one world: the screen that canvases fill, their order, the layout passes and the events.
/// </summary>
public sealed class UserInterface
{
    readonly World world;
    readonly List<Canvas> canvases = [];
    Vector2 screenSize;
    Rect? safeArea;
    bool orderChanged;

    /// <param name="world">The world that this becomes a part of.</param>
    /// <param name="screenSize">The picture's size in pixels.</param>
    public UserInterface(World world, Vector2 screenSize)
    {
        this.world = world;
        this.screenSize = screenSize;
        Layout = new LayoutQueue(world);
        Events = new EventSystem(this, world);
        world.Join(FramePhase.Input, Events.Update);
        world.Join(FramePhase.Late, Settle);
        world.Add(this);
    }

    /// <summary>Raised when the screen has got another size or safe area.</summary>
    public event Action? ScreenChanged;

    /// <summary>Who is selected, and how input reaches the controls.</summary>
    public EventSystem Events { get; }

    /// <summary>The layout groups that have to be arranged anew.</summary>
    public LayoutQueue Layout { get; }

    /// <summary>Width and height of the picture in pixels.</summary>
    public Vector2 ScreenSize
    {
        get => screenSize;
        set
        {
            if (screenSize == value) return;
            screenSize = value;
            ReportScreen();
        }
    }

    /// <summary>The part of the screen, in pixels from its lower left corner, that nothing covers; all of it unless set.</summary>
    public Rect SafeArea
    {
        get => safeArea ?? new Rect(0, 0, screenSize.X, screenSize.Y);
        set
        {
            if (safeArea == value) return;
            safeArea = value;
            ReportScreen();
        }
    }

    /// <summary>The running canvases that have an order of their own, the one drawn first in front.</summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            if (orderChanged) Sort();
            return canvases;
        }
    }

    /// <summary>Arranges all that has changed now instead of at the end of the frame.</summary>
    public void Settle()
    {
        for (var i = 0; i < canvases.Count; i++) canvases[i].Fit();
        Layout.Run();
    }

    internal void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        orderChanged = true;
    }

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void OrderChanged() => orderChanged = true;

    void ReportScreen()
    {
        for (var i = 0; i < canvases.Count; i++) canvases[i].Fit();
        ScreenChanged?.Invoke();
    }

    // An insertion sort: the list is short, nearly sorted, and equal canvases must keep their order.
    void Sort()
    {
        orderChanged = false;
        for (var i = 1; i < canvases.Count; i++)
            for (var k = i; k > 0 && Canvas.DrawnBefore(canvases[k], canvases[k - 1]); k--)
                (canvases[k], canvases[k - 1]) = (canvases[k - 1], canvases[k]);
    }
}

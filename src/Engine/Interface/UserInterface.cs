using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The interface of one world: the screen that canvases fill, their order, the layout passes and the events.
/// </summary>
public sealed class UserInterface
{
    readonly IWindow window;
    readonly List<Canvas> canvases = [];
    Rect? safeArea;
    bool orderChanged;
    int controlsSeen;

    public UserInterface(World world, IWindow window)
    {
        this.window = window;
        Layout = new LayoutQueue(world);
        Events = new EventSystem(this, world);
        world.Join(FramePhase.Input, Events.Update);
        world.Join(FramePhase.Late, Settle);
        world.Add(this);
    }

    /// <summary>Who is selected, and how input reaches the controls.</summary>
    public EventSystem Events { get; }

    /// <summary>The layout groups that have to be arranged anew.</summary>
    public LayoutQueue Layout { get; }

    /// <summary>Width and height of the picture in pixels.</summary>
    public Vector2 ScreenSize => new(window.DrawingSize.Width, window.DrawingSize.Height);

    /// <summary>The part of the screen, in pixels from its lower left corner, that nothing covers; all of it unless set.</summary>
    public Rect SafeArea
    {
        get => safeArea ?? new Rect(0, 0, ScreenSize.X, ScreenSize.Y);
        set => safeArea = value;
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

    /// <summary>All controls that run.</summary>
    internal List<Selectable> Selectables { get; } = [];

    /// <summary>Grows when something is shown, hidden, faded or masked in another way than before.</summary>
    internal int LookVersion { get; private set; }

    /// <summary>Arranges all that has changed now instead of at the end of the frame.</summary>
    public void Settle()
    {
        for (var i = 0; i < canvases.Count; i++) canvases[i].Fit();
        Layout.Run();
        if (controlsSeen == LookVersion) return;
        controlsSeen = LookVersion;
        for (var i = 0; i < Selectables.Count; i++) Selectables[i].RefreshLook();
    }

    internal void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        ReportOrder();
    }

    internal void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        ReportOrder();
    }

    internal void ReportOrder()
    {
        orderChanged = true;
        ReportLook();
    }

    internal void ReportLook() => LookVersion++;

    // An insertion sort: the list is short and nearly sorted, and equal canvases must keep their order.
    void Sort()
    {
        orderChanged = false;
        for (var i = 1; i < canvases.Count; i++)
            for (var k = i; k > 0 && canvases[k].IsBelow(canvases[k - 1]); k--)
                (canvases[k], canvases[k - 1]) = (canvases[k - 1], canvases[k]);
    }
}

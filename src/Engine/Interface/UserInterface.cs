using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The interface of one world: the screen that canvases fill, their order, the layout passes and the events.
/// </summary>
public sealed class UserInterface
{
    readonly List<Graphic> allGraphics = [];
    readonly World world;
    readonly IWindow window;
    readonly List<Canvas> running = [];
    readonly List<Canvas> layers = [];
    Rect? safeArea;
    bool orderChanged;
    int hierarchySeen;
    int controlsSeen;

    public UserInterface(World world, IWindow window)
    {
        this.world = world;
        this.window = window;
        Layout = new LayoutQueue(world);
        Events = new EventSystem(this, world);
        world.Join(FramePhase.Input, Events.Update);
        world.Join(FramePhase.Late, Settle);
        world.Join(FramePhase.Culling, Draw);
        world.GetOrNull<InputState>()?.DeviceChanged += RenewButtonPictures;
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

    /// <summary>The running canvases that have a place of their own in the drawing order, the one drawn first in front.</summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            if (orderChanged || hierarchySeen != world.HierarchyVersion) Sort();
            return layers;
        }
    }

    /// <summary>All controls that run.</summary>
    internal List<Selectable> Selectables { get; } = [];

    /// <summary>Grows when something is shown, hidden, faded or masked in another way than before.</summary>
    internal int LookVersion { get; private set; }

    /// <summary>Arranges all that has changed now instead of at the end of the frame.</summary>
    public void Settle()
    {
        for (var i = 0; i < running.Count; i++) running[i].Fit();
        Layout.Run();
        if (controlsSeen == LookVersion) return;
        controlsSeen = LookVersion;
        for (var i = 0; i < Selectables.Count; i++) Selectables[i].RefreshLook();
    }

    /// <summary>Takes the memory ahead that hidden elements need to be drawn, so that none is taken when they show.</summary>
    public void Prepare()
    {
        world.FindAll(allGraphics, includeInactive: true);
        var needs = new Dictionary<Canvas, (int Graphics, int Quads)>();
        foreach (var graphic in allGraphics)
        {
            graphic.Reserve();
            if (graphic.Owner.GetInParents<Canvas>()?.Layer is not { } layer) continue;
            var (graphics, quads) = needs.GetValueOrDefault(layer);
            needs[layer] = (graphics + 1, quads + graphic.UsualQuads);
        }
        foreach (var (layer, (graphics, quads)) in needs) layer.Reserve(graphics, quads);
        allGraphics.Clear();
    }

    internal void Add(Canvas canvas)
    {
        running.Add(canvas);
        ReportOrder();
    }

    internal void Remove(Canvas canvas)
    {
        running.Remove(canvas);
        DrawingSystem.Of(world).Canvases.Remove(canvas.Sheet);
        ReportOrder();
    }

    internal void ReportOrder()
    {
        orderChanged = true;
        ReportLook();
    }

    internal void ReportLook() => LookVersion++;

    void RenewButtonPictures()
    {
        world.FindAll(allGraphics, includeInactive: true);
        foreach (var graphic in allGraphics)
        {
            if (graphic is Image { Sprite.KeyCap: not null }) graphic.MarkShape();
            else if (graphic is Label { Sprites: not null } label) label.RenewSprites();
        }
        allGraphics.Clear();
    }

    void Draw()
    {
        var drawn = Canvases;
        for (var i = 0; i < drawn.Count; i++) drawn[i].Draw();
    }

    void Sort()
    {
        orderChanged = false;
        hierarchySeen = world.HierarchyVersion;
        var drawn = DrawingSystem.Of(world).Canvases;
        foreach (var canvas in layers) drawn.Remove(canvas.Sheet);
        layers.Clear();
        foreach (var canvas in running)
        {
            if (!canvas.IsLayer || canvas.IsHidden) continue;
            // Equal canvases keep the order in which they were switched on.
            var at = layers.Count;
            while (at > 0 && canvas.IsBelow(layers[at - 1])) at--;
            layers.Insert(at, canvas);
        }
        foreach (var canvas in layers) drawn.Add(canvas.Sheet);
    }
}

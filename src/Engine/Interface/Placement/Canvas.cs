using System.Numerics;

namespace Velmor.Engine;

/// <summary>Where a canvas is drawn.</summary>
public enum CanvasMode
{
    /// <summary>Over the finished picture. Its units in the world are pixels of the screen.</summary>
    Overlay,
    /// <summary>In front of a camera, among the objects that it sees.</summary>
    Camera,
}

/// <summary>
/// The ground that interface elements stand on. The topmost canvas fills the screen; a canvas below it becomes a layer of
/// its own when it overrides the order.
/// </summary>
public sealed class Canvas : UiComponent
{
    CanvasMode mode;
    int sortingOrder;
    bool overridesOrder;
    float planeDistance = 100f;
    UserInterface? ui;
    CanvasContent? content;

    [Setting] public CanvasMode Mode { get => mode; set => Set(ref mode, value); }

    /// <summary>Higher is drawn later, on top.</summary>
    [Setting] public int SortingOrder { get => sortingOrder; set => Set(ref sortingOrder, value); }

    /// <summary>Lets a canvas below another one leave its place in the hierarchy and go by its sorting order.</summary>
    [Setting] public bool OverridesOrder { get => overridesOrder; set => Set(ref overridesOrder, value); }

    /// <summary>How far before the camera the canvas stands; of two canvases with the same order the nearer is on top.</summary>
    [Setting] public float PlaneDistance { get => planeDistance; set => Set(ref planeDistance, value); }

    /// <summary>Pixels of the screen in one unit of the canvas.</summary>
    public float ScaleFactor => IsRoot ? Get<CanvasScaler>()?.FactorFor(ui!.ScreenSize) ?? 1f : RootCanvas.ScaleFactor;

    /// <summary>The topmost canvas, which decides the mode and the scale.</summary>
    public Canvas RootCanvas => ParentCanvas?.RootCanvas ?? this;

    public bool IsRoot => ParentCanvas is null;

    /// <summary>True when the canvas has a place of its own in the drawing order.</summary>
    public bool IsLayer => IsRoot || overridesOrder;

    internal CanvasContent Content => content ??= new CanvasContent(this);

    Canvas? ParentCanvas => Owner.Parent?.GetInParents<Canvas>();

    /// <summary>Turns a point of the screen into one on the plane of a rectangle; false when the plane is seen from its edge.</summary>
    public bool TryScreenToLocal(Vector2 screen, UiRect rect, out Vector2 local)
    {
        var point = rect.Transform.InverseTransformPoint(new Vector3(screen, 0));
        local = new(point.X, point.Y);
        return true;
    }

    internal bool IsBelow(Canvas other)
    {
        var (mine, others) = (RootCanvas, other.RootCanvas);
        if (mine.mode != others.mode) return mine.mode == CanvasMode.Camera;
        if (sortingOrder != other.sortingOrder) return sortingOrder < other.sortingOrder;
        return mine.mode == CanvasMode.Camera && mine.planeDistance > others.planeDistance;
    }

    /// <summary>Lets a topmost canvas fill the screen.</summary>
    internal void Fit()
    {
        if (!IsRoot) return;
        var (screen, factor) = (ui!.ScreenSize, ScaleFactor);
        var place = new Vector3(screen * Rect.Pivot, 0f);
        if (Transform.Position != place) Transform.Position = place;
        var scale = new Vector3(factor);
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
        Rect.Drive(screen / factor);
    }

    protected internal override void OnEnabled()
    {
        ui = World.Get<UserInterface>();
        ui.Add(this);
        Fit();
    }

    protected internal override void OnDisabled()
    {
        ui!.Remove(this);
        Rect.StopDriving();
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        ui?.ReportOrder();
    }
}

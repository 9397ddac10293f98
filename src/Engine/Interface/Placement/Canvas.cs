using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The ground that interface elements stand on. The topmost canvas fills the screen or a camera's picture, unless it stands
/// in the world; a canvas below it becomes a layer of its own when it overrides the order.
/// </summary>
public sealed class Canvas : UiComponent
{
    CanvasSpace space;
    Camera? camera;
    int sortingOrder;
    bool overridesOrder;
    float planeDistance = 100f;
    UserInterface? ui;
    CanvasContent? content;

    /// <summary>On the screen, in front of a camera, or in the world at its own place.</summary>
    [Setting] public CanvasSpace Space { get => space; set => Set(ref space, value); }

    /// <summary>The camera that a canvas in camera space stands before; until there is one, it lies on the screen.</summary>
    [Setting] public Camera? Camera { get => camera.OrNull(); set => Set(ref camera, value); }

    /// <summary>Higher is drawn later, on top.</summary>
    [Setting] public int SortingOrder { get => sortingOrder; set => Set(ref sortingOrder, value); }

    /// <summary>Lets a canvas below another one leave its place in the hierarchy and go by its sorting order.</summary>
    [Setting] public bool OverridesOrder { get => overridesOrder; set => Set(ref overridesOrder, value); }

    /// <summary>How far before the camera the canvas stands; of two canvases with the same order the nearer is on top.</summary>
    [Setting] public float PlaneDistance { get => planeDistance; set => Set(ref planeDistance, value); }

    /// <summary>Pixels of the picture in one unit of the canvas.</summary>
    public float ScaleFactor => IsRoot ? Get<CanvasScaler>()?.FactorFor(PictureSize) ?? 1f : RootCanvas.ScaleFactor;

    /// <summary>The topmost canvas, which decides the space and the scale.</summary>
    public Canvas RootCanvas => ParentCanvas?.RootCanvas ?? this;

    public bool IsRoot => ParentCanvas is null;

    /// <summary>True when the canvas has a place of its own in the drawing order.</summary>
    public bool IsLayer => IsRoot || overridesOrder;

    /// <summary>Where drawing finds the canvas; it also tells when a camera is about to draw it.</summary>
    public CanvasSheet Sheet { get; } = new();

    /// <summary>True when a canvas above this one is switched off: it hides all below it.</summary>
    internal bool IsHidden => ParentCanvas is { } parent && (!parent.IsRunning || parent.IsHidden);

    /// <summary>The canvas in whose place this one is drawn.</summary>
    internal Canvas Layer => IsLayer ? this : ParentCanvas!.Layer;

    internal CanvasContent Content => content ??= new CanvasContent(this);

    /// <summary>The space that counts: a canvas without its camera lies on the screen.</summary>
    CanvasSpace ActualSpace => space == CanvasSpace.Camera && Camera is null ? CanvasSpace.Overlay : space;

    Canvas? ParentCanvas => Owner.Parent?.GetInParents<Canvas>();

    Vector2 PictureSize => ActualSpace == CanvasSpace.Camera ? Camera!.PixelArea.Size : World.Get<UserInterface>().ScreenSize;

    /// <summary>Turns a point of the screen into one on the plane of a rectangle; false when that plane can't be seen there.</summary>
    public bool TryScreenToLocal(Vector2 screen, UiRect rect, out Vector2 local)
    {
        var root = RootCanvas;
        var ray = new Ray(new Vector3(screen, -1000f), Vector3.UnitZ);
        if (root.ActualSpace == CanvasSpace.Camera) ray = root.Camera!.ScreenRay(screen);
        else if (root.ActualSpace == CanvasSpace.World)
        {
            local = default;
            if ((root.Camera ?? World.FindFirst<Camera>()) is not { } eye) return false;
            ray = eye.ScreenRay(screen);
        }
        var toLocal = rect.Transform.WorldToLocal;
        var (from, way) = (Vector3.Transform(ray.Origin, toLocal), Vector3.TransformNormal(ray.Direction, toLocal));
        var distance = -from.Z / way.Z;
        local = new Vector2(from.X + way.X * distance, from.Y + way.Y * distance);
        return float.IsFinite(distance) && distance >= 0f;
    }

    /// <summary>Turns a point of a rectangle into pixels from the screen's lower left corner.</summary>
    public Vector2 LocalToScreen(Vector2 local, UiRect rect)
    {
        var root = RootCanvas;
        var point = rect.Transform.TransformPoint(new Vector3(local, 0f));
        if (root.ActualSpace != CanvasSpace.Overlay && (root.Camera ?? World.FindFirst<Camera>()) is { } eye)
            point = eye.WorldToScreen(point);
        return new Vector2(point.X, point.Y);
    }

    internal bool IsBelow(Canvas other)
    {
        var (mine, others) = (RootCanvas, other.RootCanvas);
        var (onScreen, otherOnScreen) = (mine.ActualSpace == CanvasSpace.Overlay, others.ActualSpace == CanvasSpace.Overlay);
        if (onScreen != otherOnScreen) return otherOnScreen;
        if (!onScreen && mine.Camera is { } camera && others.Camera is { } otherCamera && camera.Order != otherCamera.Order)
            return camera.Order < otherCamera.Order;
        if (sortingOrder != other.sortingOrder) return sortingOrder < other.sortingOrder;
        return !onScreen && mine.planeDistance > others.planeDistance;
    }

    /// <summary>Lets a topmost canvas fill the screen, or what its camera sees at its distance.</summary>
    internal void Fit()
    {
        if (!IsRoot || space == CanvasSpace.World)
        {
            Rect.StopDriving();
            return;
        }
        var (picture, factor) = (PictureSize, ScaleFactor);
        if (ActualSpace == CanvasSpace.Camera) StandBefore(Camera!, factor);
        else Stand(new Vector3(picture * Rect.Pivot, 0f), Quaternion.Identity, factor);
        Rect.Drive(picture / factor);
    }

    /// <summary>Takes the memory ahead that it needs once so many graphics are shown, with so many rectangles.</summary>
    internal void Reserve(int graphics, int quads)
    {
        Content.Reserve(graphics);
        Sheet.Geometry.Vertices.EnsureCapacity(quads * 6);
        Sheet.Geometry.Indices.EnsureCapacity(quads * 6);
        Sheet.Geometry.Batches.EnsureCapacity(graphics);
    }

    /// <summary>Hands what has changed to the drawing.</summary>
    internal void Draw()
    {
        var root = RootCanvas;
        Sheet.Space = root.ActualSpace;
        Sheet.Camera = root.Camera;
        Sheet.Layer = Owner.Layer;
        Sheet.SortingOrder = sortingOrder;
        Sheet.Placement = Transform.LocalToWorld;
        Content.Draw(Sheet.Geometry);
        if (IsSeen()) Content.ReportDrawn();
    }

    protected internal override void OnEnabled()
    {
        ui = World.Get<UserInterface>();
        ui.Add(this);
        Fit();
    }

    protected internal override void OnDisabled() => ui!.Remove(this);

    protected internal override void OnDestroyed()
    {
        // What a canvas that was off has hidden is seen again.
        World.GetOrNull<UserInterface>()?.ReportOrder();
        Sheet.Geometry.Destroy();
    }

    bool IsSeen()
    {
        if (Sheet.Space == CanvasSpace.Overlay) return true;
        foreach (var eye in DrawingSystem.Of(World).Cameras)
            if (Sheet.IsSeenBy(eye)) return true;
        return false;
    }

    void StandBefore(Camera eye, float factor)
    {
        var height = eye.IsOrthographic ? 2f * eye.OrthographicSize : 2f * planeDistance * MathF.Tan(eye.FieldOfView * MathF.PI / 360f);
        var (place, turn) = (eye.Transform.Position, eye.Transform.Rotation);
        Stand(place + Vector3.Transform(Vector3.UnitZ * planeDistance, turn), turn, factor * height / eye.PixelArea.Height);
    }

    void Stand(Vector3 position, Quaternion rotation, float scale)
    {
        if (Transform.Position != position) Transform.Position = position;
        if (Transform.Rotation != rotation) Transform.Rotation = rotation;
        var around = Owner.Parent?.Transform.WorldScale ?? Vector3.One;
        var local = new Vector3(scale / around.X, scale / around.Y, scale / around.Z);
        if (Transform.LocalScale != local) Transform.LocalScale = local;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (!IsRunning) return;
        ui!.ReportOrder();
        Fit();
    }
}

using System.Numerics;

namespace Velmor.Engine;

/// <summary>What a camera wipes away before it draws.</summary>
public enum CameraClear
{
    /// <summary>Everything; the background colour shows where nothing is drawn.</summary>
    Color,
    /// <summary>Clears only the depth, so that this camera draws over the pictures of earlier ones.</summary>
    Depth,
    Nothing,
}

/// <summary>Looks along its object's forward axis and draws what it sees, on the screen or into a texture.</summary>
public sealed class Camera : Component
{
    Matrix4x4? ownView;
    Matrix4x4? ownProjection;
    RenderTexture? drawnAtRest;

    /// <summary>Raised before the camera decides what it sees; here it may still be moved.</summary>
    public event Action<Camera>? BeforeCulling;

    /// <summary>Raised before the camera begins to draw.</summary>
    public event Action<Camera>? BeforeDrawing;

    /// <summary>Raised when all solid things are drawn, and with them the camera's depth texture, but nothing transparent yet.</summary>
    public event Action<Camera>? AfterSolid;

    /// <summary>Raised when all transparent things are drawn too.</summary>
    public event Action<Camera>? AfterTransparent;

    /// <summary>Raised after the camera's image steps, when its picture is finished.</summary>
    public event Action<Camera>? AfterDrawing;

    /// <summary>Cameras with a lower order draw earlier.</summary>
    [Setting] public float Order { get; set; }

    [Setting] public CameraClear Clear { get; set; }

    [Setting] public Color Background { get; set; } = Color.Black;

    /// <summary>One bit for each layer that the camera sees.</summary>
    [Setting] public int CullingMask { get; set; } = -1;

    /// <summary>The part of the target that the camera fills; the whole is (0, 0, 1, 1).</summary>
    [Setting] public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    [Setting] public float Near { get; set; } = 0.3f;

    [Setting] public float Far { get; set; } = 1000;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    [Setting] public float FieldOfView { get; set; } = 60;

    [Setting] public bool IsOrthographic { get; set; }

    /// <summary>Half the height that a camera without perspective sees.</summary>
    [Setting] public float OrthographicSize { get; set; } = 5;

    /// <summary>Where the camera draws; null for the screen.</summary>
    [Setting] public RenderTexture? Target { get; set; }

    /// <summary>Lets shaders read the distances of all solid things as "_CameraDepthTexture".</summary>
    [Setting] public bool WantsDepthTexture { get; set; }

    /// <summary>False saves the time for shadows, in a picture that is too small to show them.</summary>
    [Setting] public bool DrawsShadows { get; set; } = true;

    /// <summary>True lets a camera with a target draw once more, and then leave that picture standing.</summary>
    public bool Rests
    {
        get;
        set
        {
            field = value;
            if (!value) drawnAtRest = null;
        }
    }

    /// <summary>What the camera is drawing into, from <see cref="AfterSolid"/> to <see cref="AfterTransparent"/>.</summary>
    public RenderTexture? ActiveTarget { get; internal set; }

    /// <summary>Width over height of the picture; 0 takes it from the viewport.</summary>
    [Setting] public float OwnAspect { get; set; }

    /// <summary>Width over height of the picture.</summary>
    public float Aspect => OwnAspect > 0 ? OwnAspect : PixelArea.Width / PixelArea.Height;

    /// <summary>The viewport in pixels of the target.</summary>
    public Rect PixelArea
    {
        get
        {
            var size = TargetSize;
            return new(Viewport.X * size.Width, Viewport.Y * size.Height, Viewport.Width * size.Width, Viewport.Height * size.Height);
        }
    }

    /// <summary>
    /// From world space to the camera's, in which it looks along -z. It follows the object's place and ignores its scale,
    /// until it is set; null lets it follow again.
    /// </summary>
    public Matrix4x4 View => ownView ?? Matrix4x4.CreateTranslation(-Transform.Position) * Turn;

    /// <summary>From the camera's space to clip space. It follows the settings above until it is set.</summary>
    public Matrix4x4 Projection => ownProjection ?? (IsOrthographic
        ? Projections.Orthographic(-OrthographicSize * Aspect, OrthographicSize * Aspect, -OrthographicSize, OrthographicSize, Near, Far)
        : Projections.Perspective(FieldOfView, Aspect, Near, Far));

    public Frustum Frustum => Frustum.Of(View * Projection);

    /// <summary>Where the camera stands, also when its view matrix has been set.</summary>
    public Vector3 Eye => ownView is { } view && Matrix4x4.Invert(view, out var inverse) ? inverse.Translation : Transform.Position;

    /// <summary>What the camera sees in this frame.</summary>
    internal Visibility Visible { get; } = new();

    /// <summary>Its target holds the picture that is to stay.</summary>
    internal bool HasStill => drawnAtRest is not null && drawnAtRest == Target;

    /// <summary>Nothing that the screen held before shows through its picture.</summary>
    internal bool WipesScreen => Clear == CameraClear.Color && !Target.Exists() && Viewport == new Rect(0, 0, 1, 1);

    /// <summary>The view matrix for positions that are counted from the eye: exact however far away the camera stands.</summary>
    internal Matrix4x4 ViewFromEye
    {
        get
        {
            var view = ownView ?? Turn;
            view.Translation = Vector3.Zero;
            return view;
        }
    }

    Matrix4x4 Turn => Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation)) * Matrix4x4.CreateScale(1, 1, -1);

    PixelSize TargetSize => Target.OrNull() is { } target ? new(target.Width, target.Height) : DrawingSystem.Of(World).ScreenSize;

    /// <summary>Replaces the projection; null lets it follow the settings again.</summary>
    public void SetProjection(Matrix4x4? projection) => ownProjection = projection;

    /// <summary>The place of a point in the viewport, from (0, 0) to (1, 1), and in Z its distance along the view.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var view = Vector3.Transform(world - Eye, ViewFromEye);
        var clip = Vector4.Transform(view, Projection);
        return new Vector3(clip.X / clip.W * 0.5f + 0.5f, clip.Y / clip.W * 0.5f + 0.5f, -view.Z);
    }

    /// <summary>The point that shows at a place in the viewport, at the distance that Z holds.</summary>
    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        var (start, direction) = ViewportLine(new Vector2(viewport.X, viewport.Y));
        var view = start + direction * ((-viewport.Z - start.Z) / direction.Z);
        return ToWorldDirection(view) + Eye;
    }

    /// <summary>The place of a point in pixels of the target from its lower left corner, and in Z its distance along the view.</summary>
    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));

    /// <summary>The point that shows at a pixel of the target, at the distance that Z holds.</summary>
    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(ScreenToViewport(screen));

    public Vector3 ViewportToScreen(Vector3 viewport) =>
        new(PixelArea.X + viewport.X * PixelArea.Width, PixelArea.Y + viewport.Y * PixelArea.Height, viewport.Z);

    public Vector3 ScreenToViewport(Vector3 screen) =>
        new((screen.X - PixelArea.X) / PixelArea.Width, (screen.Y - PixelArea.Y) / PixelArea.Height, screen.Z);

    /// <summary>The line of sight through a place in the viewport, from the nearest plane that the camera sees.</summary>
    public Ray ViewportRay(Vector2 viewport)
    {
        var (start, direction) = ViewportLine(viewport);
        return new(ToWorldDirection(start) + Eye, Vector3.Normalize(ToWorldDirection(direction)));
    }

    /// <summary>The line of sight through a pixel of the target.</summary>
    public Ray ScreenRay(Vector2 screen)
    {
        var viewport = ScreenToViewport(new Vector3(screen, 0));
        return ViewportRay(new Vector2(viewport.X, viewport.Y));
    }

    /// <summary>
    /// Draws what the camera sees now, whether it is enabled or not. While another camera draws this is possible only in its
    /// <see cref="BeforeDrawing"/>.
    /// </summary>
    public void DrawNow() => DrawingSystem.Of(World).DrawNow(this);

    /// <summary>Draws what lies around the camera's place now, as <see cref="DrawNow"/> does; see <see cref="CubeFaces"/>.</summary>
    /// <param name="cube">A texture from <see cref="CubeFaces.MakeTexture"/>.</param>
    /// <param name="faces">One bit for each face to draw.</param>
    public void DrawCube(RenderTexture cube, int faces = CubeFaces.All)
    {
        var former = (Target, Viewport, ownView, ownProjection);
        Target = cube;
        ownProjection = CubeFaces.Projection(Near, Far);
        for (var face = 0; face < CubeFaces.Count; face++)
        {
            if ((faces & 1 << face) == 0) continue;
            Viewport = CubeFaces.Viewport(face);
            ownView = Matrix4x4.CreateTranslation(-Transform.Position) * CubeFaces.Turn(face);
            DrawNow();
        }
        (Target, Viewport, ownView, ownProjection) = former;
    }

    internal void NoteDrawing() => drawnAtRest = Rests ? Target.OrNull() : null;

    /// <summary>Tells whether anybody wanted to know.</summary>
    internal bool Raise(CameraMoment moment)
    {
        var handlers = moment switch
        {
            CameraMoment.BeforeCulling => BeforeCulling,
            CameraMoment.BeforeDrawing => BeforeDrawing,
            CameraMoment.AfterSolid => AfterSolid,
            CameraMoment.AfterTransparent => AfterTransparent,
            _ => AfterDrawing,
        };
        DrawingSystem.Of(World).Guard(this, handlers);
        return handlers is not null;
    }

    protected internal override void OnEnabled() => DrawingSystem.Of(World).Cameras.Add(this);

    protected internal override void OnDisabled() => DrawingSystem.Of(World).Cameras.Remove(this);

    Vector3 ToWorldDirection(Vector3 view) => Matrix4x4.Invert(ViewFromEye, out var inverse) ? Vector3.Transform(view, inverse) : view;

    (Vector3 Start, Vector3 Direction) ViewportLine(Vector2 viewport)
    {
        Matrix4x4.Invert(Projection, out var inverse);
        var (x, y) = (viewport.X * 2 - 1, viewport.Y * 2 - 1);
        var (near, far) = (Vector4.Transform(new Vector4(x, y, -1, 1), inverse), Vector4.Transform(new Vector4(x, y, 1, 1), inverse));
        var start = new Vector3(near.X, near.Y, near.Z) / near.W;
        return (start, new Vector3(far.X, far.Y, far.Z) / far.W - start);
    }
}

/// <summary>The places in a camera's work at which others may join.</summary>
enum CameraMoment
{
    BeforeCulling,
    BeforeDrawing,
    AfterSolid,
    AfterTransparent,
    AfterDrawing,
}

using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Draws one object of the core into a texture, in those frames in which the core updates it.</summary>
public sealed class UI3dCameraController : Component
{
    /// <summary>A layer on which none of the core's objects lie.</summary>
    public const int noRenderMask = 1 << 18;

    const int TargetMask = 1 << 21;

    Camera useCamera = null!;

    /// <summary>All that live, the oldest first.</summary>
    public static List<UI3dCameraController> ui3dCameraControlerList => Run.Current.Get<Living>();

    public SceneObject? target { get => field.OrNull(); private set; }

    public RenderTexture? renderTexture { get => field.OrNull(); private set; }

    /// <summary>True when the core has asked for the picture in this frame.</summary>
    public bool IsDrawing => useCamera.CullingMask == TargetMask;

    public void Initialize(int width, int height, SceneObject targetObj)
    {
        SetTarget(targetObj);
        renderTexture?.Destroy();
        renderTexture = new RenderTexture(width, height) { Name = $"RenderTexture_{Owner.Name}" };
        useCamera.Target = renderTexture;
    }

    /// <summary>Takes the target's name into its own: by that a <see cref="RenderTextureAccessor"/> finds it.</summary>
    public void SetTarget(SceneObject go)
    {
        target = go;
        Owner.Name = $"{Owner.Name}_for_{go.Name}";
    }

    /// <param name="fovy">Degrees from the lower to the upper edge.</param>
    public void SetCameraProjection(float fovy, float aspect, float nearClip, float farClip) =>
        useCamera.SetProjection(Projections.Perspective(fovy, aspect, nearClip, farClip));

    /// <summary>Stands there, and looks at the nearest point of the x axis.</summary>
    public void SetCameraPosition(Vector3 position)
    {
        Transform.Position = position;
        Transform.LookAt(new Vector3(position.X, 0, 0));
    }

    /// <summary>Holds for this frame only.</summary>
    public void EnableCamera(bool state) => useCamera.CullingMask = state ? TargetMask : noRenderMask;

    protected override void OnCreated()
    {
        useCamera = Owner.GetOrAdd<Camera>();
        EnableCamera(false);
        ui3dCameraControlerList.Add(this);
    }

    protected override void OnFrame() => EnableCamera(false);

    protected override void OnDestroyed()
    {
        ui3dCameraControlerList.Remove(this);
        renderTexture?.Destroy();
    }

    sealed class Living : List<UI3dCameraController>;
}

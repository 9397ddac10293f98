using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Lets the camera of its object draw effects; each kind chooses the moment.</summary>
public abstract class MorxCameraBase : Component
{
    /// <summary>Without one the light is white.</summary>
    [Setting] public Light? TargetLight;
    [Setting] public float SceneLightScale = 1;
    [Setting] public float SceneAmbientScale = 1;

    /// <summary>While this is switched on, the runtime takes its camera for the main one.</summary>
    [Setting] public bool BillboardCamera;

    bool RequiredBillboardCamera;

    public Camera RefCamera => field ??= Get<Camera>() ?? throw new InvalidOperationException($"{Owner.Name} has no camera");

    protected override void OnCreated() => MorxSystem.Initialize();

    protected override void OnEnabled()
    {
        RequiredBillboardCamera = BillboardCamera;
        if (RequiredBillboardCamera) MorxSystem.PushBillboardCamera(RefCamera);
    }

    protected override void OnDisabled()
    {
        if (RequiredBillboardCamera) MorxSystem.PopBillboardCamera(RefCamera);
    }

    protected bool Sees(List<eDrawLayer> layers) => MorxSystem.TryRenderingAll(RefCamera, layers, isProjectionRendering: false);

    protected void Draw(List<eDrawLayer> layers, bool isFlipped, nint color = 0, nint depth = 0, bool isProjection = false) =>
        MorxSystem.RenderingAll(
            RefCamera, TargetLight, color, depth, isFlipped, layers, eDebugInfoType.Disable, isProjection, SceneLightScale,
            SceneAmbientScale);
}

using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>
/// In battle stages, keeps a small picture of the party as it is seen all around a point near the player's member. Shaders read
/// it as "_CageReflectionCube" while "_CageCubemapHasReadied" is 1.
/// </summary>
public sealed class ReflectionCubeRenderer : Component
{
    static readonly int PropID_CageReflectionCube = ShaderProperty.Id("_CageReflectionCube");
    static readonly int PropID_CageCubemapHasReadied = ShaderProperty.Id("_CageCubemapHasReadied");

    /// <summary>The anchor; without one, this object.</summary>
    [Setting] public SceneObject? CameraBindTarget;

    /// <summary>While this is switched off nothing is drawn.</summary>
    [Setting] public Renderer? VisibleReferenceRenderer;
    [Setting] public int CubeTexSize = 64;
    [Setting] public int CullingMask = 1 << Player.Layer;
    [Setting] public float nearClip = 0.1f, farClip = 100;
    [Setting] public string offsetTargetName = "neck";

    /// <summary>For each axis, the share of the way from the anchor to that bone.</summary>
    [Setting] public Vector3 offsetForTarget = new(0.6f);
    [Setting] public bool PositiveX = true, NegativeX = true, PositiveY = true, NegativeY = true, PositiveZ = true, NegativeZ = true;

    RenderTexture? CubeRenderTexture;
    int CubeFaceFlag;
    int OffsetTargetInstanceID;
    Transform? OffsetTargetTransform;

    /// <summary>The camera before whose drawing the cube is drawn: a frame that nobody sees needs none.</summary>
    Camera? viewer;

    public Camera? CubeCamera { get; private set; }

    public bool IsReady => viewer is not null;

    bool IsWanted => OrvelEngine.Instance is { IsBattleStage: true } && VisibleReferenceRenderer.OrNull() is not { Enabled: false }
        && DrawingSystem.Of(World).AffordsOrnaments;

    public int MakeFaceFlag() =>
        (PositiveX ? 1 : 0) | (NegativeX ? 2 : 0) | (PositiveY ? 4 : 0) | (NegativeY ? 8 : 0) | (PositiveZ ? 16 : 0) | (NegativeZ ? 32 : 0);

    protected override void OnStarted()
    {
        CameraBindTarget ??= Owner;
        CubeCamera = CameraBindTarget.AddChild("ReflectionCubeCamera").Add<Camera>();
        CubeCamera.Enabled = false;
        CubeCamera.Transform.Rotation = Quaternion.Identity;
        CubeCamera.Background = new Color(0, 0, 0, 0);
        CubeCamera.CullingMask = CullingMask;
        CubeCamera.DrawsShadows = false;
        (CubeCamera.Near, CubeCamera.Far) = (nearClip, farClip);
        CubeRenderTexture = CubeFaces.MakeTexture(CubeTexSize);
        CubeFaceFlag = MakeFaceFlag();
        Publish(null);
    }

    protected override void OnLateFrame()
    {
        var player = IsWanted ? Player.GetMyPlayer() : null;
        if (player is not null) LeanTowards(player);
        Publish(player is null ? null : Current.MainCamera);
    }

    protected override void OnDisabled() => Publish(null);

    protected override void OnDestroyed() => CubeRenderTexture?.Destroy();

    void LeanTowards(Player player)
    {
        if (player.Id != OffsetTargetInstanceID || OffsetTargetTransform is null) OffsetTargetTransform = player.GetBone(offsetTargetName);
        OffsetTargetInstanceID = player.Id;
        if (OffsetTargetTransform is null) return;
        var anchor = CameraBindTarget!.Transform.Position;
        CubeCamera!.Transform.Position = anchor + (OffsetTargetTransform.Position - anchor) * offsetForTarget;
    }

    void Publish(Camera? main)
    {
        if (main != viewer)
        {
            viewer?.BeforeDrawing -= DrawCube;
            viewer = main;
            viewer?.BeforeDrawing += DrawCube;
        }
        var globals = DrawingSystem.Of(World).Globals;
        if (IsReady) globals.SetTexture(PropID_CageReflectionCube, CubeRenderTexture);
        globals.SetFloat(PropID_CageCubemapHasReadied, IsReady ? 1 : 0);
    }

    void DrawCube(Camera main) => CubeCamera!.DrawCube(CubeRenderTexture!, CubeFaceFlag);
}

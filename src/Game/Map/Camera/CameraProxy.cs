using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>The core decides where the camera is and how it sees; this does to the main camera what it says.</summary>
public static unsafe partial class CameraProxy
{
    const float FieldOfViewScale = 0.94f;
    const int EventCameraMode = 0;
    const int Render3DLayer = 16;

    /// <summary>True while the camera shows an event: actors that are far away or hidden go on moving then.</summary>
    public static bool EventCameraFLG => State.IsEventCamera;

    /// <summary>True once the camera has been placed, unless that was on the world map.</summary>
    public static bool StartLookAt => State.StartLookAt;

    static CameraState State => Run.Current.Get<CameraState>();

    static CameraEffectController? EffCtr => Current.MainCamera?.Get<CameraEffectController>();

    public static void SetCameraParam(nint ptr)
    {
        if (Current.MainCamera is not { Transform: var camera }) return;
        var param = *(CameraParam*)ptr;
        var isWorldMap = OrvelEngine.Instance?.IsWorldMap() == true;
        LookAt(camera, param.pos, param.posRef, param.zRot);
        if (isWorldMap) TurnWithGlobe(camera, param.pos);
        State.StartLookAt = !isWorldMap;
        MakeWayTo(Player.GetMyPlayer(), camera.Position);

        if (EffCtr is not { } effects) return;
        effects.SetTiltShiftBlurState(false);
        State.IsEventCamera = param.iMode == EventCameraMode;
    }

    /// <summary>Nothing moves until the camera is placed next.</summary>
    public static void SetWorldmapCameraParam(nint ptr)
    {
        var param = *(WorldmapCameraParam*)ptr;
        State.WorldMapQuat = param.quat with { X = -param.quat.X };
        State.WorldMapAddParam = param.addParam;
    }

    public static void SetFov(float fov) => Current.MainCamera?.FieldOfView = fov * FieldOfViewScale;

    public static void SetMainCameraNearFarClip(float fNear, float fFar)
    {
        if (Current.MainCamera is { } camera) (camera.Near, camera.Far) = (fNear, fFar);
    }

    public static void SetClearColor(int red, int green, int blue) => Current.MainCamera?.Background = CoreColor.Of(red, green, blue);

    public static void SetDepthOfFieldParam(nint ptr)
    {
        var param = *(DepthOfFieldParam*)ptr;
        EffCtr?.Dof?.SetParam(param.times, param.bias, param.nearZ, param.farZ, param.focusPos, debug: false);
    }

    public static void SetSepiaFilter(int Flg) => EffCtr?.SepiaFilter?.Enabled = Flg == 1;

    public static void SetRainFilter(nint ptr) => Current.MainCamera?.Get<RainEffect>()?.eventRainFlag = ((RainFilterParam*)ptr)->Flg != 0;

    /// <summary>Adds a camera that follows the main one and draws one layer over what is there, unless there is one already.</summary>
    public static void CreateRender3DCam(int depth)
    {
        if (State.Render3DCam.Exists() || Current.MainCamera is not { } main) return;
        State.Render3DCam = main.Owner.AddChild("Render3DCam");
        var camera = State.Render3DCam.Add<Camera>();
        camera.Clear = CameraClear.Depth;
        camera.FieldOfView = main.FieldOfView;
        camera.CullingMask = 1 << Render3DLayer;
        camera.Order = depth;
    }

    public static void DestroyRender3DCam()
    {
        State.Render3DCam.OrNull()?.Destroy();
        State.Render3DCam = null;
    }

    static void LookAt(Transform camera, Vector3 pos, Vector3 posRef, float zRot)
    {
        pos.CorrectPositionForOrvel();
        posRef.CorrectPositionForOrvel();
        camera.Position = pos;
        // The roll is the innermost of the three turns, so pitch and yaw stay as they are.
        camera.Rotation = Rotations.Look(posRef - pos, Vector3.UnitY) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -zRot);
    }

    /// <summary>What hides the player's member fades, wherever in the picture he is.</summary>
    static void MakeWayTo(Player? member, Vector3 eye)
    {
        const float Chest = 9;
        var away = member is { Transform: var place } ? place.Position + new Vector3(0, Chest, 0) - eye : default;
        DrawingSystem.Of(Current.World).Globals.SetVector(ShaderPropertyToID.Player, new Vector4(away, 0));
    }

    // The eye is turned as the core gave it, without mirroring.
    static void TurnWithGlobe(Transform camera, Vector3 eye)
    {
        var (pitch, yaw, scale) = (State.WorldMapAddParam.X, State.WorldMapAddParam.Y, State.WorldMapAddParam.Z);
        var globe = State.WorldMapQuat * Rotations.FromEuler(new(pitch, 0, 0)) * Rotations.FromEuler(new(0, yaw, 0));
        camera.Position = Vector3.Transform(eye, globe);
        camera.Rotation = globe * camera.Rotation;
        camera.LocalScale = new(scale);
    }

    sealed class CameraState
    {
        internal bool IsEventCamera { get; set; }

        internal bool StartLookAt { get; set; }

        internal Quaternion WorldMapQuat { get; set; } = Quaternion.Identity;

        /// <summary>More pitch and yaw in degrees, and the scale.</summary>
        internal Vector3 WorldMapAddParam { get; set; } = new(0, 0, 1);

        internal SceneObject? Render3DCam { get; set; }
    }
}

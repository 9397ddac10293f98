using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>Walks a map by the movement axes, as the camera sees it, and lets the camera follow.</summary>
public sealed class ViewerPlayer : Component
{
    const float DeadZone = 0.1f;
    const float _turnSpeed = 7;

    public static readonly Vector3 FirstAngles = new(30, 180, 0);

    static readonly Vector3 Fall = new(0, -200, 0);

    /// <summary>The camera keeps looking at him, instead of keeping its angles.</summary>
    [Setting] bool isLookedAt;
    [Setting] Vector3 followVector = new(0, 80, 100);

    FollowController? follow;
    CharacterController charCtrl = null!;
    float _speedScale;

    public Vector3 SetTargetVec { set => follow?.SetTragetOffSet(value); }

    public bool SetRotateMode { set => follow?.SetRotateMode(value); }

    protected override void OnStarted()
    {
        charCtrl = Owner.GetOrAdd<CharacterController>();
        (charCtrl.Center, charCtrl.Radius, charCtrl.Height, charCtrl.StepOffset) = (new Vector3(0, 9, 0), 4, 18, 3);
        _speedScale = MapViewerSetting.Instance.PlayerSpeed;
        follow = Current.MainCamera?.Owner.GetOrAdd<FollowController>();
        follow?.LookAt(Owner);
        SetRotateMode = isLookedAt;
        follow?.SetFollowVector(followVector);
        if (!isLookedAt) SetTargetVec = FirstAngles;
    }

    protected override void OnFrame()
    {
        var way = new Vector2(Axis("Horizontal"), Axis("Vertical"));
        if (way != Vector2.Zero && Current.MainCamera?.Transform is { } eye)
        {
            way = Vector2.Normalize(way);
            var move = Vector3.Normalize(eye.Forward with { Y = 0 }) * way.Y + eye.Right * way.X;
            charCtrl.Move(move * _speedScale);
            Transform.LocalRotation = Quaternion.Slerp(
                Transform.LocalRotation, Rotations.Look(move, Vector3.UnitY), World.Clock.Delta * _turnSpeed);
        }
        // Where there is no ground he stays in the air, so that he can walk back onto it.
        var before = Transform.Position;
        if (!charCtrl.Move(Fall).HasFlag(CharacterSides.Below)) Transform.Position = before;
    }

    float Axis(string name) => World.Get<InputState>().Axis(name) is var value && Math.Abs(value) < DeadZone ? 0 : value;
}

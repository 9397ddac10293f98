using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Keeps its camera at a distance from an object.</summary>
public sealed class FollowController : Component
{
    SceneObject? _target;
    Vector3 _followVector = new(20, 100, -20);

    /// <summary>While the camera looks at the target: how far beside it. Otherwise the camera's angles in degrees.</summary>
    Vector3 _targetOffset;
    bool isLoocAt = true;

    public void LookAt(SceneObject target) => _target = target;

    public void SetFollowVector(Vector3 vector) => _followVector = vector;

    public void SetTragetOffSet(Vector3 offset) => _targetOffset = offset;

    public void SetRotateMode(bool looksAt) => isLoocAt = looksAt;

    protected override void OnLateFrame()
    {
        if (!_target.Exists()) return;
        Transform.Position = _target.Transform.Position + _followVector;
        if (isLoocAt) Transform.LookAt(_target.Transform.Position + _targetOffset);
        else Transform.EulerAngles = _targetOffset;
    }
}

using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Puts its object somewhere else late in the frame, when everything else has moved it. The last wish counts.</summary>
public sealed class TransformSynchronizer : Component
{
    Vector3 warpPosition;
    Quaternion warpRotation = Quaternion.Identity;

    public bool IsWarpPosition { get; set; }

    public bool IsWarpRotation { get; set; }

    public void WarpPosition(Vector3 position) => (warpPosition, IsWarpPosition) = (position, true);

    public void WarpRotation(Quaternion rotation) => (warpRotation, IsWarpRotation) = (rotation, true);

    protected override void OnLateFrame()
    {
        if (IsWarpPosition) Transform.Position = warpPosition;
        if (IsWarpRotation) Transform.Rotation = warpRotation;
        IsWarpPosition = false;
        IsWarpRotation = false;
    }
}

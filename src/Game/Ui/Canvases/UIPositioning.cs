using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Keeps its element on the screen above the head of somebody in the world.</summary>
public sealed class UIPositioning : Component
{
    [Setting] Camera cam = null!;
    [Setting] Transform target = null!;
    [Setting] Vector3 targetOffset;

    Vector3 targetHeight;

    protected override void OnStarted() => targetHeight = new Vector3(-1, target.Owner.Get<CharacterController>()?.Height ?? 0, 0);

    protected override void OnLateFrame() => Transform.Position = cam.WorldToScreen(target.Position + targetHeight + targetOffset);
}

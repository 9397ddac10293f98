/*
 * Follows a drag through to a resting place at a multiple of itemSize. After release the content
 * coasts until it is slower than minSpeed; then ChooseTarget picks the nearest multiple and Snap
 * drives the content there, frame by frame. A new drag at any point takes over, and StopMovement
 * ends the cycle.
 */
using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>A sideways view that comes to rest on whole items once it has slowed down.</summary>
public sealed class CommandListSnapScrollRect : ScrollView
{
    /// <summary>Within this distance of a whole item, the content is left where it is.</summary>
    const float Aligned = 1;

    /// <summary>Within this distance of its target, the content jumps there.</summary>
    const float Arrived = 10;

    [Setting] float itemSize = 174.2f;
    [Setting] float minSpeed = 500;

    Motion motion;
    bool isLastMoveLeft = true;
    float lerpPos;

    enum Motion
    {
        Free,
        Dragged,
        Coasting,
        Snapping,
    }

    float X => Content!.Transform.LocalPosition.X;

    /// <summary>
    /// Hides the inherited method instead of overriding it, so a call through the base type leaves
    /// motion unchanged.
    /// </summary>
    public new void StopMovement()
    {
        base.StopMovement();
        motion = Motion.Free;
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        motion = Motion.Dragged;
    }

    public override void OnDrag(PointerEvent e)
    {
        base.OnDrag(e);
        motion = Motion.Dragged;
        // Remembered for Snap, which needs a direction even when the speed has dropped to 0.
        if (Velocity.X != 0) isLastMoveLeft = Velocity.X > 0;
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        motion = Motion.Coasting;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StopMovement();
    }

    protected override void OnFrame()
    {
        if (motion == Motion.Snapping) Snap();
        else if (motion == Motion.Coasting && MathF.Abs(Velocity.X) < minSpeed) ChooseTarget();
    }

    void ChooseTarget()
    {
        // At X = -300, -300 / 174.2 is about -1.72, which rounds to -2, so the target is -348.4.
        lerpPos = MathF.Round(X / itemSize, MidpointRounding.AwayFromZero) * itemSize;
        motion = MathF.Abs(lerpPos - X) < Aligned ? Motion.Free : Motion.Snapping;
        if (motion == Motion.Snapping) Velocity = Velocity with { X = MathF.CopySign(minSpeed, lerpPos - X) };
    }

    void Snap()
    {
        var way = Velocity.X != 0 ? MathF.Sign(Velocity.X) : isLastMoveLeft ? 1 : -1;
        Velocity = Velocity with { X = way * MathF.Max(MathF.Abs(Velocity.X), minSpeed) };
        // Measured along the direction of travel, so a target already passed gives a negative
        // distance and counts as arrived. The content can't run on past it.
        if ((lerpPos - X) * way > Arrived) return;
        Content!.Transform.LocalPosition = new(lerpPos, Content.Transform.LocalPosition.Y, 0);
        StopMovement();
    }
}

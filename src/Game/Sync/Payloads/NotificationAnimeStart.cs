/*
 * Carries the start of an animation between members: Update fills it from the core's parameters at
 * the sender, and CopyToOrvelParam writes the same nine values back into such a record at the
 * receiver.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <summary>An object has started an animation.</summary>
public sealed class NotificationAnimeStart
{
    /// <summary>
    /// The core calls this bufferId; -1 stands here until the first Update.
    /// </summary>
    public int slotId = -1;
    public int isForce;
    public int interpMode;
    public int interpFrame;
    public int startFrame;
    public int endFrame;
    public int totalFrame;
    public int loop;
    public float speed;

    /// <summary>Always 0; it only keeps its place on the wire.</summary>
    public int isLoop;

    public void Update(in StartAnimationParam param)
    {
        slotId = param.bufferId;
        isForce = param.isForce;
        interpMode = param.interpMode;
        interpFrame = param.interpFrame;
        startFrame = param.startFrame;
        endFrame = param.endFrame;
        totalFrame = param.totalFrame;
        loop = param.loop;
        speed = param.speed;
    }

    /// <summary>Also marks the start as another member's.</summary>
    public void CopyToOrvelParam(ref StartAnimationParam param)
    {
        // Fields of param that aren't assigned here keep the caller's values, which is why it
        // comes by ref.
        param.bufferId = slotId;
        param.isForce = isForce;
        param.interpMode = interpMode;
        param.interpFrame = interpFrame;
        param.startFrame = startFrame;
        param.endFrame = endFrame;
        param.totalFrame = totalFrame;
        param.loop = loop;
        param.speed = speed;
        param.isLocal = 0;
    }
}

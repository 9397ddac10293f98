/*
 * Empties the runtime's four queues of requests: clip events, collision rays, sounds and
 * positions. ExecuteCallbackEvent takes them in that order, and a queue is read only if its
 * MorxConfig switch is on and a handler is set. The default handlers pass clip events, sounds and
 * positions to the instance they came from, while collision rays are cast into the current world.
 * Records are ended one by one, whether their handler returns or throws.
 */
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

public delegate void ClipCallEvent(CLIPEVENTDATA data);

/// <summary>
/// The record comes by reference because the handler writes the hit into it; the result tells
/// whether those fields count.
/// </summary>
public delegate bool CollisionCheckEvent(ref COLLISIONDATA data);

public delegate void SoundPlayEvent(SOUNDDATA data);

public delegate void PositionNotificationEvent(POSITIONNOTIFICATION_DATA data);

// What effects ask and tell the client. A queue without a handler is left alone.
partial class MorxSystem
{
    /// <summary>
    /// Shorter rays have no usable direction, and a length of 0 would make the division below give
    /// NaN.
    /// </summary>
    const float ShortestRay = 0.0001f;

    /// <summary>
    /// The handler can be replaced; null makes ExecuteCallbackEvent skip this queue without taking
    /// its records.
    /// </summary>
    public ClipCallEvent? ClipCallEventCallback { get; set; } = ClipCall;

    public CollisionCheckEvent? CollisionCheckCallback { get; set; } = CollisionCheck;

    public SoundPlayEvent? SoundPlayCallback { get; set; } = SoundPlay;

    public PositionNotificationEvent? PositionNotificationCallback { get; set; } = PositionNotification;

    public static void ClipCall(CLIPEVENTDATA data) => Listener(data.InstanceID)?.OnClipCall(data);

    public static void SoundPlay(SOUNDDATA data) => Listener(data.InstanceID)?.OnSoundPlay(data);

    public static void PositionNotification(POSITIONNOTIFICATION_DATA data) => Listener(data.InstanceID)?.OnPositionNotify(data);

    /// <summary>
    /// Casts the ray from RayStart to RayEnd. From (0, 2, 0) to (0, -1, 0) the length is 3 and the
    /// direction (0, -1, 0); a floor at height 0 gives the hit (0, 0, 0) and true. On false the
    /// record is unchanged.
    /// </summary>
    public static bool CollisionCheck(ref COLLISIONDATA data)
    {
        var way = data.RayEnd - data.RayStart;
        var length = way.Length();
        if (length <= ShortestRay) return false;
        if (!CollisionSpace.Of(Current.World).RayCast(data.RayStart, way / length, length, data.UniqueParam, out var hit)) return false;
        data.HitPosition = hit.Point;
        data.HitNormal = hit.Normal;
        return true;
    }

    /// <summary>
    /// ReachInstances starts as false, so the three default handlers that use this do nothing until
    /// it is switched on. Their records are still taken and ended.
    /// </summary>
    static MorxInstanceBase? Listener(int id) => MorxConfig.IsCallInstanceCallback ? GetInstanceFromID(id) : null;

    // A record that was not ended would come again in every frame, and a handler that throws would stop all effects.
    void ExecuteCallbackEvent(MorxPluginInterface plugin)
    {
        // The handler is read once, so replacing the property from inside a handler takes effect
        // at the next call.
        if (MorxConfig.IsEnableClipEventCallback && ClipCallEventCallback is { } onClip)
        {
            // The condition does the stepping: it fetches the next record and its token, and 0
            // ends the loop. Ending the record in the finally block lets the exception through, so
            // the queues after this one then wait for the next call.
            for (CLIPEVENTDATA clip = default; plugin.GetClipEventData(ref clip) is not 0 and var token;)
            {
                try
                {
                    onClip(clip);
                }
                finally
                {
                    plugin.EndClipEventData(token);
                }
            }
        }
        if (MorxConfig.IsEnableQuendCollision && CollisionCheckCallback is { } check)
        {
            // This is the one queue whose switch is on from the start.
            for (COLLISIONDATA ray = default; plugin.GetCollisionData(ref ray) is not 0 and var token;)
            {
                // Set before the try, so that a handler that throws is answered as a miss.
                var isHit = false;
                try
                {
                    isHit = check(ref ray);
                }
                finally
                {
                    // The same record goes back, now with the position and normal that the handler
                    // wrote.
                    plugin.EndCollisionData(token, isHit, ref ray);
                }
            }
        }
        if (MorxConfig.IsEnableSoundCallback && SoundPlayCallback is { } onSound)
        {
            for (SOUNDDATA sound = default; plugin.GetSoundData(ref sound) is not 0 and var token;)
            {
                try
                {
                    onSound(sound);
                }
                finally
                {
                    plugin.EndSoundData(token);
                }
            }
        }
        // Coming last, positions are not reached in a call where an earlier handler has thrown.
        if (MorxConfig.IsEnablePositionNotificationCallback && PositionNotificationCallback is { } onPosition)
        {
            for (POSITIONNOTIFICATION_DATA place = default; plugin.GetPositionNotificationData(ref place) is not 0 and var token;)
            {
                try
                {
                    onPosition(place);
                }
                finally
                {
                    plugin.EndPositionNotificationData(token);
                }
            }
        }
    }
}

/*
 * Hands the client what effects have queued for it: collision questions, sounds, clip events and
 * position notifications. Each queue has three entries, used in turn: Enable opens or closes it,
 * Get copies out the first record and returns its token, and End takes that token back. For
 * collisions, End also brings the answer to the question. Everything goes through Border, so
 * without a runtime Enable and End do nothing.
 */
using System.Runtime.InteropServices;
using static Velmor.Morx.Border;

namespace Velmor.Morx;

/// <summary>What effects ask and tell the client.</summary>
static unsafe class QueueEntries
{
    public static void Fill(ref MorxEntries entries)
    {
        entries.EnableQuendCollision = &EnableQuendCollision;
        entries.GetCollisionData = &GetCollisionData;
        entries.EndCollisionData = &EndCollisionData;
        entries.EnableSoundCallback = &EnableSoundCallback;
        entries.GetSoundData = &GetSoundData;
        entries.EndSoundData = &EndSoundData;
        entries.EnableEventCallback = &EnableEventCallback;
        entries.GetClipEventData = &GetClipEventData;
        entries.EndClipEventData = &EndClipEventData;
        entries.EnablePositionNotificationCallback = &EnablePositionNotificationCallback;
        entries.GetPositionNotificationData = &GetPositionNotificationData;
        entries.EndPositionNotificationData = &EndPositionNotificationData;
    }

    [UnmanagedCallersOnly]
    static void EnableQuendCollision(int isOn) => Do(isOn != 0, static (runtime, isOn) => runtime.Surroundings.Collisions.IsOpen = isOn);

    /// <summary>
    /// Give does not fit here: the queue holds a question that wraps the ray, and only the ray goes
    /// out. The token leads Answer back to the question.
    /// </summary>
    [UnmanagedCallersOnly]
    static nint GetCollisionData(COLLISIONDATA* ray)
    {
        var (token, question) = Ask(0, static (runtime, _) => runtime.Surroundings.Collisions.First);
        *ray = question.Ray;
        return token;
    }

    /// <summary>
    /// The answer is copied before isHit is looked at, so the pointer has to be readable for a miss
    /// as well.
    /// </summary>
    [UnmanagedCallersOnly]
    static void EndCollisionData(nint token, int isHit, COLLISIONDATA* answer) =>
        Do((token, isHit, answer: *answer), static (runtime, a) => runtime.Surroundings.Answer(a.token, a.isHit != 0, a.answer));

    [UnmanagedCallersOnly]
    static void EnableSoundCallback(int isOn) => Do(isOn != 0, static (runtime, isOn) => runtime.Surroundings.Sounds.IsOpen = isOn);

    /// <summary>
    /// The 0 is a filler, as reading the first record needs no argument.
    /// </summary>
    [UnmanagedCallersOnly]
    static nint GetSoundData(SOUNDDATA* record) => Give(Ask(0, static (runtime, _) => runtime.Surroundings.Sounds.First), record);

    [UnmanagedCallersOnly]
    static void EndSoundData(nint token) => Do(token, static (runtime, token) => runtime.Surroundings.Sounds.End(token));

    [UnmanagedCallersOnly]
    static void EnableEventCallback(int isOn) => Do(isOn != 0, static (runtime, isOn) => runtime.Surroundings.Events.IsOpen = isOn);

    [UnmanagedCallersOnly]
    static nint GetClipEventData(CLIPEVENTDATA* record) => Give(Ask(0, static (runtime, _) => runtime.Surroundings.Events.First), record);

    [UnmanagedCallersOnly]
    static void EndClipEventData(nint token) => Do(token, static (runtime, token) => runtime.Surroundings.Events.End(token));

    [UnmanagedCallersOnly]
    static void EnablePositionNotificationCallback(int isOn) =>
        Do(isOn != 0, static (runtime, isOn) => runtime.Surroundings.Positions.IsOpen = isOn);

    [UnmanagedCallersOnly]
    static nint GetPositionNotificationData(POSITIONNOTIFICATION_DATA* record) =>
        Give(Ask(0, static (runtime, _) => runtime.Surroundings.Positions.First), record);

    [UnmanagedCallersOnly]
    static void EndPositionNotificationData(nint token) => Do(token, static (runtime, token) => runtime.Surroundings.Positions.End(token));

    /// <summary>
    /// Writes the record in any case, so the pointer must be valid even if nothing waits. When
    /// Border answers for a missing runtime or a fault, the pair is the default one: the record is
    /// zeroed and the token is 0.
    /// </summary>
    static nint Give<T>((nint Token, T Record) first, T* into) where T : unmanaged
    {
        *into = first.Record;
        return first.Token;
    }
}

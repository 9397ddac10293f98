using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Game.Actors;

/// <summary>
/// Another player's member is moved from two sides: by this device's core, which simulates it too, and by what its owner sends.
/// This decides, request by request, which of them is played.
/// </summary>
sealed class MotionArbiter(Action<StartAnimationParam> play)
{
    StartAnimationParam local = new() { bufferId = -1 };
    StartAnimationParam received = new() { bufferId = -1 };
    bool wasAlwaysLocal;

    /// <summary>The latest received request is held until this core gets there too.</summary>
    bool isDeferred;

    /// <summary>This core has begun something of its own, and its shared motions are played until the owner speaks again.</summary>
    bool followsLocal;

    /// <summary>The room is not kept in step, as in a scene: only this core counts.</summary>
    public bool AlwaysLocal
    {
        get;
        set
        {
            field = value;
            if (value) isDeferred = followsLocal = false;
        }
    }

    /// <summary>The core lets held requests through for a while.</summary>
    public bool CanSyncIdle
    {
        get;
        set
        {
            field = value;
            if (value) PlayDeferred();
        }
    }

    /// <summary>The owner can't be heard on his way: the member stands meanwhile, as this core has it, and then goes on.</summary>
    public bool IsOwnerSilent
    {
        set
        {
            if (Wins(received.bufferId) && Defers(local.bufferId)) play(value ? local : received);
        }
    }

    /// <summary>The motions that wait for this core when they are received.</summary>
    public static bool Defers(int bufferId) => (Motion)bufferId is Motion.Stand or Motion.CarryStand or (Motion)37;

    /// <summary>The motions that are played as soon as they are received.</summary>
    public static bool Wins(int bufferId) => (Motion)bufferId
        is Motion.Run or Motion.CarryRun or (Motion)23 or (Motion)24 or (Motion)36 or (Motion)41 or (Motion)49;

    public static bool IsShared(int bufferId) => Defers(bufferId) || Wins(bufferId);

    public static bool Ignores(int localId, int receivedId) =>
        ((Motion)localId, (Motion)receivedId) is (Motion.PutDown, Motion.Run) or (Motion.Lift, Motion.CarryRun);

    public void Request(StartAnimationParam request)
    {
        if (wasAlwaysLocal == AlwaysLocal && IsSame(request, local)) return;
        local = request;
        wasAlwaysLocal = AlwaysLocal;
        var id = request.bufferId;
        if (id < 0) return;
        if (AlwaysLocal)
        {
            play(request);
            return;
        }
        if (id == received.bufferId) PlayDeferred();
        if (request.isLocal != 0 && !Wins(received.bufferId)) followsLocal = true;
        if (IsShared(id) ? followsLocal : request.isLocal == 0 && !Ignores(id, received.bufferId)) play(request);
    }

    public void Receive(StartAnimationParam request)
    {
        received = request;
        followsLocal = false;
        isDeferred = !AlwaysLocal && Defers(request.bufferId);
        if (local.bufferId == request.bufferId || CanSyncIdle) PlayDeferred();
        if (!AlwaysLocal && Wins(request.bufferId)) play(request);
    }

    /// <summary>The core asks everybody to start the current motion again.</summary>
    public void Restart()
    {
        if (Wins(received.bufferId)) play(received);
        else if (Defers(local.bufferId)) play(local);
    }

    static bool IsSame(in StartAnimationParam a, in StartAnimationParam b) => Bytes(in a).SequenceEqual(Bytes(in b));

    static ReadOnlySpan<byte> Bytes(in StartAnimationParam request) =>
        MemoryMarshal.AsBytes(new ReadOnlySpan<StartAnimationParam>(in request));

    void PlayDeferred()
    {
        if (!isDeferred) return;
        isDeferred = false;
        play(received);
    }
}

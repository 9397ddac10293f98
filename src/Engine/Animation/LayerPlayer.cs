/*
 * Keeps the state that a layer plays and the one that it fades to, and turns both into a pose.
 * Start, Play and Fade choose the states; Advance moves their playheads, gathers events, and then
 * either ends a fade or looks for a way to take. Bind has to come between a change of state and
 * Evaluate, because a new Part has no bound clip and Evaluate passes over a part without one.
 */
namespace Velmor.Engine;

/// <summary>One layer of one animator: the state that plays, and the one that fades in.</summary>
sealed class LayerPlayer(Animator animator, GraphLayer layer)
{
    Pose frozen = new();
    Pose mixture = new();
    Part current;
    Part next;
    /// <summary>
    /// Above 0 during a fade, since Fade hands anything shorter to Play; Evaluate divides by it.
    /// </summary>
    float fadeSeconds;
    float fadedSeconds;
    // A fade that begins during another one starts from the mixture reached so far, which then stands still.
    bool startsFrozen;

    internal bool IsFading => next.State is not null;

    internal AnimatorStateInfo Current => Info(current);

    internal AnimatorStateInfo Next => Info(next);

    internal GraphState? Find(int hash) => layer.Find(hash);

    internal void Start()
    {
        next = default;
        current = layer.States.Length > 0 ? new Part(layer.States[0], 0f) : default;
    }

    /// <summary>
    /// A state that already plays alone is only moved to the new place, which lets Seek keep the
    /// events of a small correction. In all other cases, also during a fade, the state begins
    /// afresh.
    /// </summary>
    internal void Play(GraphState state, float clipSeconds)
    {
        var left = current.State;
        if (left == state && !IsFading)
        {
            current.Head.Seek(clipSeconds, SpeedOf(state) * animator.FrameSeconds);
            return;
        }
        current = new Part(state, clipSeconds);
        next = default;
        // Comes last, so that a behaviour that asks the animator finds the new state in place.
        Leave(left, state);
    }

    internal void Fade(GraphState state, float seconds, float clipSeconds)
    {
        if (current.State is null || seconds <= 0f)
        {
            Play(state, clipSeconds);
            return;
        }
        var mixed = IsFading;
        // Has to run before the fields below change, because it evaluates the old fade from them.
        if (mixed) Freeze();
        next = new Part(state, clipSeconds);
        fadeSeconds = seconds;
        fadedSeconds = 0f;
        startsFrozen = mixed;
    }

    internal void Advance(float seconds, ClipEvents events)
    {
        if (current.State is null) return;
        // The state behind a frozen start stands still: its playhead doesn't move and its events
        // aren't told.
        if (!IsFading || !startsFrozen) Advance(ref current, seconds, events);
        if (!IsFading)
        {
            TakeWay(events);
            return;
        }
        Advance(ref next, seconds, events);
        fadedSeconds += MathF.Abs(seconds);
        // The small allowance keeps rounding in the summed steps from costing one more frame. A
        // fade of 0.25 s in steps of 0.1 s ends at the third step.
        if (fadedSeconds < fadeSeconds - 1e-5f) return;
        var left = current.State;
        current = next;
        next = default;
        Leave(left, current.State!);
    }

    /// <summary>Makes room for the clips of all states ahead.</summary>
    internal void Prepare(AnimatedNodes nodes)
    {
        foreach (var state in layer.States)
        {
            if (ClipOf(state) is not { } clip) continue;
            nodes.Prepare(clip);
            ClipEvents.Prepare(clip, animator.Owner);
        }
        mixture.CopyFrom(nodes.Rest);
        // During a fade from a frozen start this pose is still being read, so it must not be
        // overwritten.
        if (!IsFading || !startsFrozen) frozen.CopyFrom(nodes.Rest);
    }

    /// <summary>Makes room in the poses for what the playing clips move.</summary>
    internal void Bind(AnimatedNodes nodes)
    {
        // Asks for the clip anew, as the controller may have been given another one for this
        // state.
        current.Clip = Bind(current, nodes);
        next.Clip = Bind(next, nodes);
    }

    /// <summary>Writes the layer's moment over a pose.</summary>
    internal void Evaluate(Pose pose, Pose spare)
    {
        if (!IsFading)
        {
            current.Clip?.Sample(current.Head.Time, pose);
            return;
        }
        // Both sides start from the same incoming pose, so what neither moves stays as it was. The
        // copy must be taken before the current clip writes into the pose. At 0.1 s of a 0.25 s
        // fade, the new state weighs 0.4.
        spare.CopyFrom(pose);
        if (startsFrozen) pose.Overlay(frozen);
        else current.Clip?.Sample(current.Head.Time, pose);
        next.Clip?.Sample(next.Head.Time, spare);
        pose.Blend(spare, fadedSeconds / fadeSeconds);
    }

    float SpeedOf(GraphState state) => state.State.Speed * (state.SpeedParameter < 0 ? 1f : animator.Values[state.SpeedParameter]);

    AnimationClip? ClipOf(GraphState state) => animator.Controller!.ClipOf(state.State);

    /// <summary>Clip seconds at a moment of the state's own time, which runs as fast as the state; at speed 0 both are the same.</summary>
    internal float ClipSeconds(GraphState state, float stateSeconds) =>
        SpeedOf(state) is var speed && speed == 0f ? stateSeconds : stateSeconds * MathF.Abs(speed);

    /// <summary>Seconds of the state's clip; a state without one takes a second.</summary>
    internal float LengthOf(GraphState state) => ClipOf(state) is { Length: > 0f } clip ? clip.Length : 1f;

    AnimatorStateInfo Info(in Part part)
    {
        if (part.State is not { } state) return default;
        var length = LengthOf(state);
        var speed = MathF.Abs(SpeedOf(state));
        // The time isn't wrapped: 5 s into a clip of 2 s gives 2.5. At speed 0.5 that clip is
        // reported as lasting 4 s.
        return new(state.NameHash, state.PathHash, part.Head.Time / length,
            speed > 0f ? length / speed : float.PositiveInfinity, ClipOf(state) is { Loops: true });
    }

    void Advance(ref Part part, float seconds, ClipEvents events) =>
        part.Head.Advance(seconds * SpeedOf(part.State!), ClipOf(part.State!), animator.Owner, events);

    void TakeWay(ClipEvents events)
    {
        if (OpenWay() is not { } way) return;
        Fade(way.To, way.Duration, 0f);
        // The new state's first moment belongs to this frame.
        Advance(ref IsFading ? ref next : ref current, 0f, events);
    }

    /// <summary>
    /// The first open way wins, and those from anywhere go before the state's own. Only the state's
    /// own may lead back to itself. The time is counted in clip lengths.
    /// </summary>
    GraphWay? OpenWay()
    {
        var time = current.Head.Time / LengthOf(current.State!);
        foreach (var way in layer.FromAnywhere)
            if (way.To != current.State && way.Open(animator.Values, time)) return way;
        foreach (var way in current.State!.Ways)
            if (way.Open(animator.Values, time)) return way;
        return null;
    }

    void Leave(GraphState? left, GraphState entered)
    {
        if (left is not null && left != entered) left.State.Behaviour.OrNull()?.OnLeft(animator);
    }

    void Freeze()
    {
        // A state begun since the last Bind has no bound clip yet and would be missing from the
        // mixture. Binding can also enlarge Rest, so it goes before the copy.
        Bind(animator.Nodes);
        mixture.CopyFrom(animator.Nodes.Rest);
        // Writes to the second pose because Evaluate may still be reading the frozen one;
        // afterwards the two change places.
        Evaluate(mixture, animator.Spare);
        (frozen, mixture) = (mixture, frozen);
    }

    BoundClip? Bind(in Part part, AnimatedNodes nodes) => part.State is { } state && ClipOf(state) is { } clip ? nodes.Bind(clip) : null;

    /// <summary>
    /// A mutable struct: it must be advanced by reference, or only a copy's playhead would move.
    /// Its default, without a state, means that nothing plays.
    /// </summary>
    struct Part(GraphState state, float clipSeconds)
    {
        internal readonly GraphState? State = state;
        internal Playhead Head = new(clipSeconds);
        internal BoundClip? Clip;
    }
}

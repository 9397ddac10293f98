namespace Velmor.Morx;

/// <summary>The world as effects know it: its ground, and the four queues to the client.</summary>
sealed class Surroundings
{
    /// <summary>The ground is looked for from this far above a particle's birth, down to as far below its end.</summary>
    const float Lookout = 4;

    public Outbox<Question> Collisions { get; } = new();

    public Outbox<SOUNDDATA> Sounds { get; } = new();

    public Outbox<CLIPEVENTDATA> Events { get; } = new();

    public Outbox<POSITIONNOTIFICATION_DATA> Positions { get; } = new();

    /// <summary>Stands in for the scene while the client answers no collisions.</summary>
    public float GroundHeight { get; set; }

    /// <summary>Emitters flow half as thickly.</summary>
    public bool IsLowSpec { get; set; }

    /// <summary>The floor of a new particle as far as it is known now; the client's answer comes a step later.</summary>
    public float FindFloor(Caller caller, Emitter emitter, uint particle, Vector3 birth, Vector3 end)
    {
        if (!Collisions.IsOpen) return GroundHeight;
        var ray = new COLLISIONDATA
        {
            InstanceID = caller.InstanceID,
            UniqueParam = caller.UniqueParam,
            RayStart = end with { Y = birth.Y + Lookout },
            RayEnd = end with { Y = MathF.Min(birth.Y, end.Y) - Lookout },
        };
        Collisions.Post(new Question(ray, emitter, particle));
        return float.NegativeInfinity;
    }

    public void Answer(nint token, bool isHit, in COLLISIONDATA answer)
    {
        if (Collisions.End(token) is { } question && isHit) question.Emitter.Land(question.Particle, answer.HitPosition.Y);
    }

    /// <summary>An emitter has started.</summary>
    public void Tell(Caller caller, in EmitterRecord emitter, Vector3 place)
    {
        var (id, param) = caller;
        if (emitter.Signal == EmitterSignal.Sound)
            Sounds.Post(new() { InstanceID = id, UniqueParam = param, FileName = emitter.SignalText, Position = place });
        if (emitter.Signal == EmitterSignal.Event)
            Events.Post(new() { InstanceID = id, UniqueParam = param, StrParam1 = emitter.SignalText, IntParam1 = emitter.Part });
    }

    public void TellPosition(Caller caller, ulong particle, Vector3 now, Vector3 before) => Positions.Post(new()
    {
        InstanceID = caller.InstanceID, UniqueParam = caller.UniqueParam, InternalID = particle, Position = now, PositionPrevious = before,
    });

    public readonly record struct Question(COLLISIONDATA Ray, Emitter Emitter, uint Particle);
}

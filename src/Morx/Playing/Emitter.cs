/*
 * Gives birth to the particles of one emitter record, ages them and works out where they are in
 * the world. The instance calls Start when the record's trigger comes, then Step for as long as
 * IsBusy holds. A step first ages what lives, then adds what is due, then posts positions if the
 * record signals them. The living particles are packed at the front of an array of fixed size, and
 * Age and Bear keep its count right.
 */
using System.Runtime.CompilerServices;

namespace Velmor.Morx;

/// <summary>One source of particles in an instance, with those of them that live.</summary>
sealed class Emitter(Instance instance, int index, uint seed)
{
    /// <summary>A fan ahead is twice as wide as this.</summary>
    const float FanAngle = 0.9f;

    /// <summary>
    /// The size is settled here from the file's capacity and never grows, so the file must be
    /// loaded before an emitter is made.
    /// </summary>
    readonly Particle[] particles = new Particle[instance.File.CapacityOf(instance.File.Emitters[index])];
    Dice dice = new(seed);
    Phase phase;
    int count;
    uint serial;
    /// <summary>
    /// Time is negative during the delay and 0 when the flow begins; owed carries the fraction of a
    /// particle over to the next step.
    /// </summary>
    float time, owed;

    enum Phase
    {
        Idle,
        Waiting,
        Flowing,
    }

    public ref readonly EmitterRecord Record => ref instance.File.Emitters[index];

    /// <summary>The oldest first.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>
    /// After Close the living particles still keep it busy, so they are stepped to their end.
    /// </summary>
    public bool IsBusy => phase != Phase.Idle || count > 0;

    public int Bytes => particles.Length * Unsafe.SizeOf<Particle>();

    /// <summary>From the emitter's space to the world.</summary>
    public Matrix4x4 Placement => instance.Placement.Of(Record);

    public bool Has(EmitterTraits trait) => (Record.Traits & trait) != 0;

    public void Start()
    {
        phase = Phase.Waiting;
        time = -Record.Delay;
        // A thin flow would keep the player waiting for its first particle.
        owed = Record is { Count: 0, Rate: > 0 } ? 1 : 0;
    }

    /// <summary>No more particles are born.</summary>
    public void Close() => phase = Phase.Idle;

    /// <summary>
    /// The serial runs on, so a late answer about a cleared particle does not land on a new one.
    /// </summary>
    public void Clear()
    {
        Close();
        count = 0;
    }

    public void Step(float seconds, float density)
    {
        // Ageing comes before birth, as newborns already get their age within the step from Emit.
        Age(seconds);
        if (phase != Phase.Idle) Emit(seconds, density);
        if (Record.Signal != EmitterSignal.Position) return;
        var placement = Placement;
        foreach (ref var particle in Particles)
        {
            // Emitter 2 and serial 5 give 0x200000005. The earlier age stops at 0, so a newborn's
            // former place is its birthplace.
            instance.Surroundings.TellPosition(instance.Caller, (ulong)index << 32 | particle.Serial,
                WorldPlace(particle, particle.Age, placement), WorldPlace(particle, MathF.Max(0, particle.Age - seconds), placement));
        }
    }

    public Vector3 WorldPlace(in Particle particle, float age, in Matrix4x4 placement)
    {
        ref readonly var record = ref Record;
        // Leaves out the translation, so that loose particles can keep the home of their birth
        // while others follow the emitter.
        var place = Vector3.TransformNormal(particle.PlaceAt(age, record), placement);
        place += Has(EmitterTraits.Loose) ? particle.Home : placement.Translation;
        if (Has(EmitterTraits.Seeks))
            place = Vector3.Lerp(place, instance.Placement.Target.Translation, MathF.Pow(MathF.Min(age / particle.Life, 1), 2));
        // Comes last, so the floor also holds for particles that seek the target.
        place.Y = MathF.Max(place.Y, particle.Floor);
        return place;
    }

    /// <summary>Tells a particle where the ground is, if it still lives.</summary>
    public void Land(uint particleSerial, float floor)
    {
        foreach (ref var particle in Particles)
            if (particle.Serial == particleSerial) particle.Floor = floor;
    }

    void Age(float seconds)
    {
        // Staying particles outlive their Life while Presence is above 0, then all go at once.
        var stays = Has(EmitterTraits.Stays) && instance.Presence > 0;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (!stays && (particle.Age >= particle.Life || Has(EmitterTraits.Stays))) continue;
            if (kept != i) particles[kept] = particle;
            kept++;
        }
        count = kept;
    }

    void Emit(float seconds, float density)
    {
        ref readonly var record = ref Record;
        time += seconds;
        if (time < 0) return;
        if (phase == Phase.Waiting)
        {
            // The burst comes once, in the first step that reaches time 0, and density does not
            // thin it. With Even, a Count of 4 gives turns 0, 0.25, 0.5 and 0.75.
            phase = Phase.Flowing;
            for (var i = 0; i < record.Count; i++)
                Bear((i + (Has(EmitterTraits.Even) ? 0 : dice.Share())) / record.Count, age: 0);
            if (record.Signal != EmitterSignal.None) instance.Surroundings.Tell(instance.Caller, record, Placement.Translation);
        }
        // Only the part of the step between 0 and Duration counts: a step of 0.1 that ends at 0.07
        // flows for 0.07.
        var flowed = MathF.Min(time, record.Duration) - MathF.Max(time - seconds, 0);
        // Those that were due within the step are spread over it, or they would come in rows.
        for (owed += record.Rate * density * MathF.Max(flowed, 0); owed >= 1; owed--) Bear(dice.Share(), dice.Share() * flowed);
        if (time >= record.Duration) Close();
    }

    void Bear(float turn, float age)
    {
        // When the array is full the birth is dropped.
        if (count == particles.Length) return;
        ref readonly var record = ref Record;
        var heading = record.Aim == ParticleAim.Ahead ? (turn * 2 - 1) * FanAngle : turn * MathF.Tau;
        var (sin, cos) = MathF.SinCos(heading);
        var outwards = new Vector3(sin, 0, cos);
        var climb = record.Aim == ParticleAim.Around ? dice.Swing() : 0;
        // Keeps the aim at length 1: a climb of 0.6 leaves 0.8 outwards.
        var aim = outwards * MathF.Sqrt(1 - climb * climb) + Vector3.UnitY * climb;
        var placement = Placement;
        ref var particle = ref particles[count++];
        // The dice are rolled in the order written here, so moving a line changes how effects look
        // for the same seed.
        particle = new Particle
        {
            Serial = ++serial,
            Age = age,
            Life = dice.In(record.Life),
            // The root makes a disc as full at its rim as in its middle.
            Origin = aim * record.Radius.At(MathF.Sqrt(dice.Share())) + Vector3.UnitY * dice.In(record.Height),
            Velocity = aim * dice.In(record.Speed) + Vector3.UnitY * dice.In(record.Rise) + record.Drift,
            Home = placement.Translation,
            Heading = heading,
            Size = dice.In(record.Size),
            Angle = dice.In(record.Angle),
            Spin = dice.In(record.Spin),
            Floor = float.NegativeInfinity,
        };
        if (!Has(EmitterTraits.Lands)) return;
        // This is the ground height at once, or negative infinity until Land brings the client's
        // answer.
        particle.Floor = instance.Surroundings.FindFloor(
            instance.Caller, this, serial, WorldPlace(particle, 0, placement), WorldPlace(particle, particle.Life, placement));
    }
}

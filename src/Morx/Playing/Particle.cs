namespace Velmor.Morx;

/// <summary>What a particle is given at birth. Where it is later follows from that and its age alone.</summary>
struct Particle
{
    /// <summary>Unique within its emitter; also the seed of a bolt's zigzag.</summary>
    public uint Serial;
    public float Age, Life;
    public Vector3 Origin, Velocity;

    /// <summary>Where in the world the emitter stood.</summary>
    public Vector3 Home;

    /// <summary>The way round the axis at which it was born.</summary>
    public float Heading;
    public float Size, Angle, Spin;

    /// <summary>The height in the world below which it cannot fall.</summary>
    public float Floor;

    /// <summary>How far a speed of 1 carries in this time.</summary>
    public static float Travel(float drag, float seconds) => drag > 0 ? (1 - MathF.Exp(-drag * seconds)) / drag : seconds;

    /// <summary>The place in the emitter's space.</summary>
    public readonly Vector3 PlaceAt(float age, in EmitterRecord emitter)
    {
        var place = Origin + Velocity * Travel(emitter.Drag, age);
        place.Y -= emitter.Gravity * age * age / 2;
        if (emitter.Orbit == 0) return emitter.Place + place;
        var (sin, cos) = MathF.SinCos(emitter.Orbit * age);
        return emitter.Place + new Vector3(place.X * cos + place.Z * sin, place.Y, place.Z * cos - place.X * sin);
    }
}

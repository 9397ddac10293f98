/*
 * Turns the living particles of one emitter into triangles in camera space and adds them to a
 * batch. The constructor works out once what the particles share: the placement's scale and its
 * three axes as the camera sees them. The public Draw settles the order, and the private one
 * derives age share, size, place and paint for each particle, then lets a Brush build the shape
 * for the record's form. Ribbons and bolts first lay out a row of places, which the brush joins
 * into a band.
 */
namespace Velmor.Morx;

/// <summary>Gives the particles of one emitter their colours and their form, as one camera sees them now.</summary>
readonly ref struct EmitterShaper
{
    const int BandPlaces = 12;

    /// <summary>Particles that stay grow to their size in this time.</summary>
    const float ArrivingSeconds = 0.15f;

    /// <summary>A bolt takes a new way this often in a second, and strays from its line by this share of its length.</summary>
    const float BoltFlicker = 15, BoltStray = 0.075f;

    /// <summary>Particles fade into the scene over this share of their width, and this distance at most.</summary>
    const float SoftShare = 0.15f, SoftestDistance = 2.5f;

    static readonly Course RibbonWidths = new(0.3f, 1, 0.9f, 0.75f, 0.55f, 0.3f, 0), BoltWidths = new(0.45f, 1, 0.8f, 1, 0.7f, 0.9f, 0.2f);

    readonly Instance instance;
    readonly Emitter emitter;
    readonly ref readonly EmitterRecord record;
    readonly ref readonly DRAWPARAMETER draw;
    readonly Fog fog;
    readonly Matrix4x4 placement;
    /// <summary>
    /// The placement's axes in camera space, each of length 1. Their size is kept apart in scale,
    /// so sizes must be multiplied by it once.
    /// </summary>
    readonly Vector3 right, up, ahead;
    readonly float scale, cover;

    public EmitterShaper(in Sight.Seen seen, Emitter emitter, ref readonly DRAWPARAMETER draw, Fog fog)
    {
        (instance, cover) = (seen.Instance, seen.Cover);
        this.emitter = emitter;
        this.draw = ref draw;
        this.fog = fog;
        record = ref emitter.Record;
        placement = emitter.Placement;
        scale = Placement.ScaleOf(placement);
        // Vectors are rows here, so the rows of this product are the placement's axes after the
        // view. An axis too short to have a direction gives way to the camera's own.
        var toView = placement * draw.ViewMatrix;
        right = Brush.Unit(toView.X.AsVector3(), Vector3.UnitX);
        up = Brush.Unit(toView.Y.AsVector3(), Vector3.UnitY);
        ahead = Brush.Unit(toView.Z.AsVector3(), Vector3.UnitZ);
    }

    /// <summary>
    /// The batch's texture must be set before this call, because the brush chooses its texture
    /// coordinates by it. The caller flushes.
    /// </summary>
    public void Draw(Batch batch)
    {
        var particles = emitter.Particles;
        if (record.Form is not (ParticleForm.Gem or ParticleForm.Upright))
        {
            foreach (ref var particle in particles) Draw(particle, batch);
            return;
        }
        // What stands on the ground must hide what stands behind it.
        Span<(float Depth, int Index)> order = stackalloc (float, int)[particles.Length];
        // The camera looks along negative Z, so rising order draws the farthest first: -9 comes
        // before -2. Equal depths fall back on the index.
        for (var i = 0; i < particles.Length; i++) order[i] = (PlaceAt(particles[i], particles[i].Age).Z, i);
        order.Sort();
        foreach (var (_, index) in order) Draw(particles[index], batch);
    }

    /// <summary>
    /// Turns both directions within their common plane. With X and Y, a quarter turn brings the
    /// second from up to right, so positive angles go clockwise on the screen.
    /// </summary>
    static (Vector3, Vector3) Turned(Vector3 one, Vector3 other, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return (one * cos - other * sin, one * sin + other * cos);
    }

    /// <summary>
    /// Takes any age, not just the present one, so streaks, ribbons and bolts can ask where the
    /// particle was or will be.
    /// </summary>
    Vector3 PlaceAt(in Particle particle, float age) => Vector3.Transform(emitter.WorldPlace(particle, age, placement), draw.ViewMatrix);

    void Draw(in Particle particle, Batch batch)
    {
        var stays = emitter.Has(EmitterTraits.Stays);
        // A staying particle runs through its courses again and again: at age 2.5 with a life of 2
        // its share is 0.25. Others stop at 1.
        var share = stays ? particle.Age / particle.Life % 1 : MathF.Min(particle.Age / particle.Life, 1);
        // At age 0.075 a staying particle is half present, unless the instance's own presence is
        // lower. It scales alpha fully, but width only from 0.6 upwards.
        var presence = stays ? MathF.Min(particle.Age / ArrivingSeconds, instance.Presence) : 1;
        var width = particle.Size * scale * record.Grow.At(share) * float.Lerp(0.6f, 1, presence);
        var height = width * record.Stretch * record.Tall.At(share);
        var place = PlaceAt(particle, particle.Age);
        var paint = Paint(share, presence, width, -place.Z);
        if (width <= 0 || paint.Color.W <= 0) return;

        // A perspective projection has -1 in M34 and an orthographic one 0, which tells whether
        // the rays to the eye are parallel.
        var brush = new Brush(batch, paint, record.Figure, isOrthographic: draw.ProjectionMatrix.M34 == 0);
        var angle = particle.Angle + particle.Spin * particle.Age;
        var heading = particle.Heading + record.Orbit * particle.Age;
        switch (record.Form)
        {
            case ParticleForm.Sprite:
                var (across, along) = Turned(Vector3.UnitX, Vector3.UnitY, angle);
                brush.Card(place, across * width / 2, along * height / 2);
                break;
            case ParticleForm.Flat:
                (across, along) = Turned(right, ahead, record.Radius.Extent > 0 ? heading + angle : angle);
                brush.Card(place, across * width / 2, along * height / 2);
                break;
            case ParticleForm.Upright:
                (across, along) = Turned(Vector3.UnitX, Vector3.UnitY, angle);
                // The place is the foot, so the card's middle moves up by half its height.
                brush.Card(place + along * height / 2, across * width / 2, along * height / 2);
                break;
            case ParticleForm.Streak:
                // The direction comes from where the particle will be 0.02 seconds later. Z is
                // dropped so that the card faces the camera; without visible motion it points up.
                along = Brush.Unit((PlaceAt(particle, particle.Age + 0.02f) - place) with { Z = 0 }, Vector3.UnitY);
                // A figure's point trails behind.
                brush.Card(place, new Vector3(along.Y, -along.X, 0) * width / 2, -along * height / 2);
                break;
            case ParticleForm.Ribbon:
                DrawRibbon(particle, brush, width);
                break;
            case ParticleForm.Bolt:
                DrawBolt(particle, brush, width, place);
                break;
            case ParticleForm.Gem:
                // Its angle lets it lean away from the axis.
                (across, along) = Turned(right, ahead, heading);
                // The order counts: heading first chooses the side to lean to, then the angle
                // tilts the axis, and the last turn spins the gem about that tilted axis. The
                // serial gives each gem a different start.
                var (leaning, axis) = Turned(along, up, particle.Angle);
                (across, leaning) = Turned(across, leaning, particle.Serial + particle.Spin * particle.Age);
                brush.Gem(place, across * width / 2, leaning * width / 2, axis * height, Light);
                break;
            case ParticleForm.Tube:
                brush.Tube(place, right * width / 2, ahead * width / 2, up * height);
                break;
        }
    }

    /// <summary>The way that the light goes; where the camera names none, it comes from the upper left.</summary>
    Vector3 Light => Brush.Unit(Vector3.TransformNormal(draw.LightDirection, draw.ViewMatrix), new(0.6f, -0.7f, -0.4f));

    Vertex Paint(float share, float presence, float width, float distance)
    {
        var (look, variant) = (instance.Look, instance.Variant);
        var tint = look.Color.AsVector3();
        var color = Vector3.Lerp(record.Color.In(variant), record.Fade.In(variant), share) * tint;
        var core = record.Core.In(variant) * tint;
        // Covering particles take on the fog's colour, while the others lose alpha instead: a mist
        // of 0.25 leaves them three quarters.
        var mist = fog.At(distance) * look.FogInfluence;
        var alpha = record.Alpha.At(share) * look.Color.W * cover * presence;
        if (record.Blend == ParticleBlend.Cover)
            (color, core) = (Vector3.Lerp(color, fog.Color, mist), Vector3.Lerp(core, fog.Color, mist));
        else alpha *= 1 - mist;
        // Flat cards and gems fade over a fixed 0.3. For the rest a width of 4 gives 0.6, and a
        // width of 20 would give 3 but is held at 2.5.
        var lies = record.Form is ParticleForm.Flat or ParticleForm.Gem;
        return new Vertex
        {
            Color = new(color, alpha),
            Core = new(core, record.CoreShare),
            Style = new(
                record.Hollow.At(share), record.Softness, (int)record.Blend, lies ? 0.3f : MathF.Min(width * SoftShare, SoftestDistance)),
            Bias = record.Bias * scale * look.BiasScale + look.BiasOffset,
        };
    }

    void DrawRibbon(in Particle particle, Brush brush, float width)
    {
        Span<Vector3> places = stackalloc Vector3[BandPlaces];
        // The trail can't reach back before birth. With a trail of 0.5 and an age of 0.22, the
        // twelve places lie 0.02 seconds apart.
        var trail = MathF.Min(record.Trail, particle.Age);
        for (var i = 0; i < places.Length; i++) places[i] = PlaceAt(particle, particle.Age - trail * i / (places.Length - 1));
        brush.Band(places, width, RibbonWidths);
    }

    void DrawBolt(in Particle particle, Brush brush, float width, Vector3 place)
    {
        Span<Vector3> places = stackalloc Vector3[BandPlaces - 3];
        var from = PlaceAt(particle, 0);
        var to = place + (right * record.Reach.X + up * record.Reach.Y + ahead * record.Reach.Z) * scale;
        // Lies across both the bolt and the line of sight, so the zigzag shows from any side. Its
        // length grows with the bolt's.
        var side = Brush.Unit(Vector3.Cross(to - from, brush.ToEye(from)), Vector3.UnitX) * Vector3.Distance(from, to) * BoltStray;
        // The seed changes only 15 times a second, so draws in between repeat the same bolt. Age
        // 0.1 gives step 1, age 0.21 gives step 3.
        var dice = new Dice(particle.Serial * 97 + (uint)(particle.Age * BoltFlicker));
        var firstWay = dice.Share() < 0.5f ? 1 : -1;
        places[0] = from;
        for (var i = 1; i < places.Length; i++)
        {
            // Odd and even places stray to opposite sides. The last one strays too, so only the
            // start is fixed exactly.
            var stray = (i % 2 == 0 ? firstWay : -firstWay) * (0.25f + dice.Share());
            places[i] = Vector3.Lerp(from, to, (i + dice.Swing() * 0.3f) / (places.Length - 1)) + side * stray;
        }
        brush.Band(places, width, BoltWidths);
    }
}

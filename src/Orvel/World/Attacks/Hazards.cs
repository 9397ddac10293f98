using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Senses;

namespace Velmor.Orvel.World;

/// <summary>
/// What monsters have let loose: shots in flight, and rings on the ground that are about to burst. Each core has its own, and they
/// reach only its own member. They go with their monster.
/// </summary>
sealed class Hazards(Core core)
{
    /// <summary>From the opening of a ring to its burst.</summary>
    public const int RingFrames = 32;

    const int Most = 24;
    const float ShotSpeed = 2.6f, ShotRadius = 7, ShotHeight = 8, BurstRadius = 24;

    readonly Hazard[] all = new Hazard[Most];

    public void Shoot(Monster monster, float heading, float range)
    {
        var from = monster.Position + Flat.Step(heading, monster.Radius);
        var frames = (int)(Flat.Distance(from, core.World.Ground.Reach(from, Flat.Step(heading, range))) / ShotSpeed);
        from.Y += ShotHeight;
        var shown = core.Effects.Start(monster.Row.Shot, from, heading);
        Add(new Hazard { Monster = monster, Position = from, Flight = Flat.Step(heading, ShotSpeed), Left = frames, Shown = shown });
    }

    /// <summary>Opens a ring under the member's feet, if the monster can see him.</summary>
    public void OpenRing(Monster monster, float radius)
    {
        var centre = core.World.Party.Own.Position;
        if (Flat.Distance(monster.Position, centre) > monster.Row.Sight) return;
        var shown = Attack.MarkRing(core, centre, radius);
        Add(new Hazard { Monster = monster, Position = centre, Radius = radius, Left = RingFrames, Shown = shown });
    }

    /// <summary>The ground breaks open; no shield helps against that.</summary>
    public void Burst(Monster monster, Vector3 centre, float radius)
    {
        core.Effects.StartSized(monster.Row.Burst, centre, 0, radius / BurstRadius);
        core.Sound.Play(CoreSound.Quake, centre);
        if (Flat.Distance(core.World.Party.Own.Position, centre) <= radius) monster.Strike(canBeParried: false);
    }

    public void Step()
    {
        foreach (ref var hazard in all.AsSpan())
        {
            if (hazard.Monster is not { } monster) continue;
            var goesOn = monster.IsAlive && (hazard.Radius > 0 ? StepRing(ref hazard, monster) : StepShot(ref hazard, monster));
            if (goesOn) continue;
            core.Effects.Stop(ref hazard.Shown);
            hazard = default;
        }
    }

    /// <summary>Their effects have gone with the zone.</summary>
    public void Clear() => Array.Clear(all);

    bool StepRing(ref Hazard ring, Monster monster)
    {
        if (--ring.Left > 0) return true;
        Burst(monster, ring.Position, ring.Radius);
        return false;
    }

    bool StepShot(ref Hazard shot, Monster monster)
    {
        shot.Position += shot.Flight;
        core.Effects.Move(shot.Shown, shot.Position);
        if (Flat.Distance(core.World.Party.Own.Position, shot.Position) > ShotRadius) return --shot.Left > 0;
        monster.Strike(canBeParried: true);
        return false;
    }

    void Add(Hazard hazard)
    {
        foreach (ref var place in all.AsSpan())
        {
            if (place.Monster != null) continue;
            place = hazard;
            return;
        }
        core.Effects.Stop(ref hazard.Shown);
    }

    struct Hazard
    {
        public Monster? Monster;
        public Vector3 Position, Flight;

        /// <summary>Of a ring; 0 for a shot.</summary>
        public float Radius;

        public int Left;
        public EffectToken Shown;
    }
}

using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Senses;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>
/// A monster's attack from its first sign to its end. Every core of a room plays it by the monster's frames and sees for itself
/// whether it reaches its own member; only the host's moves the monster.
/// </summary>
sealed unsafe class Attack(Core core, Monster monster)
{
    const float TurnSpeed = 0.12f, SwipeWidth = 0.8f, FanStep = 0.42f;
    const float ChargeSpeed = 4.4f, MostAside = 4, DiveRange = 110;
    const int RainBeat = 20;

    // The part of a striking motion at which the blow lands.
    const float BlowLands = 0.47f;

    // The sizes at which the marks are drawn.
    const float LaneLength = 100, LaneEnd = 105, LaneSide = 9.5f, RingRadius = 24;

    Aim aim;
    Vector3 centre;
    EffectToken mark;
    bool isReleased, hasHit;

    /// <summary>The running attack, or the last one; an idle one until this core has seen any.</summary>
    public MoveRow Move { get; private set; } = new(MoveKind.Swipe, Count: 1, Reach: 0, WindUp: 0, Rest: 0);

    /// <summary>Its run has ended at a wall.</summary>
    public bool HasCrashed { get; private set; }

    // A wall that it meets aslant would lead it past its mark, to somebody who stands safe.
    bool HasLeftItsLane =>
        MathF.Abs(Vector3.Dot(monster.Position - centre, Flat.Step(aim.Heading + Flat.HalfTurn / 2, 1))) > MostAside;

    public bool IsOver => HasCrashed || monster.Frame >= Move.WindUp + Move.Kind switch
    {
        MoveKind.Charge => (int)(Move.Reach / ChargeSpeed),
        MoveKind.Rain => (Move.Count - 1) * RainBeat + Hazards.RingFrames,
        _ => 0,
    };

    /// <summary>How near its prey has to be for an attack to begin.</summary>
    public static float RangeOf(MoveRow move, float radius) => move.Kind switch
    {
        MoveKind.Swipe => move.Reach * 0.8f + radius,
        MoveKind.Dive or MoveKind.Rain => DiveRange,
        _ => move.Reach * 0.7f,
    };

    public void Begin(MoveRow move, Aim towards)
    {
        Stop();
        (Move, aim) = (move, towards);
        isReleased = hasHit = HasCrashed = false;
        centre = monster.Position + Flat.Step(aim.Heading, move.Kind == MoveKind.Dive ? aim.Distance : 0);
        core.Sound.Play(CoreSound.MonsterWindsUp, monster.Position);

        // A half-beaten boss asks with each attack, since the music's opening goes on to the calmer part whatever it is asked for.
        if (monster is { Row.Boss: true, IsFresh: false }) core.Music.Rise();
        ShowSigns();
    }

    /// <summary>Takes its mark off the ground.</summary>
    public void Stop() => core.Effects.Stop(ref mark);

    /// <summary>One frame of what it does to this core's member.</summary>
    public void Step()
    {
        var since = monster.Frame - Move.WindUp;
        if (since < 0) return;
        Release();
        if (Move.Kind == MoveKind.Charge) Trample();
        if (Move.Kind == MoveKind.Rain && since % RainBeat == 0 && since / RainBeat < Move.Count)
            core.World.Monsters.Hazards.OpenRing(monster, Move.Reach);
    }

    /// <summary>One frame of how the monster moves. It follows its prey only at first: whoever steps aside in time is safe.</summary>
    public void Drive(PartyMember? prey)
    {
        var follows = Move.Kind == MoveKind.Swipe;
        if (!follows) monster.Heading = Flat.Turn(monster.Heading, aim.Heading, TurnSpeed * 3);
        else if (prey != null && monster.Frame < Move.WindUp / 2)
            monster.Heading = Flat.Turn(monster.Heading, Flat.Heading(prey.Position - monster.Position), TurnSpeed);

        var runs = Move.Kind == MoveKind.Charge && monster.Frame >= Move.WindUp;
        var speed = runs ? ChargeSpeed : Move.Kind == MoveKind.Dive ? aim.Distance / Move.WindUp : 0;
        monster.Move(Flat.Step(aim.Heading, speed));
        HasCrashed = runs && (monster.Shared->m_speed < ChargeSpeed / 2 || HasLeftItsLane);
    }

    /// <summary>The wind-up is over. A guest may hear so from the host before its own frames say it.</summary>
    public void Release()
    {
        if (isReleased) return;
        isReleased = true;
        if (Move.Kind != MoveKind.Charge) Stop();
        switch (Move.Kind)
        {
            case MoveKind.Swipe: Swipe(); break;
            case MoveKind.Charge: core.Sound.Play(CoreSound.Throw, monster.Position); break;
            case MoveKind.Shoot: Shoot(); break;
            case MoveKind.Slam: core.World.Monsters.Hazards.Burst(monster, centre, Move.Reach); break;
            case MoveKind.Dive:
                monster.Play(Motion.Strike1, loop: false);
                core.World.Monsters.Hazards.Burst(monster, centre, Move.Reach);
                break;
        }
        core.Client.Call(FuncVOF.SetAnimationSpeed, monster.Handle, 1);
    }

    void ShowSigns()
    {
        var frames = (int)(Move.WindUp / BlowLands);
        switch (Move.Kind)
        {
            case MoveKind.Swipe or MoveKind.Shoot: monster.Play(Motion.Strike1, loop: false, frames); break;
            case MoveKind.Slam: monster.Play(Motion.Strike2, loop: false, frames); break;
            case MoveKind.Rain: monster.Play(Motion.Cast, loop: false, frames); break;
            case MoveKind.Charge: monster.Play(Motion.Run); break;
            case MoveKind.Dive: monster.Play(Motion.Disguise); break;
        }
        if (Move.Kind == MoveKind.Charge) mark = core.Effects.StartSized(CoreEffect.Lane, centre, aim.Heading, Move.Reach / LaneLength);
        else if (Move.Kind is MoveKind.Slam or MoveKind.Dive) mark = MarkRing(core, centre, Move.Reach);
        else if (Move.Kind == MoveKind.Swipe && monster.Row.Boss)
            mark = core.Effects.Warn(monster, new(Move.Reach + monster.Radius, SwipeWidth, Move.WindUp));
        else core.Effects.Start(CoreEffect.Threat, monster.Chest + new Vector3(0, monster.Radius, 0));
    }

    public static EffectToken MarkRing(Core core, Vector3 centre, float radius) =>
        core.Effects.StartSized(CoreEffect.Danger, centre, 0, radius / RingRadius);

    void Swipe()
    {
        var own = core.World.Party.Own;
        var end = monster.Position + Flat.Step(monster.Heading, Move.Reach);
        if (monster.Row.Boss) core.Effects.Start(CoreEffect.Impact, core.World.Ground.Below(end), monster.Heading);
        if (monster.Faces(own.Position, Move.Reach + monster.Radius + own.Radius, SwipeWidth)) monster.Strike(canBeParried: true);
    }

    void Shoot()
    {
        core.Sound.Play(CoreSound.Throw, monster.Position);
        for (var shot = 0; shot < Move.Count; shot++)
            core.World.Monsters.Hazards.Shoot(monster, aim.Heading + (shot - (Move.Count - 1) / 2f) * FanStep, Move.Reach);
    }

    void Trample()
    {
        var own = core.World.Party.Own;
        if (monster.Frame % 4 == 0) core.Effects.Start(CoreEffect.Dust, monster.Position);

        // Who stands beside the lane that was shown, or past its end, is safe from a body that is wider.
        var size = Move.Reach / LaneLength;
        var side = Math.Min(monster.Radius + ChargeSpeed / 2, size * LaneSide);
        var ahead = Vector3.Dot(own.Position - centre, Flat.Step(aim.Heading, 1));
        if (hasHit || ahead > size * LaneEnd + own.Radius || Flat.Distance(own.Position, monster.Position) > side + own.Radius) return;
        hasHit = true;
        monster.Strike(canBeParried: true);
    }
}

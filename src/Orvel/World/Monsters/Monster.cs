using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>
/// A monster. It strolls until it notices somebody, comes near enough for its next attack, shows it and makes it; then it rests,
/// with its guard down. It takes its attacks in turn, so they can be learned. Enough blows make it flinch, unless it is a boss: that
/// roars when it is half beaten, and fights otherwise from then on. In a room the host's core decides all this.
/// </summary>
sealed unsafe class Monster : Fighter
{
    public const int FirstHandle = 125, FirstUniqueId = 101;

    const float TurnSpeed = 0.12f, GuardedTurnSpeed = 0.05f, StrollSpeed = 0.4f, GuardWidth = 1.3f;
    const int FlinchFrames = 18, FadeFrames = 45, StrollFrames = 90, RoarFrames = 50, SwingFrames = 16, ReelFrames = 36;

    // It runs after its prey for so long, and then tries its next attack.
    const int ChaseFrames = 75;

    // An ailment lasts this many times shorter on a boss.
    const int BossResists = 3;

    const int OnShield = 1;

    // So far below its post it has left the map. It is put back, or its zone could never be cleared.
    const float Abyss = 60;

    readonly CGObjWork* work;
    readonly Attack attack;
    readonly Detour detour;
    readonly int[] drops = new int[4];
    Ways? ways;
    bool disguised, hasRoared, isTurning, wasHeld;
    int poise, turn;
    float stroll, pace;
    Vector3 former;

    public Monster(Core core, int index) : base(core, OrvelObjectType.PUBLIC_MONOBJ, index, FirstHandle + index)
    {
        work = core.Blocks.Monsters + index;
        attack = new Attack(core, this);
        detour = new Detour(core);
    }

    public MonsterRow Row { get; private set; } = null!;

    public Placement Placement { get; private set; } = null!;

    /// <summary>Items that it may leave, one of them each time; 0 for none.</summary>
    public ReadOnlySpan<int> Drops => drops;

    /// <summary>Its fall has had its consequences.</summary>
    public bool IsMourned { get; set; }

    public override CGObjWork* Body => work;

    public override bool IsRemote => !Core.Remote.IsHost;

    /// <summary>It is a boss in the form that it has by night.</summary>
    public bool IsChanged { get; set; }

    public bool IsFresh => Health * 2 > MostHealth;

    bool IsOpen => Stat is Stat.Rest or Stat.Hurt;

    /// <summary>It has dived or flown off: nothing strikes it, and nobody runs into it.</summary>
    public bool IsOutOfReach => Stat == Stat.Strike && attack.Move.Kind == MoveKind.Dive;

    int FullHealth => Might.HealthOf(Row) * (IsChanged ? Row.Night.Health : 1);

    int NextMove => Row.MoveAt(turn, wounded: hasRoared || IsChanged);

    Might Might => Core.World.Monsters.Might;

    public void Appear(MonsterRow row, Placement placement)
    {
        Row = row;
        Placement = placement;
        var health = (ushort)Might.HealthOf(row);
        *work = new CGObjWork
        {
            m_type = 1, m_no = Index, m_romno = placement.Id, m_model = (ushort)row.Model.Number, m_tex = (ushort)row.Model.Texture,
            m_hpNow = health, m_hpMax = health, m_str = (ushort)row.Strength, m_vit = (ushort)row.Defence,
        };
        Radius = row.Radius;
        poise = Might.PoiseOf(row);
        row.Drops.CopyTo(drops, 0);
        IsMourned = IsChanged = hasRoared = isTurning = wasHeld = false;
        turn = 0;
        former = placement.Position;
        pace = 0;
        disguised = row.Disguised;
        stroll = placement.Heading;
        detour.Forget();
        Ailments.Forget();
        Appear(row.Model, FirstUniqueId + Index, 0, placement.Position, placement.Heading);
        Shared->m_workPtr = (nint)work;
        Shared->m_classId = (ushort)placement.Id;
        ShowHealth();
    }

    public void TakeDrops(ReadOnlySpan<short> items)
    {
        for (var place = 0; place < drops.Length; place++) drops[place] = items[place];
    }

    public void Step()
    {
        if (IsRemote)
        {
            StepRemote();
            return;
        }
        if (Health > 0 && MostHealth != FullHealth) Rescale();
        if (Position.Y < Placement.Position.Y - Abyss) Warp(Placement.Position);

        // Poison and fire wear it down, but the last point takes a blow.
        if (Ailments.Step() && Health > 1) Lose(this, 1);
        ShowHealth();
        if (Stat != Stat.Dead && Ailments.Hold) return;

        // A boss lets the scene of its entrance pass.
        if (Row.Boss && Stat == Stat.Free && Core.Stage.HoldsParty) return;
        var prey = Stat == Stat.Dead ? null : Core.World.Party.Nearest(Position, Row.Sight);
        switch (Stat)
        {
            case Stat.Free when disguised: LieInWait(prey); break;
            case Stat.Free when Row.Boss && !IsFresh && !hasRoared: Roar(); break;
            case Stat.Free when prey == null: Stroll(); break;
            case Stat.Free: Approach(prey); break;
            case Stat.Strike: StepStrike(prey); break;
            case Stat.Rest: StepRest(); break;
            case Stat.Dead: Fade(); break;
            default:
                Move(Vector3.Zero);
                if (Frame >= (Stat == Stat.Magic ? RoarFrames : FlinchFrames)) Enter(Stat.Free);
                break;
        }
    }

    public override Harm Deals(int item, int step) =>
        new(Might.StrengthOf(Row) + (IsChanged ? Row.Night.Strength : 0), Row.Ailment, IsParried: step == OnShield);

    /// <summary>
    /// Its attack reaches this core's member. Who is held by a scene of the whole party cannot step aside, and is spared.
    /// </summary>
    public void Strike(bool canBeParried)
    {
        var own = Core.World.Party.Own;
        if (own.IsAlive && !Core.Stage.HoldsParty)
            Core.World.Referee.Request(Act.Hit(ActKind.Blow, this, own, 0, canBeParried && own.Shields(this) ? OnShield : 0));
    }

    public override bool Suffer(Fighter from, Harm harm)
    {
        if (IsOutOfReach || Parries(from, harm)) return false;
        disguised = false;
        if (IsRemote) return true;

        Lose(from, PointsOf(harm));

        // A boss that is frozen or stopped again before it has struck would never get to.
        var holds = Row.Boss && harm.Ailment is Ailment.Frozen or Ailment.Stone or Ailment.Stopped;
        if (!holds || !wasHeld)
            Ailments.Begin(harm.Ailment, (Ailments.FramesOf(harm.Ailment) + harm.ExtraFrames) / (Row.Boss ? BossResists : 1));
        wasHeld |= holds;
        if (Health == 0) Fall(from);
        else if (!Row.Boss && Stat != Stat.Rest && --poise <= 0)
        {
            attack.Stop();
            poise = Might.PoiseOf(Row);
            Enter(Stat.Hurt);
            Play(Motion.Hurt, loop: false);
        }
        return true;
    }

    /// <summary>It has lost the boss that it guarded.</summary>
    public void GiveUp()
    {
        SetHealth(this, 0);
        Fall(null);
    }

    // Nothing brings it back from its fall.
    public override void Follow(Stat stat, int part, int detail)
    {
        if (Stat == Stat.Dead) return;
        if (Stat == Stat.Strike && stat == Stat.Rest) attack.Release();
        attack.Stop();
        disguised = false;
        Begin(stat, part);
        switch (stat)
        {
            case Stat.Strike: attack.Begin(Row.Moves[Math.Min(part, Row.Moves.Count - 1)], new Aim(detail)); break;
            case Stat.Magic: ShowRoar(); break;
            case Stat.Hurt: Play(Motion.Hurt, loop: false); break;
            case Stat.Dead:
                Health = 0;
                Play(Motion.Fall, loop: false);
                break;
        }
    }

    public override void FollowHealth(int now, int most)
    {
        if (Stat == Stat.Dead) return;
        var wasWhole = Health == MostHealth;
        base.FollowHealth(now, most);
        if (now == 0) Follow(Stat.Dead, 0, 0);
        // No blow takes half of a boss: it has roared before this member came.
        else if (Row.Boss && wasWhole && !IsFresh) Rage();
    }

    /// <summary>Tells the others its hit points, as a new host knows them.</summary>
    public void Retell() => SetHealth(this, Health);

    public override void SeeThrough(bool isInTheWay)
    {
        if (Stat != Stat.Dead) base.SeeThrough(isInTheWay);
    }

    protected override void Arrived()
    {
        if (Row.Boss) (ways ??= new Ways(Core)).Survey(Position, Radius);
        // Nothing steps it while a party gets ready.
        if (disguised) Play(Motion.Disguise);
        JoinRoom();
    }

    protected override void Left() => attack.Stop();

    // A shield takes plain blows from the front, but neither spells nor gathered ones.
    bool Parries(Fighter from, Harm harm)
    {
        if (!Row.Guards || IsOpen || Ailments.Hold || harm.School != null || !Faces(from.Position, float.MaxValue, GuardWidth))
            return false;
        Core.Effects.Start(CoreEffect.Blocked, Chest + Flat.Step(Heading, Radius), Heading);
        Core.Sound.Play(CoreSound.Blocked, Position);
        return true;
    }

    // Half as much again while its guard is down, and again for the magic that it fears.
    int PointsOf(Harm harm)
    {
        var points = Math.Max(harm.Strength - Row.Defence, 1);
        if (IsOpen) points += points / 2;
        if (harm.School != null && harm.School == Row.Fears) points += points / 2;
        return IsChanged ? (points + 1) / 2 : points;
    }

    void Fall(Fighter? by)
    {
        attack.Stop();
        Enter(Stat.Dead);
        Play(Motion.Fall, loop: false);
        Core.World.Monsters.Fell(this, by);
    }

    void Roar()
    {
        Enter(Stat.Magic);
        ShowRoar();
    }

    void ShowRoar()
    {
        const float RageRadius = 12;
        turn = 0;
        Play(Motion.Cast, loop: false, RoarFrames);
        Core.Sound.Play(CoreSound.Roar, Position);
        Core.Effects.StartSized(CoreEffect.Roar, Position, 0, Radius / RageRadius);
        Rage();
    }

    void Rage()
    {
        if (!hasRoared) Core.Effects.Start(CoreEffect.Rage, this);
        hasRoared = true;
    }

    // Somebody has joined or left, or its night begins; it stays as wounded as it was.
    void Rescale()
    {
        var most = FullHealth;
        var points = (int)(((long)Health * most + MostHealth - 1) / MostHealth);
        Body->m_hpMax = (ushort)most;
        SetHealth(this, points);
    }

    // The host tells what it does, but not how it walks: that shows in how fast its place changes.
    void StepRemote()
    {
        const float Easing = 0.3f, Slowest = 0.1f, Leap = 10;
        Ailments.Step();
        ShowHealth();
        FollowHeading();
        var step = Flat.Distance(former, Position);
        former = Position;
        if (step < Leap) pace += (step - pace) * Easing;
        disguised &= pace < Slowest;
        var gait = pace < Slowest ? Motion.Stand : pace < (StrollSpeed + Row.Speed) / 2 ? Motion.Walk : Motion.Run;
        if (Stat == Stat.Dead) Fade();
        else if (Stat == Stat.Strike && !Ailments.Hold) attack.Step();
        else if (Stat == Stat.Free) Play(disguised ? Motion.Disguise : gait);
        else if (Stat == Stat.Rest && Frame == SwingFrames) Play(Motion.Stand);
    }

    void LieInWait(PartyMember? prey)
    {
        const float Ambush = 30;
        Play(Motion.Disguise);
        disguised = prey == null || Flat.Distance(prey.Position, Position) > Ambush;
    }

    // Not far from its post, or all would meet somewhere before anybody meets them.
    void Stroll()
    {
        const float Beat = 40;
        var home = Placement.Position - Position;
        if (Frame % StrollFrames == 1) stroll = Flat.Length(home) > Beat ? Flat.Heading(home) : Core.Dice.Throw(628) / 100f;
        var walks = Frame / StrollFrames % 2 == 1;
        Heading = Flat.Turn(Heading, stroll, TurnSpeed / 4);
        Play(walks ? Motion.Walk : Motion.Stand);
        Move(walks ? Flat.Step(Heading, StrollSpeed) : Vector3.Zero);
    }

    void Approach(PartyMember prey)
    {
        var way = prey.Position - Position;
        if (Flat.Length(way) > Attack.RangeOf(Row.Moves[NextMove], Radius))
        {
            if (detour.HasGivenUp) Stroll();
            else Chase(prey, way);
            return;
        }
        TurnTo(Flat.Heading(way));
        detour.Forget();
        var (move, aim) = (NextMove, Aim.Along(way));
        turn++;
        Move(Vector3.Zero);
        Enter(Stat.Strike, move, aim.Bits);
        attack.Begin(Row.Moves[move], aim);
    }

    void Chase(PartyMember prey, Vector3 way)
    {
        const int Start = 3;
        const float Sharp = 1.2f, Slight = 0.4f, Still = 0.1f, Nudge = 0.02f;
        if (Frame % ChaseFrames == ChaseFrames - 1) turn++;
        var corner = Row.Boss ? ways!.Towards(Position, prey.Position) : null;
        var heading = Flat.Heading(corner - Position ?? way);

        // At a wall a body of his girth can be held on one exact heading, and goes on with the next.
        if (Row.Boss) heading += Frame > Start && Shared->m_speed < Still ? Nudge : 0;
        else heading = detour.Lead(Position, heading, isHeldUp: Shared->m_speed < Row.Speed / 2);
        TurnTo(heading);

        // On the way round something a boss turns before he runs, or he would run in a circle.
        isTurning = (isTurning || corner != null) && Flat.Off(Heading, heading) > (isTurning ? Slight : Sharp);
        Play(isTurning ? Motion.Walk : Motion.Run);
        Move(Beside(prey, Flat.Step(Heading, isTurning ? StrollSpeed / 2 : Row.Speed)));
    }

    void TurnTo(float heading) => Heading = Flat.Turn(Heading, heading, Row.Guards ? GuardedTurnSpeed : TurnSpeed);

    void StepStrike(PartyMember? prey)
    {
        attack.Drive(prey);
        attack.Step();
        if (!attack.IsOver) return;
        attack.Stop();
        wasHeld = false;
        Enter(Stat.Rest);
        if (attack.Move.Kind != MoveKind.Charge) return;
        if (!attack.HasCrashed)
        {
            Play(Motion.Hurt, loop: false);
            return;
        }
        Play(Motion.Hurt, frames: ReelFrames);
        Core.Sound.Play(CoreSound.Quake, Position);
    }

    void StepRest()
    {
        Move(Vector3.Zero);
        // Who is dazed by a wall reels until it is over, or he would seem to have forgotten the fight.
        if (Frame == SwingFrames && !attack.HasCrashed) Play(Motion.Stand);
        if (Frame >= attack.Move.Rest * (attack.HasCrashed ? 2 : 1)) Enter(Stat.Free);
    }

    void Fade()
    {
        Shared->m_alphaWork = Math.Max(1 - Frame / (float)FadeFrames, 0);
        if (Frame >= FadeFrames) Vanish();
    }
}

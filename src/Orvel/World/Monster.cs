using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>
/// A monster. It strolls until it notices somebody, comes near, lifts its arm and strikes; then it rests. Blows during the
/// rest, or enough of them in a row, make it flinch. In a room the host's core decides all this; each core sees for itself
/// whether a blow reaches its own member.
/// </summary>
sealed unsafe class Monster(Core core, int index) : Fighter(core, OrvelObjectType.PUBLIC_MONOBJ, index, FirstHandle + index)
{
    public const int FirstHandle = 125, FirstUniqueId = 101;

    const float TurnSpeed = 0.12f, StrollSpeed = 0.4f, BlowWidth = 0.8f;
    const int FlinchFrames = 18, FadeFrames = 45, StrollFrames = 90;

    // The part of a striking motion at which the blow lands, and the frames that the rest of it takes.
    const float BlowLands = 0.47f;
    const int SwingFrames = 16;

    // An ailment lasts this many times shorter on a boss.
    const int BossResists = 3;

    const int OnShield = 1;

    readonly CGObjWork* work = core.Blocks.Monsters + index;
    readonly int[] drops = new int[4];
    bool disguised;
    int poise;
    float stroll, pace;
    Vector3 former;

    public MonsterRow Row { get; private set; } = null!;

    public Placement Placement { get; private set; } = null!;

    /// <summary>Items that it may leave, one of them each time; 0 for none.</summary>
    public ReadOnlySpan<int> Drops => drops;

    /// <summary>Its fall has had its consequences.</summary>
    public bool IsMourned { get; set; }

    public override CGObjWork* Body => work;

    public override bool IsRemote => !Core.Remote.IsHost;

    bool IsFresh => Health * 2 > MostHealth;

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
        IsMourned = false;
        former = placement.Position;
        pace = 0;
        disguised = row.Disguised;
        stroll = placement.Heading;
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
        if (Health > 0 && MostHealth != Might.HealthOf(Row)) Rescale();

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
            case Stat.Free when prey == null: Stroll(); break;
            case Stat.Free: Approach(prey); break;
            case Stat.Strike: StepStrike(prey); break;
            case Stat.Rest: StepRest(); break;
            case Stat.Dead: Fade(); break;
            default:
                Move(Vector3.Zero);
                if (Frame >= FlinchFrames) Enter(Stat.Free);
                break;
        }
    }

    public override Harm Deals(int item, int step) => new(Might.StrengthOf(Row), Row.Ailment, IsParried: step == OnShield);

    public override bool Suffer(Fighter from, Harm harm)
    {
        disguised = false;
        if (IsRemote) return true;

        // A resting monster has its guard down.
        var open = Stat is Stat.Rest or Stat.Hurt;
        var points = Math.Max(harm.Strength - Row.Defence, 1);
        var wasFresh = IsFresh;
        Lose(from, open ? points + points / 2 : points);
        Ailments.Begin(harm.Ailment, (Ailments.FramesOf(harm.Ailment) + harm.ExtraFrames) / (Row.Boss ? BossResists : 1));
        NoteWound(wasFresh);
        if (Health == 0)
        {
            Enter(Stat.Dead);
            Play(Motion.Fall, loop: false);
            Core.World.Monsters.Fell(this, from);
        }
        else if (--poise <= 0)
        {
            poise = Might.PoiseOf(Row);
            Enter(Stat.Hurt);
            Play(Motion.Hurt, loop: false);
        }
        return true;
    }

    // Nothing brings it back from its fall.
    public override void Follow(Stat stat, int part, int detail)
    {
        if (Stat == Stat.Dead) return;
        var wasStriking = Stat == Stat.Strike;
        disguised = false;
        Begin(stat);
        switch (stat)
        {
            case Stat.Strike: WindUp(); break;
            case Stat.Rest when wasStriking: Strike(); break;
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
        var wasFresh = IsFresh;
        base.FollowHealth(now, most);
        NoteWound(wasFresh);
        if (now == 0) Follow(Stat.Dead, 0, 0);
    }

    /// <summary>Tells the others its hit points, as a new host knows them.</summary>
    public void Retell() => SetHealth(this, Health);

    protected override void Arrived() => JoinRoom();

    void NoteWound(bool wasFresh)
    {
        if (Row.Boss && wasFresh && !IsFresh) Core.Music.Rise();
    }

    // Somebody has joined or left; it stays as wounded as it was.
    void Rescale()
    {
        var most = Might.HealthOf(Row);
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
        else if (Stat == Stat.Free) Play(disguised ? Motion.Disguise : gait);
        else if (Stat == Stat.Rest && Frame == SwingFrames) Play(Motion.Stand);
    }

    void LieInWait(PartyMember? prey)
    {
        Play(Motion.Disguise);
        disguised = prey == null || Flat.Distance(prey.Position, Position) > Row.Reach * 2;
    }

    void Stroll()
    {
        if (Frame % StrollFrames == 1) stroll = Core.Dice.Throw(628) / 100f;
        var walks = Frame / StrollFrames % 2 == 1;
        Heading = Flat.Turn(Heading, stroll, TurnSpeed / 4);
        Play(walks ? Motion.Walk : Motion.Stand);
        Move(walks ? Flat.Step(Heading, StrollSpeed) : Vector3.Zero);
    }

    void Approach(PartyMember prey)
    {
        var way = prey.Position - Position;
        Heading = Flat.Turn(Heading, Flat.Heading(way), TurnSpeed);
        if (Flat.Length(way) > Row.Reach * 0.8f + Radius)
        {
            Play(Motion.Run);
            Move(Beside(prey, Flat.Step(Heading, Row.Speed)));
            return;
        }
        Move(Vector3.Zero);
        Enter(Stat.Strike);
        WindUp();
    }

    void WindUp()
    {
        Core.Sound.Play(CoreSound.MonsterWindsUp, Position);
        Play(Motion.Strike1, loop: false, frames: (int)(Row.WindUp / BlowLands));
    }

    // It follows its prey with its eyes only in the first half: who steps aside in time is safe.
    void StepStrike(PartyMember? prey)
    {
        Move(Vector3.Zero);
        if (prey != null && Frame < Row.WindUp / 2)
            Heading = Flat.Turn(Heading, Flat.Heading(prey.Position - Position), TurnSpeed);
        if (Frame < Row.WindUp) return;
        Strike();
        Enter(Stat.Rest);
    }

    // Who is held by a scene of the whole party cannot step aside, and is spared.
    void Strike()
    {
        var own = Core.World.Party.Own;
        if (own.IsAlive && !Core.Stage.HoldsParty && Faces(own.Position, Row.Reach + Radius + own.Radius, BlowWidth))
            Core.World.Referee.Request(Act.Hit(ActKind.Blow, this, own, 0, own.Shields(this) ? OnShield : 0));
        Core.Client.Call(FuncVOF.SetAnimationSpeed, Handle, 1);
    }

    void StepRest()
    {
        Move(Vector3.Zero);
        if (Frame == SwingFrames) Play(Motion.Stand);
        if (Frame >= Row.Rest) Enter(Stat.Free);
    }

    void Fade()
    {
        Shared->m_alphaWork = Math.Max(1 - Frame / (float)FadeFrames, 0);
        if (Frame >= FadeFrames) Vanish();
    }
}

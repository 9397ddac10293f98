using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>
/// A monster. It strolls until it notices somebody, comes near, lifts its arm and strikes; then it rests. Blows during the
/// rest, or enough of them in a row, make it flinch.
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

    readonly CGObjWork* work = core.Blocks.Monsters + index;
    bool disguised;
    int poise;
    float stroll;

    public MonsterRow Row { get; private set; } = null!;

    public Placement Placement { get; private set; } = null!;

    public override CGObjWork* Body => work;

    public void Appear(MonsterRow row, Placement placement)
    {
        Row = row;
        Placement = placement;
        *work = new CGObjWork
        {
            m_type = 1, m_no = Index, m_romno = placement.Id, m_model = (ushort)row.Model.Number, m_tex = (ushort)row.Model.Texture,
            m_hpNow = (ushort)row.Health, m_hpMax = (ushort)row.Health, m_str = (ushort)row.Strength, m_vit = (ushort)row.Defence,
        };
        Radius = row.Radius;
        poise = row.Poise;
        disguised = row.Disguised;
        stroll = placement.Heading;
        Ailments.Forget();
        Appear(row.Model, FirstUniqueId + Index, 0, placement.Position, placement.Heading);
        Shared->m_workPtr = (nint)work;
        Shared->m_classId = (ushort)placement.Id;
    }

    public void Step()
    {
        // Poison and fire wear it down, but the last point takes a blow.
        if (Ailments.Step() && Health > 1) Lose(this, 1);
        ShowHealth();
        if (Stat != Stat.Dead && Ailments.Hold) return;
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

    public override Harm Deals(int item, int step) => new(Row.Strength, Row.Ailment);

    public override bool Suffer(Fighter from, Harm harm)
    {
        disguised = false;

        // A resting monster has its guard down.
        var open = Stat is Stat.Rest or Stat.Hurt;
        var points = Math.Max(harm.Strength - Row.Defence, 1);
        var wasFresh = Health * 2 > MostHealth;
        Lose(from, open ? points + points / 2 : points);
        Ailments.Begin(harm.Ailment, (Ailments.FramesOf(harm.Ailment) + harm.ExtraFrames) / (Row.Boss ? BossResists : 1));
        if (Row.Boss && wasFresh && Health * 2 <= MostHealth) Core.Music.Rise();
        if (Health == 0)
        {
            Enter(Stat.Dead);
            Play(Motion.Fall, loop: false);
            Core.World.Monsters.Fell(this, from);
        }
        else if (--poise <= 0)
        {
            poise = Row.Poise;
            Enter(Stat.Hurt);
            Play(Motion.Hurt, loop: false);
        }
        return true;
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
        Core.Sound.Play(CoreSound.MonsterWindsUp, Position);
        Play(Motion.Strike1, loop: false, frames: (int)(Row.WindUp / BlowLands));
    }

    // It follows its prey with its eyes only in the first half: who steps aside in time is safe.
    void StepStrike(PartyMember? prey)
    {
        Move(Vector3.Zero);
        if (prey != null && Frame < Row.WindUp / 2)
            Heading = Flat.Turn(Heading, Flat.Heading(prey.Position - Position), TurnSpeed);
        if (Frame != Row.WindUp) return;
        foreach (var member in Core.World.Party.Members)
        {
            if (member.IsAlive && Faces(member.Position, Row.Reach + Radius + member.Radius, BlowWidth))
                Core.World.Referee.Request(new Act(ActKind.Blow, this, member));
        }
        Enter(Stat.Rest);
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

using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>A member of the caravan in the field. Its shield takes all that comes from the front.</summary>
sealed unsafe class PartyMember : Fighter
{
    public const int FirstHandle = 121;

    const float RunSpeed = 1.8f, HastySpeed = 2.5f, TurnSpeed = 0.35f;
    const int HurtFrames = 14, SafeFrames = 30, FallenFrames = 60, MendingBeat = 300, AskBeat = 30, TreadBeat = 7, PartsOfDefence = 10;
    const float SizeOnWorldMap = 1.8f;
    const int LifeFeather = 476, OneHeart = 2;

    readonly Blows blows;
    CaravanWork* work;
    int safe;

    // Tenths of its defence: what is too little to count at one hit counts at the next.
    int guard;
    (int Model, int Texture) look;

    public PartyMember(Core core, int seat)
        : base(core, OrvelObjectType.PUBLIC_PARTYOBJ, seat + 1, FirstHandle + seat)
    {
        Seat = seat;
        blows = new Blows(core, this);
        Casting = new Casting(core, this);
        Recovery = new Recovery(core, this);
        Carrying = new Carrying(core, this);
        Hands = new Hands(core, Handle);
    }

    public int Seat { get; }

    public Casting Casting { get; }

    public Recovery Recovery { get; }

    public Carrying Carrying { get; }

    public Hands Hands { get; }

    public CaravanWork* Work => work;

    public override CGObjWork* Body => &work->m_base;

    public override bool IsRemote => Seat != Core.Remote.OwnSeat;

    /// <summary>The hits of guests come as records. Those of the host do not, so its copy strikes here too, for the look of it.</summary>
    public bool ReportsHits => !IsRemote || Seat == Core.Remote.HostSeat;

    /// <summary>The weapon that another's member has taken from its commands; 0 for the one it is equipped with.</summary>
    public int Wielded { get; set; }

    /// <summary>It lies there, and nothing has helped it up.</summary>
    public bool IsLost => IsPresent && Stat == Stat.Dead && Frame > FallenFrames;

    public bool Imitates => IsPresent && work->m_model_VAL != 0;

    /// <summary>It is the member who has its seat now, and looks as that one does.</summary>
    public bool IsLeader => IsPresent && work == Core.Roster.AtSeat(Seat) && work->m_bUse != 0 && look == LookOf(work);

    public CommandList Commands => new(work);

    public Boosts Boosts => new(work, Core.Blocks.Items);

    /// <summary>The weapon that is chosen among its commands, else the one it is equipped with.</summary>
    public int Weapon => Wielded > 0 ? Wielded : Bag.IsWeapon(Commands.SelectedItem) ? Commands.SelectedItem : work->m_equipPos_array[0];

    public int Strength => Body->m_str - work->m_offense + Status.ValueOf(Weapon, Core.Blocks.Items);

    public void Join(CaravanWork* member, MotionSet motions, Vector3 position, float heading)
    {
        work = member;
        look = LookOf(member);

        // Nothing sets the voice of a look: whoever takes one keeps his own.
        Appear(new ModelRow(0, look.Model, look.Texture, motions) { Voice = member->m_voiceType }, Seat, 0, position, heading);
        Shared->m_workPtr = (nint)member;
        if (Core.Stage.IsWorldMap) Shared->m_scale = new Vector3(SizeOnWorldMap);
        member->m_idxParty = Seat;
        Wielded = 0;

        // Who was carried into this zone by the others stands again.
        if (Health == 0) Health = OneHeart;
        if (IsRemote) member->m_bonus = (byte)Score.ConditionInRoom(Core.Dice.Seed, Seat, Core.Stage.HasChests);
        safe = SafeFrames;
        Carrying.Forget();
        Recovery.Forget();
        Hands.Forget();
        Ailments.Forget();
    }

    public void Step(in Pad pad, float view)
    {
        // Who waits for a scene cannot help himself, and who has beaten all has won: poison and fire spare both.
        if (Ailments.Step() && IsAlive && Core.Stage is { IsFree: true, IsCleared: false } || BadAir.Bites(Core, this)) Lose(this, 1);
        if (IsAlive && Core.Frame % MendingBeat == 0) Heal(Boosts[Boost.Mending]);
        Recovery.Step();
        ShowHealth();
        if (safe > 0) safe--;
        if (Health == 0 && Stat != Stat.Dead) Die();
        if (Stat == Stat.Dead) StepDead();
        else if (!Ailments.Hold) StepAlive(pad, view);
        Carrying.Step();
    }

    /// <summary>Another's member: its place, its running and its hit points come from its own device.</summary>
    public void StepRemote()
    {
        Ailments.Step();
        ShowHealth();
        FollowHeading();

        // This core doesn't move it, so no move tells what it treads on.
        if (Core.Frame % TreadBeat == 0) Core.Blocks.GroundHits[Handle] = Core.World.Ground.KindBelow(Position);
        Hands.Step(this);
        Carrying.Step();
        if (Stat == Stat.Strike) blows.Land();

        // Who comes late sees it lift what it has carried for long, and hears of no end to that.
        if (Stat is Stat.Lift or Stat.PutDown && Frame >= HurtFrames) Begin(Stat.Free);

        // The client holds its standing back until this core asks for it too.
        if (Stat == Stat.Free) Play(Carrying.Burden != null ? Motion.CarryStand : Motion.Stand);
    }

    // Whether it lives is told by its hit points alone.
    public override void Follow(Stat stat, int part, int detail)
    {
        if (Stat == Stat.Dead || stat == Stat.Dead) return;
        part = Math.Min(part, Blows.Last);
        Begin(stat, part);
        Casting.Follow(stat is Stat.Magic or Stat.Charge ? detail : 0);
        switch (stat)
        {
            case Stat.Strike: blows.Show(part); break;
            case Stat.Hurt: Play(Motion.Hurt, loop: false); break;
            case Stat.Magic or Stat.Charge: Casting.ShowPose(); break;
            case Stat.Shield: Play(Motion.Shield); break;
            case Stat.Led: Play(Motion.Walk); break;
        }
    }

    public override void FollowHealth(int now, int most)
    {
        most = Math.Min(most, Status.MostHealth);
        base.FollowHealth(Math.Min(now, most), most);
        if (now == 0 && Stat != Stat.Dead)
        {
            Begin(Stat.Dead);
            ShowFall();
        }
        else if (now > 0 && Stat == Stat.Dead)
        {
            Begin(Stat.Free);
            ShowRevival();
        }
    }

    public void Count(Feat feat)
    {
        if (Core.Remote.IsAlone) new Score(work).Count(feat);
        else new Score(work).Report(Core.Client, Handle, feat);
    }

    public bool Shields(Fighter from) => Stat == Stat.Shield && Faces(from.Position, float.MaxValue, Flat.HalfTurn / 2);

    /// <summary>Does what the selected command says.</summary>
    public void Act()
    {
        var item = Commands.SelectedItem;
        if (Commands.Selected == CommandList.Defend)
        {
            Enter(Stat.Shield);
            Play(Motion.Shield);
        }
        else if (item == 0 || Bag.IsWeapon(item)) blows.Begin();
        else if (Meals.IsFood(item)) Core.World.Meals.Eat(this, item);
        else Casting.Begin(item);
    }

    // A third of the strength and 2 1/3 more with each blow of a row, so that every point counts in one of the three.
    public override Harm Deals(int item, int step) =>
        Spells.Find(item) is { } spell ? Casting.Deals(spell, inTime: step != 0) : new((Strength + Math.Min(step, Blows.Last) * 7) / 3);

    public override bool Suffer(Fighter from, Harm harm)
    {
        if (safe > 0 && !IsRemote) return false;
        if (harm.IsParried)
        {
            Block(from);
            return false;
        }
        if (IsRemote) return true;
        guard = guard % PartsOfDefence + Body->m_vit;
        Lose(from, Math.Max(harm.Strength - guard / PartsOfDefence, 1));

        // Who is turned to stone again before he can move would never get away.
        if (!Ailments.Hold) Ailments.Begin(harm.Ailment, Boosts.Shorten(harm.Ailment, Ailments.FramesOf(harm.Ailment)));
        safe = SafeFrames;
        if (Health == 0 || Boosts[Boost.Steady] > 0) return true;
        Casting.Stop();
        Enter(Stat.Hurt);
        Play(Motion.Hurt, loop: false);
        return true;
    }

    public void Heal(int points)
    {
        if (points > 0 && Health < MostHealth) SetHealth(this, Math.Min(Health + points, MostHealth));
    }

    public void Revive(int points)
    {
        Heal(Math.Max(points, 1));
        Ailments.Cure();
        safe = SafeFrames;
        Enter(Stat.Free);
        ShowRevival();
        Core.Client.Call(FuncVOI.ChangeAlive, Handle, 1);
    }

    /// <summary>Moves, but not through monsters, nor through what stands about.</summary>
    public void Walk(Vector3 step)
    {
        foreach (var monster in Core.World.Monsters.All)
        {
            if (monster is { IsAlive: true, IsOutOfReach: false }) step = Beside(monster, step);
        }
        Move(Core.World.Figures.Beside(this, step));
    }

    protected override void Arrived()
    {
        AnimPoints.Mark(Core.Client, this);
        Hands.Step(this);
        ShowHealth();
        JoinRoom();
        if (!IsRemote) return;
        Core.Client.Call(FuncVO.RequestPosition, Handle);
        Core.Client.Call(FuncVO.NotifyItemStorageSynchronizable, Handle);
    }

    protected override void Left() => Casting.Stop();

    static (int, int) LookOf(CaravanWork* member) =>
        member->m_model_VAL != 0 ? (member->m_model_VAL, member->m_tex_VAL) : (member->m_base.m_model, member->m_base.m_tex);

    void StepAlive(in Pad pad, float view)
    {
        switch (Stat)
        {
            case Stat.Free: StepFree(pad, view); break;
            case Stat.Strike: blows.Step(pad); break;
            case Stat.Magic or Stat.Charge: Casting.Step(pad, view); break;
            case Stat.Shield: StepShield(pad, view); break;
            case Stat.Led: break;
            default:
                Move(Vector3.Zero);
                if (Frame >= HurtFrames) Enter(Stat.Free);
                break;
        }
    }

    void StepFree(in Pad pad, float view)
    {
        var way = Carrying.AwaitsRoom ? Vector3.Zero : pad.Way(view);
        var carries = Carrying.Burden != null;
        var runs = Flat.Length(way) > 0;
        if (runs) Heading = Flat.Turn(Heading, Flat.Heading(way), TurnSpeed);

        // The client shares a motion only once it has seen the state that goes with it.
        if (Frame > 0) Play(runs ? carries ? Motion.CarryRun : Motion.Run : carries ? Motion.CarryStand : Motion.Stand);
        Walk(runs ? way * (Ailments.Has(Ailment.Hastened) ? HastySpeed : RunSpeed) : GiveWay());
    }

    /// <summary>
    /// Nobody goes on standing inside another member. Only the one with the higher seat steps aside: if both did, each would flee
    /// from where the other was a moment ago.
    /// </summary>
    Vector3 GiveWay()
    {
        const float Apart = 8, Pace = 0.4f;
        if (!Core.Stage.IsFree) return Vector3.Zero;
        foreach (var other in Core.World.Party.Members[..Seat])
        {
            var away = (Position - other.Position) with { Y = 0 };
            var distance = Flat.Length(away);
            if (!other.IsAlive || distance >= Apart) continue;

            // From one and the same spot all go to different sides.
            return distance > Pace ? away * (Pace / distance) : Flat.Step(Seat * Flat.HalfTurn / 2, Pace);
        }
        return Vector3.Zero;
    }

    void StepShield(in Pad pad, float view)
    {
        var way = pad.Way(view);
        if (Flat.Length(way) > 0) Heading = Flat.Turn(Heading, Flat.Heading(way), TurnSpeed);
        Move(Vector3.Zero);
        if (!pad.Holds(PadStatusFlag.PAD_BUTTON_A)) Enter(Stat.Free);
    }

    void Block(Fighter from)
    {
        if (!IsRemote) Move(Flat.Step(from.Heading, 2));
        Count(Feat.Block);
        Core.Effects.Start(CoreEffect.Blocked, Chest + Flat.Step(Heading, Radius), Heading);
        Core.Sound.Play(CoreSound.Blocked, Position);
    }

    void Die()
    {
        Enter(Stat.Dead);
        ShowFall();
        Count(Feat.Fall);
    }

    void ShowFall()
    {
        Casting.Stop();
        Play(Motion.Fall, loop: false);
        Core.Sound.Play(CoreSound.MemberFalls, Position);
    }

    /// <summary>Who has fallen in a room's fight with the boss stands with the others in the scene of its end.</summary>
    public void RiseToWin()
    {
        if (IsPresent && !IsAlive && !Core.Remote.IsAlone && Core.Blocks.Game->m_bBossStage != 0) Revive(MostHealth / 2);
    }

    void ShowRevival()
    {
        Core.Effects.Start(CoreEffect.Revive, this);
        Core.Sound.Play(CoreSound.Revive, Position);
    }

    // A feather in the bag is spent for its owner. Only without one does a room count it among the dead.
    void StepDead()
    {
        // A room may refuse, or grant a lifting only now.
        if (Frame % AskBeat == 0 && Carrying.Burden is { } burden) Core.World.Referee.Request(new Act(ActKind.PutDown, this, burden));
        var bag = new Bag(work, Core.Blocks.Items);
        if (Frame != FallenFrames) return;
        if (bag.Count(LifeFeather) == 0)
        {
            Core.Client.Call(FuncVOI.ChangeAlive, Handle, 0);
            return;
        }
        bag.Remove(LifeFeather, 1);
        Revive(MostHealth / 2);
    }
}

/*
 * Runs one caravan member in the field, whose health, ailments, bag and commands live in the
 * CaravanWork that Join hands over. Join must come first, as nearly everything else reads through
 * that pointer. Step then counts ailments and protection down, notices death, and passes control
 * by Stat to walking, blows, casting, the shield or the fallen state. Act, Suffer and Revive
 * change the Stat between steps, and the next Step carries on from there.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>A member of the caravan in the field. Its shield takes all that comes from the front.</summary>
sealed unsafe class PartyMember : Fighter
{
    /// <summary>
    /// Handles follow the seats: seat 0 has 121, seat 3 has 124.
    /// </summary>
    public const int FirstHandle = 121;

    const float RunSpeed = 1.8f, TurnSpeed = 0.35f;
    /// <summary>
    /// Protection outlasts the stagger, so a struck member can move again for some frames before it
    /// can be hurt anew.
    /// </summary>
    const int HurtFrames = 14, SafeFrames = 30;
    const int FallenFrames = 60;
    const int LifeStone = 476;

    // Poison takes three points in this time.
    const int AilmentFrames = 300;

    readonly Blows blows;
    readonly Casting casting;
    /// <summary>
    /// Null until Join. Health is a reference into it, so setting Health writes straight to the
    /// record.
    /// </summary>
    CaravanWork* work;
    /// <summary>
    /// Frames left in which Suffer refuses blows. Loss through ailments does not ask for it.
    /// </summary>
    int safe;

    public PartyMember(Core core, int seat)
        : base(core, OrvelObjectType.PUBLIC_PARTYOBJ, seat + 1, FirstHandle + seat)
    {
        Seat = seat;
        blows = new Blows(core, this);
        casting = new Casting(core, this);
        Hands = new Hands(core, Handle);
    }

    public int Seat { get; }

    public Hands Hands { get; }

    public CaravanWork* Work => work;

    public override ref ushort Health => ref work->m_base.m_hpNow;

    public override ushort MostHealth => work->m_base.m_hpMax;

    Ailments Ailments => new(&work->m_base);

    /// <summary>It lies there, and nothing has helped it up.</summary>
    public bool IsLost => Stat == Stat.Dead && Frame > FallenFrames;

    CommandList Commands => new(work);

    public void Join(CaravanWork* member, MotionSet motions, Vector3 position, float heading)
    {
        work = member;
        ref var body = ref member->m_base;
        // A value other than zero here replaces both the model and the texture; the two are
        // switched together, so that they match.
        var imitates = member->m_model_VAL != 0;
        var model = new ModelRow(0, imitates ? member->m_model_VAL : body.m_model, imitates ? member->m_tex_VAL : body.m_tex, motions);
        Appear(model, Seat, 0, position, heading);
        Shared->m_workPtr = (nint)member;
        member->m_idxParty = Seat;
        // StepFree picks the carrying motions by this, so one who joins starts with nothing in its
        // arms.
        member->m_carryId = 0;
        safe = SafeFrames;
        Hands.Forget();
    }

    /// <summary>Takes into its hands what it is equipped with.</summary>
    public void Arm()
    {
        for (var place = 0; place < 4; place++) Hands.Take(place, work->m_equipPos_array[place]);
    }

    public void Step(in Pad pad, float view)
    {
        // The loss comes before the check for death, so a last point lost here leads to Die within
        // the same step.
        if (Ailments.Step()) Lose(this, 1);
        ShowHealth();
        if (safe > 0) safe--;
        // The Stat is asked too, or Die would run, count and tell the client again in each step.
        if (Health == 0 && Stat != Stat.Dead) Die();
        // Stone holds back all states below, while ailments, protection and the check for death
        // above go on.
        if (Ailments.Has(Ailments.Stone)) return;
        switch (Stat)
        {
            case Stat.Free: StepFree(pad, view); break;
            case Stat.Strike: blows.Step(pad); break;
            case Stat.Magic or Stat.Charge: casting.Step(pad, view); break;
            case Stat.Shield: StepShield(pad, view); break;
            case Stat.Dead: StepDead(); break;
            default:
                // Stats without a case of their own, such as Hurt, stand still and end by
                // themselves.
                Move(Vector3.Zero);
                if (Frame >= HurtFrames) Enter(Stat.Free);
                break;
        }
    }

    /// <summary>Does what the selected command says.</summary>
    public void Act()
    {
        // The order decides: the shield first, then a spell, then food. What is neither, or food
        // that the bag no longer holds, ends in a blow.
        var item = Commands.SelectedItem;
        if (Commands.Selected == CommandList.Defend)
        {
            Enter(Stat.Shield);
            Play(Motion.Shield);
        }
        else if (Spell.Find(item, out var spell))
        {
            casting.Begin(Stat.Magic, spell);
        }
        else if (item == 0 || !Eat(item))
        {
            blows.Begin();
        }
    }

    /// <summary>Gathers strength for a blow that is loosed like a spell.</summary>
    public void Gather() => casting.Begin(Stat.Charge, Spell.Blow(work->m_base.m_str));

    /// <summary>Eats or drinks an item of its own.</summary>
    public bool Eat(int item)
    {
        var bag = new Bag(work, Core.Blocks.Items);
        // Nothing has changed yet when this answers false, so Act can strike instead.
        if (!Foods.Find(item, out var healing) || bag.Count(item) == 0) return false;
        bag.Remove(item, 1);
        Heal(healing);
        work->m_lastFoodItem = item;
        work->m_foodCounter++;
        // The lowest two bits go round four messages. The counter has already risen: 1 gives the
        // first message plus 1, and 4 gives the first itself.
        var food = new FoodMessageParam { messageId = Foods.FirstMessage + (work->m_foodCounter & 3) };
        Core.Client.Call(FuncLOP.OnFoodMessage, Handle, &food);
        return true;
    }

    public override bool Suffer(Fighter from, int strength, int ailment)
    {
        // True means that the blow has hurt; the dead, the protected and those behind a shield
        // answer false.
        if (!IsAlive || safe > 0) return false;
        // Distance does not matter here, only the side. A blocked blow costs no health but pushes
        // the member 2 along the attacker's heading, and gives no protection afterwards.
        if (Stat == Stat.Shield && Faces(from.Position, float.MaxValue, Flat.HalfTurn / 2))
        {
            Move(Flat.Step(from.Heading, 2));
            return false;
        }
        // Ten points of m_vit take one off the strength, but a blow costs at least 1: strength 12
        // against 50 costs 7, strength 3 costs 1.
        Lose(from, Math.Max(strength - work->m_base.m_vit / 10, 1));
        // Ailments count from 0, so a negative number means none.
        if (ailment >= 0) Afflict(ailment, AilmentFrames);
        casting.Stop();
        safe = SafeFrames;
        // Death is left to the next Step, which calls Die; entering Hurt here would only be
        // overwritten.
        if (Health == 0) return true;
        Enter(Stat.Hurt);
        Play(Motion.Hurt, loop: false);
        return true;
    }

    /// <summary>Sets an ailment that the room already knows of.</summary>
    public void Suffers(int ailment, int frames) => Ailments.Add(ailment, frames);

    public void Afflict(int ailment, int frames)
    {
        // Suffers only sets the ailment; the call below is what tells the client of it.
        Suffers(ailment, frames);
        Core.Client.Call(FuncVOII.OnBadConditionStarted, Handle, ailment, frames);
    }

    public void CountItem() => work->m_bonusCounter.m_cntGetItem++;

    public void Cure()
    {
        for (var ailment = 0; ailment < Ailments.Count; ailment++)
        {
            // The client hears only of the ailments that were in force. Zero frames end one.
            if (!Ailments.Has(ailment)) continue;
            Ailments.Add(ailment, 0);
            Core.Client.Call(FuncVOI.OnBadConditionFinished, Handle, ailment);
        }
    }

    /// <summary>
    /// The sum is capped before it is narrowed, so it cannot wrap round past the most health. The
    /// Stat stays, so raising the fallen takes Revive.
    /// </summary>
    public void Heal(int points) => Health = (ushort)Math.Min(Health + points, MostHealth);

    public void Revive(int points)
    {
        // At least one point, or the next Step would find no health and let the member die again.
        // Half of a most health of 1, for example, is 0.
        Heal(Math.Max(points, 1));
        Cure();
        safe = SafeFrames;
        Enter(Stat.Free);
        Play(Motion.Stand);
        Core.Client.Call(FuncVOI.ChangeAlive, Handle, 1);
    }

    /// <summary>Moves, but not through monsters.</summary>
    public void Walk(Vector3 step)
    {
        foreach (var monster in Core.World.Monsters.All)
        {
            // Each living monster bends the step that the former ones have left, so the last
            // result respects them in turn.
            if (monster.IsAlive) step = Beside(monster, step);
        }
        Move(step);
    }

    void StepFree(in Pad pad, float view)
    {
        var way = pad.Way(view);
        var carries = work->m_carryId != 0;
        if (Flat.Length(way) > 0)
        {
            Heading = Flat.Turn(Heading, Flat.Heading(way), TurnSpeed);
            Play(carries ? Motion.CarryRun : Motion.Run);
        }
        else
        {
            Play(carries ? Motion.CarryStand : Motion.Stand);
        }
        // The step follows the pad at once, while the heading only turns towards it.
        Walk(way * RunSpeed);
    }

    void StepShield(in Pad pad, float view)
    {
        var way = pad.Way(view);
        if (Flat.Length(way) > 0) Heading = Flat.Turn(Heading, Flat.Heading(way), TurnSpeed);
        // The shield may be turned but not carried about, and it is lowered as soon as the button
        // is let go.
        Move(Vector3.Zero);
        if (!pad.Holds(PadStatusFlag.PAD_BUTTON_A)) Enter(Stat.Free);
    }

    void Die()
    {
        casting.Stop();
        Enter(Stat.Dead);
        Play(Motion.Fall, loop: false);
        work->m_bonusCounter.m_cntDie++;
        Core.Client.Call(FuncVOI.ChangeAlive, Handle, 0);
    }

    // A life stone in the bag breaks for its owner.
    void StepDead()
    {
        var bag = new Bag(work, Core.Blocks.Items);
        // The stone gets one chance, at frame 60 exactly. IsLost begins after that, so the stone
        // is tried before the member counts towards defeat.
        if (Frame != FallenFrames || bag.Count(LifeStone) == 0) return;
        bag.Remove(LifeStone, 1);
        Revive(MostHealth / 2);
    }
}

using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// Does what a remote record says. One for a body that is still coming waits; one that names nothing, or would change what this
/// core drives itself, is cancelled.
/// </summary>
sealed unsafe class RecordReader(Core core)
{
    const int FirstMember = (int)OrvelObjectType.PUBLIC_PARTYOBJ << 8 | 1;
    const int TakesUp = 0, PutsDown = 1, Throws = 2, OnHotSpot = 3, IntoLava = 5;
    const int FoundArtifact = 1;

    /// <summary>What a member may have found on the way, and the others don't know of.</summary>
    const int NewFinds = 5;

    RemoteMessageHeader* header;
    bool isEarly;

    WorldObjects World => core.World;

    public MessageResult Read(RemoteMessageHeader* record)
    {
        header = record;
        isEarly = false;
        var kind = (MessageType)record->messageType;
        var isDone = kind switch
        {
            MessageType.InitializeAvatar => Is(out InitializeAvatarRecord avatar) && Apply(avatar),
            _ when core.Remote.IsAlone => false,
            MessageType.LifeStatus => Is(out LifeStatusRecord life) && Apply(life),
            MessageType.InitializeDropItem => Is(out InitializeDropItemRecord drops) && Apply(drops),
            MessageType.InitializeItem => Is(out InitializeItemRecord item) && Apply(item),
            MessageType.CarryAction => Is(out CarryActionRecord carry) && Apply(carry),
            MessageType.PickupAction => Is(out PickupActionRecord pickup) && Apply(pickup),
            MessageType.CombiAction => Is(out CombiActionRecord spell) && Apply(spell),
            MessageType.OnHit => Is(out OnHitRecord blow) && Apply(blow),
            MessageType.OnHitParticle => Is(out OnHitParticleRecord hit) && Apply(hit),
            MessageType.OnChangeStat => Is(out OnChangeStatRecord stat) && Apply(stat),
            MessageType.UpdateTargetRing => Is(out UpdateTargetRingRecord ring) && Apply(ring),
            MessageType.NetConnect => Is(out NetConnectionRecord link) && Apply(link),
            MessageType.OnFoodMessage => Is(out OnFoodRecord food) && Apply(food),
            MessageType.OnBackpackDropItem => Is(out OnBackpackDropRecord drop) && Apply(drop),
            MessageType.OnCommand => Is(out PadCommandRecord command) && Apply(command),
            MessageType.SyncScore => Is(out SyncScoreRecord score) && Apply(score),
            MessageType.SyncStatTeleport => Is(out SyncStatTeleportRecord warp) && Apply(warp),
            MessageType.OnEquipMessage => Is(out OnEquipRecord equip) && Apply(equip),
            MessageType.OnBadConditionFinishMessage => Is(out OnBadConditionFinishRecord cure) && Afflict(cure.m_objNo, cure.m_sta, 0),
            MessageType.OnBadConditionStartMessage => Is(out OnBadConditionStartRecord ill) && Afflict(ill.m_objNo, ill.m_sta, ill.m_time),
            MessageType.OnGetItem => Is(out OnGetItemRecord got) && Apply(got),

            // No monster here has a state with two points.
            _ => false,
        };
        return isDone ? MessageResult.Success : isEarly ? MessageResult.Waiting : MessageResult.Cancel;
    }

    // Who drives a body follows from the seats; only another's member has to be made.
    bool Apply(in InitializeAvatarRecord avatar)
    {
        if (avatar.m_remote == 0 || OtherSeat(avatar.m_no) is not { } seat) return World.FindAny(avatar.m_no) != null;
        core.Remote.Seats.Connect(seat);
        return true;
    }

    bool Apply(in NetConnectionRecord link)
    {
        if (OtherSeat(link.m_objNo) is not { } seat) return false;
        if (link.m_status == 0) core.Remote.Seats.Disconnect(seat);
        else core.Remote.Seats.Connect(seat);
        return true;
    }

    bool Apply(in LifeStatusRecord life)
    {
        if (Find<Fighter>(life.m_objIndex) is not { IsRemote: true } fighter || life.m_maxHp is < 1 or > ushort.MaxValue) return false;
        fighter.FollowHealth(Math.Clamp(life.m_nowHp, 0, life.m_maxHp), life.m_maxHp);
        return true;
    }

    bool Apply(in OnChangeStatRecord stat)
    {
        if (Find<Fighter>(stat.m_objNo) is not { IsRemote: true } fighter || !Enum.IsDefined((Stat)stat.m_stat)) return false;
        fighter.Follow((Stat)stat.m_stat, Math.Max((int)stat.m_subStat, 0), stat.m_statFlag);
        return true;
    }

    bool Afflict(int number, int ailment, int frames) =>
        Find<Fighter>(number) is { IsRemote: true } fighter && fighter.Ailments.Set((Ailment)ailment, frames);

    bool Apply(in OnHitRecord blow) =>
        Hit(ActKind.Blow, blow.m_attacker, blow.m_defender, 0, blow.m_attackIndex, blow.m_damageIndex, 0);

    bool Apply(in OnHitParticleRecord hit) => Spells.Find(hit.m_context) is { Harms: true }
        && Hit(ActKind.SpellHit, hit.m_attacker, hit.m_defender, hit.m_context, 0, hit.m_damageIndex, hit.m_fpno);

    // The attacker's own core has worked out its strength. What this one knows of him may be a little old, so he is believed up to
    // twice that.
    bool Hit(ActKind kind, int attacker, int defender, int item, int step, int strength, int extraFrames)
    {
        if (Find<Fighter>(attacker) is not { } from || Find<Fighter>(defender) is not { } target) return false;
        if (from is Monster == target is Monster) return false;
        var known = from.Deals(item, step);
        var harm = known with
        {
            Strength = Math.Clamp(strength, 0, Math.Min(2 * known.Strength + NewFinds, Harm.Most)),
            ExtraFrames = Math.Clamp(extraFrames, 0, Harm.MostExtraFrames),
        };
        World.Referee.Apply(new Act(kind, from, target, item, step) { Harm = harm });
        return true;
    }

    bool Apply(in CombiActionRecord spell)
    {
        if (spell.m_type != Referee.JoinedMagic || Spells.Find(spell.m_itemIndex) == null) return false;
        if (Find<PartyMember>(spell.m_no) is not { } caster) return false;
        core.Remote.JoinedSpells.Loose(
            caster, spell.m_itemIndex, World.Ground.Below(PackedPlace.Unpack(spell.m_attribute, caster.Position.Y)));
        return true;
    }

    bool Apply(in UpdateTargetRingRecord ring)
    {
        if (Other(ring.m_no) is not { } caster || !PackedPlace.IsSound(ring.m_pos)) return false;
        if (ring.m_status == 0) caster.Casting.Stop();
        else caster.Casting.FollowRing(ring.m_pos);
        return true;
    }

    bool Apply(in CarryActionRecord carry)
    {
        if (Find<PartyMember>(carry.m_no) is not { } carrier) return false;
        var thing = Find<FieldItem>(carry.m_target);
        switch (carry.m_mode)
        {
            case TakesUp when thing is { IsBurden: true }:
                World.Referee.Apply(new Act(ActKind.Lift, carrier, thing));
                return carrier.Carrying.Burden == thing;
            case PutsDown or Throws when carrier.Carrying.Burden != null:
                World.Referee.Apply(new Act(carry.m_mode == Throws ? ActKind.Throw : ActKind.PutDown, carrier));
                return true;
            case OnHotSpot or IntoLava when thing is { Carrier: null } && Find<Figure>(carry.m_near) is { } place:
                thing.Position = place.Position;
                return true;
            default:
                return false;
        }
    }

    bool Apply(in InitializeItemRecord item)
    {
        if (core.Remote.IsHost || Find<FieldItem>(item.m_no) is not { Carrier: null } lying || !PackedPlace.IsSound(item.m_pos))
            return false;
        lying.Position = item.m_pos;
        return true;
    }

    bool Apply(in PickupActionRecord pickup)
    {
        if (Find<PartyMember>(pickup.m_no) is not { } finder || Find<FieldItem>(pickup.m_target) is not { } item) return false;
        World.Referee.Apply(new Act(ActKind.PickUp, finder, item));
        return true;
    }

    bool Apply(in OnBackpackDropRecord drop)
    {
        if (Other(drop.m_objNo) is not { } giver) return false;
        core.Remote.Offers.Note(giver.Seat, drop.m_itemId);
        return true;
    }

    bool Apply(in InitializeDropItemRecord drops)
    {
        if (World.FindAny(drops.m_no) is not Monster monster) return false;
        monster.TakeDrops([drops.m_item1, drops.m_item2, drops.m_item3, drops.m_item4]);
        return true;
    }

    // The own meal comes back too, and has been shown.
    bool Apply(in OnFoodRecord food)
    {
        if (Find<PartyMember>(food.m_objNo) is not { } eater) return false;
        if (!eater.IsRemote) return true;
        World.Meals.Show(eater);

        // In a scene there is no face for the words to stand beside.
        if (core.Stage.IsFree && Meals.IsRemark(food.m_messageId)) core.Talk.Mutter(food.m_messageId, eater.Seat);
        return true;
    }

    bool Apply(in SyncStatTeleportRecord warp)
    {
        if (Other(warp.m_orvelNo) is not { } member || core.Stage.Script?.Placement(warp.m_nextId) is not { } goal) return false;
        if (World.Find(goal) is not { } body) return false;
        World.Referee.Apply(new Act(ActKind.Warp, member, body));
        return true;
    }

    bool Apply(in OnEquipRecord equip)
    {
        if (Other(equip.m_objNo) is not { } member) return false;
        if (Bag.IsWeapon(equip.m_itemId)) member.Wielded = equip.m_itemId;
        return true;
    }

    bool Apply(in PadCommandRecord command)
    {
        if (command.m_command != (int)Command.Ready || command.m_no != World.Party.Own.Number) return false;
        core.Remote.ReadyPoint.End();
        return true;
    }

    bool Apply(in SyncScoreRecord score)
    {
        var member = core.Roster.AtSeat(score.m_orvelNo - FirstMember);
        if (member == null) return false;
        member->m_bonusCounter = new CBonusCounter
        {
            m_cntKillMonster = score.m_cntKillMonster, m_cntGetItem = score.m_cntGetItem, m_cntDie = score.m_cntDie,
            m_cntBonusUp = score.m_cntBonusUp, m_cntBonusDown = score.m_cntBonusDown,
        };
        return true;
    }

    bool Apply(in OnGetItemRecord got)
    {
        if (OtherSeat(FirstMember + got.m_caravanNo) is not { } seat) return false;
        if (got.m_type == FoundArtifact) core.Roster.BagOf(seat).Find(got.m_itemNo);
        else core.Roster.BagOf(seat).Add(got.m_itemNo, got.m_num);
        return true;
    }

    bool Is<T>(out T record) where T : unmanaged
    {
        var fits = header->size == sizeof(T);
        record = fits ? *(T*)header : default;
        return fits;
    }

    T? Find<T>(int number) where T : WorldObject
    {
        if (World.FindAny(number) is not T body) return null;
        isEarly |= !body.IsPresent;
        return body.IsPresent ? body : null;
    }

    PartyMember? Other(int number) => Find<PartyMember>(number) is { IsRemote: true } member ? member : null;

    int? OtherSeat(int number) =>
        number - FirstMember is >= 0 and < Seats.Count and var seat && seat != core.Remote.OwnSeat && !core.Remote.IsAlone ? seat : null;
}

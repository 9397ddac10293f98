/*
 * Answers a core's questions about its objects and passes on to the room what the others must
 * know. Register hands the core static callbacks; each finds its client's link anew, and without a
 * link falls back on consent. An answer of 1 lets the core go ahead, while 0 holds it back, often
 * because a record will bring the same event later. Records are built where they arrive, since an
 * object's number differs between devices. Hits, carrying and picking up are settled between the
 * acting client and the host, with Answer and Grant deciding.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using static Velmor.Boundary.Core.OrvelObjectType;

namespace Velmor.Orvel.Tests;

/// <summary>What a client in a room answers and passes on when its core tells of an object. Alone it agrees to everything.</summary>
static unsafe class ObjectCallbacks
{
    /// <summary>
    /// Values of the action argument of Act.
    /// </summary>
    const int Carry = 0, PickUp = 1, Ready = 7;

    /// <summary>
    /// Looked up at each call, because all fake clients share these static callbacks. It is null
    /// for a client that plays alone.
    /// </summary>
    static RoomLink? Link => FakeClient.Current.Link;

    public static void Register(CoreEntries core)
    {
        core.Orvel_SetFunctionLOIII((int)FuncLOIII.OnConstruct, (delegate* unmanaged<int, int, int, int, long>)&Construct);
        core.Orvel_SetFunctionLP((int)FuncLP.LoadModelAsync, (delegate* unmanaged<LoadModelParam*, long>)&LoadModel);
        core.Orvel_SetFunctionIL((int)FuncIL.IsAsyncLoadModelCompleted, (delegate* unmanaged<long, int>)&IsLoaded);
        core.Orvel_SetFunctionVO((int)FuncVO.ReleaseObject, (delegate* unmanaged<int, void>)&Release);
        core.Orvel_SetFunctionIOP((int)FuncIOP.ObjectAttach, (delegate* unmanaged<int, void*, int>)&Attach);
        core.Orvel_SetFunctionVOP((int)FuncVOP.ObjectDetach, (delegate* unmanaged<int, void*, void>)&Detach);
        core.Orvel_SetFunctionLOIII((int)FuncLOIII.OnChangeStat, (delegate* unmanaged<int, int, int, int, long>)&ChangeStat);
        core.Orvel_SetFunctionLOOOIII((int)FuncLOOOIII.OnUpdateHp, (delegate* unmanaged<int, int, int, int, int, int, long>)&UpdateHp);
        core.Orvel_SetFunctionVO((int)FuncVO.RequestHp, (delegate* unmanaged<int, void>)&RequestHp);
        core.Orvel_SetFunctionIOP((int)FuncIOP.ObjectOnHit, (delegate* unmanaged<int, OnHitParam*, int>)&Hit);
        core.Orvel_SetFunctionIOP((int)FuncIOP.ObjectOnHitParticle, (delegate* unmanaged<int, OnHitParticleParam*, int>)&SpellHit);
        core.Orvel_SetFunctionIOP((int)FuncIOP.OnCombiAction, (delegate* unmanaged<int, OnCombiActionParam*, int>)&Combine);
        core.Orvel_SetFunctionLOOOIII((int)FuncLOOOIII.ObjectRequestAction, (delegate* unmanaged<int, int, int, int, int, int, long>)&Act);
        core.Orvel_SetFunctionIO((int)FuncIO.ObjectOnMonsterItemDrop, (delegate* unmanaged<int, int>)&DropItem);
        core.Orvel_SetFunctionLOIII((int)FuncLOIII.OnPlayerDropItem, (delegate* unmanaged<int, int, int, int, long>)&DropFromBag);
        core.Orvel_SetFunctionLOIII((int)FuncLOIII.UpdateScore, (delegate* unmanaged<int, int, int, int, long>)&Score);
        core.Orvel_SetFunctionVOI((int)FuncVOI.ChangeAlive, (delegate* unmanaged<int, int, void>)&ChangeAlive);
    }

    // Posts a record on every device that has the object, under the number that it has there.
    static Action<RoomLink> Record<T>(Mirror of, MessageType kind, int layer, Func<short, T> record) where T : unmanaged => link =>
    {
        // The mirror passed in serves only for its Id. Where the object has no mirror, the record
        // is dropped.
        if (link.Mirrors.Find(of.Id) is { } mirror) link.Post(kind, layer, record(mirror.Number));
    };

    static Action<RoomLink> Record<T>(Mirror of, Mirror other, MessageType kind, int layer, Func<short, short, T> record)
        where T : unmanaged => link =>
    {
        // Both objects must be known on the receiving device, or nothing is posted there.
        if (link.Mirrors.Find(other.Id) is { } second) Record(of, kind, layer, first => record(first, second.Number))(link);
    };

    /// <summary>
    /// The two values are fixed when this is called, not when the record arrives.
    /// </summary>
    static Action<RoomLink> Life(Mirror of, int now, int most) =>
        Record(of, MessageType.LifeStatus, 6, number => new LifeStatusRecord { m_objIndex = number, m_nowHp = now, m_maxHp = most });

    [UnmanagedCallersOnly]
    static long Construct(int handle, int number, int uniqueId, int category)
    {
        Link?.Mirrors.Construct(handle, number, uniqueId, category);
        return 0;
    }

    /// <summary>
    /// The handle itself serves as the ticket: the core hands it back to IsLoaded, which finds the
    /// mirror by it.
    /// </summary>
    [UnmanagedCallersOnly]
    static long LoadModel(LoadModelParam* model) => model->objHandle;

    /// <summary>
    /// Without a link the comparison with false fails, so a model counts as loaded at once.
    /// </summary>
    [UnmanagedCallersOnly]
    static int IsLoaded(long handle) => Link?.Mirrors.Load((int)handle) == false ? 0 : 1;

    [UnmanagedCallersOnly]
    static void Release(int handle) => Link?.Mirrors.Release(handle);

    [UnmanagedCallersOnly]
    static int Attach(int handle, void* attach)
    {
        // The act that Grant reserved the item for has now happened, so the item is open to
        // requests again.
        if (Link?.Mirrors[handle] is { } item) (item.IsAttached, item.IsReserved) = (true, false);
        return 0;
    }

    [UnmanagedCallersOnly]
    static void Detach(int handle, void* detach)
    {
        // Putting down ends a reservation too; otherwise Grant would refuse the item from then on.
        if (Link?.Mirrors[handle] is { } item) (item.IsAttached, item.IsReserved) = (false, false);
    }

    [UnmanagedCallersOnly]
    static long ChangeStat(int handle, int stat, int part, int flag)
    {
        if (Link is not { } link || link.Mirrors[handle] is not { } mirror) return 1;
        // Another device owns this object. The change is held back here and comes as a record from
        // the owner.
        if (!link.Mirrors.IsLocal(mirror)) return 0;
        link.ToOthers(Record(mirror, MessageType.OnChangeStat, 1, number =>
            new OnChangeStatRecord { m_objNo = number, m_stat = (short)stat, m_subStat = (short)part, m_statFlag = (short)flag }));
        return 1;
    }

    [UnmanagedCallersOnly]
    static long UpdateHp(int handle, int other, int unused, int change, int now, int most)
    {
        if (Link is not { } link || link.Mirrors[handle] is not { } mirror) return 1;
        // As with ChangeStat, only the owner's count is valid, and it reaches the others through
        // Life.
        if (!link.Mirrors.IsLocal(mirror)) return 0;
        link.ToOthers(Life(mirror, now, most));
        return 1;
    }

    [UnmanagedCallersOnly]
    static void RequestHp(int handle)
    {
        if (Link is not { } link || link.Mirrors[handle] is not { } mirror) return;
        link.ToOthers(owner =>
        {
            // The question goes to all others, but only the owner answers, if it has a body, and
            // only to the seat that asked. The values are those at the time of the answer.
            if (owner.Mirrors.Find(mirror.Id) is { } own && own.Body != null && owner.Mirrors.IsLocal(own))
                owner.ToSeat(link.Seat, Life(own, own.Body->m_nowHP, own.Body->m_maxHP));
        });
    }

    // Null when the hit is to be sent to all.
    static int? Answer(RoomLink link, Mirror attacker, Mirror target)
    {
        // For a monster's blow the client of the one who is hit decides, and the rest wait for its
        // record.
        if (attacker.Kind == PUBLIC_MONOBJ) return link.Mirrors.IsLocal(target) ? null : 0;
        // The host's own hits count at once, while another member has to send his round.
        if (link.Mirrors.IsLocal(attacker)) return link.IsHost ? 1 : null;
        // The low byte less one is the seat: 0x303 sits in seat 2. If that is the host, each
        // device accepts the hit by itself, matching the 1 that the host gave; otherwise it waits
        // for the attacker's record.
        return (attacker.Number & 0xFF) - 1 == link.View.Host ? 1 : 0;
    }

    [UnmanagedCallersOnly]
    static int Hit(int handle, OnHitParam* asked)
    {
        // Copied, because the records are built after this call has returned, when the core's
        // pointer may no longer hold.
        var hit = *asked;
        if (Link is not { } link || link.Mirrors[handle] is not { } from || link.Mirrors[hit.targetHandle] is not { } target) return 1;
        if (Answer(link, from, target) is { } answer) return answer;
        // A hit with any other result is not sent, and the answer is still 0.
        if (hit.hitResult == 1)
        {
            link.ToAll(Record(from, target, MessageType.OnHit, 7, (first, second) => new OnHitRecord
            {
                m_attacker = first, m_defender = second, m_itemIndex = hit.itemNo, m_attackIndex = hit.attackIndex,
                m_damageIndex = hit.damageIndex,
            }));
        }
        return 0;
    }

    [UnmanagedCallersOnly]
    static int SpellHit(int handle, OnHitParticleParam* asked)
    {
        var hit = *asked;
        if (Link is not { } link || link.Mirrors[handle] is not { } from || link.Mirrors[hit.targetHandle] is not { } target) return 1;
        if (Answer(link, from, target) is { } answer) return answer;
        // ToAll includes the sender: its own core was told 0 and takes the hit from the record,
        // like the others.
        link.ToAll(Record(from, target, MessageType.OnHitParticle, 7, (first, second) => new OnHitParticleRecord
        {
            m_attacker = first, m_defender = second, m_context = hit.context, m_damageIndex = hit.damageIndex, m_fpno = hit.fpno,
        }));
        return 0;
    }

    [UnmanagedCallersOnly]
    static int Combine(int handle, OnCombiActionParam* asked)
    {
        var action = *asked;
        if (Link is not { } link || link.Mirrors[handle] is not { } caster) return 1;
        // Only the host's core starts a combination; the others get it as a record.
        if (!link.IsHost) return 0;
        link.ToOthers(Record(caster, MessageType.CombiAction, 8, number => new CombiActionRecord
        {
            m_no = number, m_type = (short)action.actionType, m_itemIndex = action.combiItem, m_attribute = action.attribute,
        }));
        return 1;
    }

    [UnmanagedCallersOnly]
    static long Act(int handle, int targetHandle, int nearHandle, int action, int detail, int reserves)
    {
        if (Link is not { } link || link.Mirrors[handle] is not { } actor) return 1;
        // Ready has no target to settle, so it goes on to the check below and returns 0.
        if (action == Ready) link.SayReady();
        // A pickup that reserves nothing needs no consent from the host.
        if (action == PickUp && reserves == 0) return 1;
        if (action is not (Carry or PickUp) || link.Mirrors[targetHandle] is not { } target) return 0;
        // Nothing is near that could be lifted, so the host is not troubled.
        if (action == Carry && detail == 0 && nearHandle == 0) return 0;
        // The answer is 0 in either case, even for the host: the act begins only when the granted
        // record arrives.
        if (link.IsHost) Grant(link, actor, target, action, detail);
        else link.ToHost(host => Grant(host, actor, target, action, detail));
        return 0;
    }

    static void Grant(RoomLink host, Mirror actor, Mirror target, int action, int detail)
    {
        // Judged by the host's own mirror, not the asker's. If two members reach for one item, the
        // first request reserves it and the second is dropped. An attached item can't be lifted
        // again, but a carry with another detail, such as one that puts it down, still passes.
        if (host.Mirrors.Find(target.Id) is not { IsReserved: false } item || action == Carry && detail == 0 && item.IsAttached) return;
        // Set before the record goes out, as the host's own Attach or Detach comes only after a
        // delay.
        item.IsReserved = true;
        host.ToAll(action == Carry
            ? Record(actor, item, MessageType.CarryAction, 1, (first, second) =>
                new CarryActionRecord { m_no = first, m_target = second, m_near = second, m_mode = (byte)detail })
            : Record(
                actor, item, MessageType.PickupAction, 1, (first, second) => new PickupActionRecord { m_no = first, m_target = second }));
    }

    [UnmanagedCallersOnly]
    static int DropItem(int handle)
    {
        const short Drops = 27;
        if (Link is not { } link) return 1;
        // The host alone lets the item fall; the others learn of it through the change of stat
        // sent below.
        if (!link.IsHost) return 0;
        link.ToOthers(
            Record(link.Mirrors[handle]!, MessageType.OnChangeStat, 1,
                number => new OnChangeStatRecord { m_objNo = number, m_stat = Drops }));
        return 1;
    }

    [UnmanagedCallersOnly]
    static long DropFromBag(int handle, int item, int offset, int unused)
    {
        // Sent by whichever client's core reports it, host or not. The item goes along, the offset
        // does not.
        Link?.ToOthers(Record(Link.Mirrors[handle]!, MessageType.OnBackpackDropItem, 1, number =>
            new OnBackpackDropRecord { m_objNo = number, m_itemId = item }));
        return 0;
    }

    [UnmanagedCallersOnly]
    static long Score(int handle, int kind, int up, int down)
    {
        if (Link is { } link && link.Mirrors[handle] == link.Mirrors.Own) link.Scored.Add(kind);
        return 0;
    }

    /// <summary>
    /// The sense is turned round: an isAlive of 0 sets IsDead. The handle plays no part.
    /// </summary>
    [UnmanagedCallersOnly]
    static void ChangeAlive(int handle, int isAlive) => Link?.Change(member => member with { IsDead = isAlive == 0 });
}

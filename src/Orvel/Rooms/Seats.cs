using Velmor.Boundary.Core;

namespace Velmor.Orvel.Rooms;

/// <summary>The other members: who is there, and what was last heard of each. It gives them their bodies in every zone.</summary>
sealed unsafe class Seats(Core core)
{
    public const int Count = 4;

    const int Beat = 30, Doubt = 3 * Beat, LongSilence = 150;

    readonly Seat[] seats = new Seat[Count];
    int frame;

    /// <summary>The line of the "finish" at which another member waits; 0 for none.</summary>
    public int Finish
    {
        get
        {
            foreach (var seat in seats)
            {
                if (seat is { IsTaken: true, Finish: > 0 }) return seat.Finish;
            }
            return 0;
        }
    }

    public bool AllHaveFinished => !Array.Exists(seats, static seat => seat is { IsTaken: true, IsInStep: true, Finish: 0 });

    public bool HasFinished(int seat) => seats[seat].Finish > 0;

    /// <summary>Nothing has come from a member for so long that his link may be dead.</summary>
    public bool IsSilent(int seat) => seats[seat].Silence > Doubt;

    /// <summary>The frames since anybody was heard, when that is so long ago that the own link may be dead; else 0.</summary>
    public int Silence
    {
        get
        {
            var least = int.MaxValue;
            foreach (var seat in seats)
            {
                if (seat.IsTaken) least = Math.Min(least, seat.Silence);
            }
            return least is > Doubt and < int.MaxValue ? least : 0;
        }
    }

    /// <summary>Somebody has left the room whose seat is not free here yet.</summary>
    public bool HasLeaver
    {
        get
        {
            var taken = 1;
            foreach (var seat in seats) taken += seat.IsTaken ? 1 : 0;
            return taken > core.Remote.MemberCount;
        }
    }

    public bool AllHaveArrived
    {
        get
        {
            foreach (var seat in seats)
            {
                if (seat is { IsTaken: true, IsInStep: true } && seat.Passage != core.Remote.Passages.Number) return false;
            }
            return true;
        }
    }

    /// <summary>A member who has yet to come to that line of the script; -1 when all have.</summary>
    public int FindMissingAt(int line) => Array.FindIndex(seats, seat => seat is { IsTaken: true, IsInStep: true } && seat.Muster != line);

    /// <summary>Another member waits at a line to which this one has not come.</summary>
    public bool IsAwaitedAfter(int line)
    {
        foreach (var seat in seats)
        {
            if (seat is { IsTaken: true, Muster: > 0 } && seat.Muster != line) return true;
        }
        return false;
    }

    public void Connect(int seat)
    {
        if (IsAnothers(seat)) seats[seat].IsTaken = true;
    }

    public void Disconnect(int seat)
    {
        if (!IsAnothers(seat)) return;
        seats[seat] = default;
        core.Remote.Offers.Forget(seat);
        core.World.Party.Dismiss(seat);
    }

    /// <summary>Takes a member's character. The client has destroyed a body that had no link to the room; it is made anew.</summary>
    public void Introduce(LoadCaravanParam* guest)
    {
        if (guest == null || guest->m_slotId >= Count) return;
        if (core.World.Party.At(guest->m_slotId) is { IsRemote: true } body)
        {
            if (core.Client.Call(FuncLOP.GetNetworkInstanceId, body.Handle, null) >= 0) return;
            core.World.Party.Dismiss(guest->m_slotId);
        }
        core.Roster.TakeGuest(guest);
    }

    public void Hear(in News news)
    {
        ref var seat = ref seats[news.Sender];
        seat.Silence = 0;
        if (news.Kind == NewsKind.AskState) seat.IsInStep = false;
        if (news.Kind != NewsKind.Here) return;
        if (!seat.IsInStep) TellAilments();
        seat.IsInStep = true;
        seat.Passage = news.Passage;
        if (news.Key > 0) seat.Finish = news.Key;
        seat.Muster = news.Value;
    }

    // Of the bodies that this core drives.
    void TellAilments()
    {
        if (core.World.Party.Own.IsPresent) core.World.Party.Own.Ailments.TellAll();
        foreach (var monster in core.World.Monsters.All)
        {
            if (core.Remote.IsHost && monster.IsAlive) monster.Ailments.TellAll();
        }
    }

    public void SayHere() => core.Remote.Wire.Tell(NewsKind.Here, core.Remote.Finale.WaitsAt, core.Remote.Muster.Line);

    public void Step()
    {
        if (!core.World.Party.Own.IsPresent) return;
        for (var seat = 0; seat < Count; seat++)
        {
            if (!seats[seat].IsTaken) continue;
            seats[seat].Silence++;
            core.World.Party.Appear(seat);
        }
        if (++frame % Beat != 0) return;
        if (core.Remote.Wire.IsListening && !core.Remote.Passages.IsLeaving) SayHere();
        if (HasLeaver) DropSilent();
    }

    /// <summary>What was heard holds for one script; who is there holds on.</summary>
    public void BeginScript()
    {
        foreach (ref var seat in seats.AsSpan()) seat = new Seat { IsTaken = seat.IsTaken };
    }

    public void Empty()
    {
        for (var seat = 0; seat < Count; seat++) Disconnect(seat);
    }

    bool IsAnothers(int seat) => (uint)seat < Count && seat != core.Remote.OwnSeat;

    // The client does not tell of somebody who leaves while he has no body here.
    void DropSilent()
    {
        for (var seat = 0; seat < Count; seat++)
        {
            if (seats[seat].Silence > LongSilence) Disconnect(seat);
        }
    }

    struct Seat
    {
        public bool IsTaken;

        /// <summary>Its core knows how things stand, and goes where the party goes.</summary>
        public bool IsInStep;
        public int Passage, Finish, Muster, Silence;
    }
}

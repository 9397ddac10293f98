using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// News between the cores. Unlike remote records, which the client drops while their object has no model, news always arrives,
/// and is read in its order. A message's type tells the kind, and in which script and passage it was sent.
/// </summary>
sealed class Wire(Core core)
{
    const int KindBits = 0x1F, PassageShift = 5, PartShift = 12;

    /// <summary>Of one member, so that whoever says too much crowds out nobody else.</summary>
    const int MostWaiting = 2048;

    readonly Queue<News> inbox = new(256);
    readonly int[] waiting = new int[Seats.Count];
    readonly NewsReader reader = new(core);

    /// <summary>A bit for each part of a dungeon in which the others have told what this core could not hear.</summary>
    int missedParts;

    /// <summary>False while a member that joins does not know how things stand: news would mean nothing to it.</summary>
    public bool IsListening { get; set; }

    public bool IsIdle => inbox.Count == 0;

    Remote Room => core.Remote;

    int Part => Itinerary.PartOf(core.Stage.Name);

    /// <summary>Tells the others, if there are any.</summary>
    public void Tell(NewsKind kind, int key = 0, int value = 0)
    {
        if (Room.IsAlone) return;
        core.Client.Call(FuncVIII.SendSyncMessage, (int)kind | Room.Passages.Number << PassageShift | Part << PartShift, key, value);
    }

    /// <summary>Asks the host, who hears its own requests in their turn among those of the others.</summary>
    public void Ask(NewsKind kind, int key, int value = 0)
    {
        if (Room.IsHost) Keep(new News(kind, key, value, Room.OwnSeat, Room.Passages.Number, WasHost: true));
        else Tell(kind, key, value);
    }

    public void Hear(int sender, int type, int key, int value)
    {
        if (Room.IsAlone || (uint)sender >= Seats.Count || sender == Room.OwnSeat) return;
        var part = type >> PartShift;
        var kind = (NewsKind)(type & KindBits);
        if ((part != Part || !IsListening) && kind != NewsKind.Here) missedParts |= 1 << part;
        if (part != Part) return;
        var news = new News(kind, key, value, sender, type >> PassageShift & Passages.NumberBits, sender == Room.HostSeat);
        Room.Seats.Hear(news);
        // A stance can't wait for its turn: the record that needs it comes right behind it.
        if (news.Kind == NewsKind.Stance) core.World.Party.At(sender)?.Carrying.HearStance(key, value);
        else if (news is { Kind: NewsKind.Welcome, WasHost: true } && key == Room.OwnSeat) Room.Arrival.Welcome(news);
        else if (news is { Kind: NewsKind.Over, WasHost: true } && key == Room.OwnSeat) Room.Arrival.TurnAway(seed: value);
        else if (news.Kind == NewsKind.AskState && Room.IsHost && Room.Finale.HasBegun) Tell(NewsKind.Over, sender, core.Dice.Seed);
        else if (IsListening && news.Kind != NewsKind.Here && waiting[sender] < MostWaiting) Keep(news);
    }

    /// <summary>Reads what has come, up to something that has to wait, that takes the party away, or that ends a report.</summary>
    public void Read()
    {
        while (inbox.TryPeek(out var news))
        {
            var isForged = reader.IsForged(news);
            if (!isForged && !reader.CanRead(news)) return;
            inbox.Dequeue();
            waiting[news.Sender]--;
            if (isForged) continue;
            reader.Read(news);
            if (Room.Passages.IsLeaving || news.Kind == NewsKind.Told) return;
        }
    }

    public void Forget()
    {
        inbox.Clear();
        Array.Clear(waiting);
        IsListening = false;
    }

    /// <summary>Whether the others have begun to play the script while this core was still on its way to it. Forgets it.</summary>
    public bool TakeMissed()
    {
        var hasMissed = (missedParts & 1 << Part) != 0;
        missedParts = 0;
        return hasMissed;
    }

    void Keep(in News news)
    {
        inbox.Enqueue(news);
        waiting[news.Sender]++;
    }
}

namespace Velmor.Orvel.Rooms;

/// <summary>
/// What guests have laid down, until the host has shown it on the ground. If he goes first, the next host lays it there; when the
/// room is over, the own things are back in the bag. So is what the host has laid down since his link died.
/// </summary>
sealed class Offers(Core core)
{
    /// <summary>A link that dies without a word is noticed after 20 seconds.</summary>
    const int Patience = 900;

    readonly List<(int Seat, int Gift, int Frame)> open = [];

    /// <param name="gift">An item, or below 0 that much money.</param>
    public void Note(int seat, int gift) => open.Add((seat, gift, core.Frame));

    public void Settle(int seat, int gift)
    {
        var index = open.FindIndex(offer => offer.Seat == seat && offer.Gift == gift);
        if (index >= 0) open.RemoveAt(index);
    }

    /// <summary>There is no place for it on the ground, and who has laid it down has it back.</summary>
    public void Return(int seat, int gift)
    {
        if (core.Remote.IsHost) core.Remote.Wire.Tell(NewsKind.Refused, seat, gift);
        if (seat == core.Remote.OwnSeat) PutBack(gift);
    }

    /// <summary>Who leaves takes his own back.</summary>
    public void Forget(int seat) => open.RemoveAll(offer => offer.Seat == seat);

    /// <summary>The host shows them, unless somebody is just leaving: he may have taken his own back.</summary>
    public void Step()
    {
        if (open.Count > 0 && !core.Remote.Seats.HasLeaver) open.RemoveAll(Show);
    }

    public void TakeBack()
    {
        foreach (var (seat, gift, _) in open)
        {
            if (seat == core.Remote.OwnSeat) PutBack(gift);
        }
        open.Clear();
        foreach (var item in core.World.Items.All)
        {
            if (!item.IsThere || item.LaidAt is not { } frame || core.Frame - frame >= core.Remote.Seats.Silence) continue;
            item.Vanish();
            PutBack(item.Money > 0 ? -item.Money : item.Item);
        }
    }

    // False while its giver has no body here.
    bool Show((int Seat, int Gift, int Frame) offer)
    {
        // A core that was loading may have missed how another's thing was shown long ago.
        if (offer.Seat != core.Remote.OwnSeat && core.Frame - offer.Frame > Patience) return true;
        if (core.World.Party.At(offer.Seat) is not { } giver) return false;
        core.World.Party.LayDown(giver, offer.Gift);
        core.Remote.Wire.Tell(NewsKind.Settled, offer.Seat, offer.Gift);
        return true;
    }

    void PutBack(int gift)
    {
        if (gift > 0) core.Roster.OwnBag.Add(gift, 1);
        else core.Roster.OwnBag.AddMoney(-gift);
    }
}

namespace Velmor.Orvel.Rooms;

/// <summary>
/// What guests have laid down, until the host has shown it on the ground. If he goes first, the next host lays it there; when the
/// room is over, the own things are back in the bag.
/// </summary>
sealed class Offers(Core core)
{
    const int Patience = 150;

    readonly List<(int Seat, int Gift, int Frame)> open = [];

    /// <param name="gift">An item, or below 0 that much money.</param>
    public void Note(int seat, int gift)
    {
        open.RemoveAll(offer => core.Frame - offer.Frame > Patience);
        open.Add((seat, gift, core.Frame));
    }

    public void Settle(int item, int money)
    {
        var gift = money > 0 ? -money : item;
        var index = open.FindIndex(offer => offer.Gift == gift);
        if (index >= 0) open.RemoveAt(index);
    }

    public void TakeOver()
    {
        foreach (var (seat, gift, frame) in open)
        {
            if (core.Frame - frame <= Patience && core.World.Party.At(seat) is { } giver) core.World.Party.LayDown(giver, gift);
        }
        open.Clear();
    }

    public void TakeBack()
    {
        foreach (var (seat, gift, frame) in open)
        {
            if (core.Frame - frame > Patience || seat != core.Remote.OwnSeat) continue;
            if (gift > 0) core.Roster.OwnBag.Add(gift, 1);
            else core.Roster.OwnBag.AddMoney(-gift);
        }
        open.Clear();
    }
}

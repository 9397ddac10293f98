namespace Velmor.Orvel.Scripts.Words;

/// <summary>Items, money and letters.</summary>
static class Owning
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // give ITEM [COUNT]
        ["give"] = (line, _) =>
        {
            int item = line.Number("an item", 1, 999), count = line.AtEnd ? 1 : line.Number("a number", 1, 99);
            return new Deed(routine =>
            {
                routine.Core.Roster.BagOf(routine.Core.Remote.OwnSeat).Add(item, count);
                routine.Core.Client.Call(Boundary.Core.FuncV.AddItemNotic);
            });
        },

        ["take"] = (line, _) =>
        {
            int item = line.Number("an item", 1, 999), count = line.AtEnd ? 1 : line.Number("a number", 1, 99);
            return new Deed(routine => routine.Core.Roster.BagOf(routine.Core.Remote.OwnSeat).Remove(item, count));
        },

        // money NUMBER, below 0 to take it away
        ["money"] = (line, _) =>
        {
            var money = line.Number("money", -Caravan.Bag.MostMoney, Caravan.Bag.MostMoney);
            return new Deed(routine => routine.Core.Roster.BagOf(routine.Core.Remote.OwnSeat).AddMoney(money));
        },

        // letter NUMBER from PERSON [with ITEM | money HUNDREDS]
        ["letter"] = (line, _) =>
        {
            var letter = line.Number("a letter", 0, 511);
            var sender = line.Has("from") ? line.Number("a person", 0, 511) : 0;
            var item = line.Has("with") ? line.Number("an item", 1, 999) : 0;
            var money = line.Has("money") ? line.Number("money", 100, 51100) : 0;
            return new Deed(routine => routine.Core.Mailbox.Send(routine.Core.Remote.OwnSeat, letter, sender, item, money));
        },
    };
}

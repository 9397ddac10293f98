using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Items, money and letters.</summary>
static class Owning
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // give ITEM [COUNT]
        ["give"] = (line, reader) => Deed.With((Item: reader.Item(line), Count: Count(line)), (core, a) =>
        {
            core.Roster.OwnBag.Add(a.Item, a.Count);
            core.Client.Call(FuncV.AddItemNotic);
        }),
        ["take"] = (line, reader) =>
            Deed.With((Item: reader.Item(line), Count: Count(line)), (core, a) => core.Roster.OwnBag.Remove(a.Item, a.Count)),

        // money NUMBER, below 0 to take it away
        ["money"] = (line, _) =>
            Deed.With(line.Number("money", -Bag.MostMoney, Bag.MostMoney), (core, money) =>
            {
                core.Roster.OwnBag.AddMoney(money);
                if (money > 0) core.Client.Call(FuncV.AddItemNotic);
            }),

        // extras MESSAGE: hands over the items of the client's content packages, and names each as value 0
        ["extras"] = (line, reader) => new Extras(reader.Message(line)),

        // spoils MESSAGE: names, as value 0, the treasure of a stage whose result the member has missed
        ["spoils"] = (line, reader) =>
        {
            var message = reader.Message(line);
            return new Deed(
                routine => Tell(routine.Core, message), core => !core.Talk.IsOpen(Talk.Speech));
        },

        // heard DUNGEON, behind the words of its splinter
        ["heard"] = (line, _) => new Heard(line.Number("a dungeon", 0, Land.Dungeons - 1)),

        // letter NUMBER; who sends it and what lies in it stands in the table of the post
        ["letter"] = (line, _) =>
            Deed.With(line.Number("a letter", 0, 511), (core, letter) => core.Mailbox.Send(core.Remote.OwnSeat, letter)),

        // post MESSAGE: the mascot says it and brings the next letter, if there is one
        ["post"] = (line, reader) => new Post(reader.Message(line)),
    };

    static void Tell(Core core, int message)
    {
        if (core.Remote.Spoils.News is not (> 0 and var treasure)) return;
        core.Remote.Spoils.Tell();
        core.Talk.SetValue(Talk.Speech, 0, treasure);
        core.Talk.Say(message, 0);
    }

    static int Count(Line line) => line.AtEnd ? 1 : line.Number("a number", 1, Bag.MostOfAKind);
}

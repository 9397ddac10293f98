namespace Velmor.Orvel.Scripts.Words;

/// <summary>Waiting, conditions, and what the game remembers.</summary>
static class Choosing
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        ["wait"] = (line, _) => new Wait(line.Number("frames", 0, 36000)),

        // if [no] flag N | item N | money N | word INDEX NUMBER
        ["if"] = (line, reader) =>
        {
            var wanted = !line.Has("no");
            var condition = Condition(line);
            return new If(core => condition(core) == wanted, reader.Statements(line));
        },

        ["set"] = (line, _) =>
        {
            var flag = line.Number("a flag", 0, 2047);
            return new Deed(routine => routine.Core.Progress[flag] = true);
        },

        ["unset"] = (line, _) =>
        {
            var flag = line.Number("a flag", 0, 2047);
            return new Deed(routine => routine.Core.Progress[flag] = false);
        },

        // year, when another one begins
        ["year"] = (_, _) => new Deed(routine => routine.Core.Progress.BeginYear()),

        // complete, when the journey has come to its end
        ["complete"] = (_, _) => new Deed(routine => routine.Core.Progress.Complete()),

        ["word"] = (line, _) =>
        {
            int index = line.Number("an index", 0, 255), value = line.Number("a value", short.MinValue, short.MaxValue);
            return new Deed(routine => routine.Core.Progress.SetWord(index, value));
        },
    };

    static Func<Core, bool> Condition(Line line)
    {
        switch (line.OneOf("a condition", "flag", "item", "money", "word"))
        {
            case 0:
                var flag = line.Number("a flag", 0, 2047);
                return core => core.Progress[flag];
            case 1:
                var item = line.Number("an item", 1, 999);
                return core => core.Roster.BagOf(core.Remote.OwnSeat).Count(item) > 0;
            case 2:
                var money = line.Number("money", 1, Caravan.Bag.MostMoney);
                return core => core.Roster.BagOf(core.Remote.OwnSeat).Money >= money;
            default:
                int index = line.Number("an index", 0, 255), value = line.Number("a value");
                return core => core.Progress.Word(index) == value;
        }
    }
}

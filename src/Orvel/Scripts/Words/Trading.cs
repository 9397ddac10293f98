using Velmor.Boundary.Core;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Counters and boxes.</summary>
static class Trading
{
    const int Paying = 0, Taking = 1;

    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // shop NUMBER sells|buys|forges [at PERCENT]
        ["shop"] = (line, _) =>
        {
            int shop = line.Number("a shop", 0, 99), mode = line.OneOf("what it does", "sells", "buys", "forges");
            var ratio = line.Has("at") ? line.Number("a price in percent", 1, 1000) : 100;
            return new Deed(routine => routine.Core.Counter.Open(shop, mode, ratio), core => !core.Counter.IsOpen);
        },

        ["storage"] = (_, _) => new Deed(
            routine => routine.Core.Client.Call(FuncV.OpenStorage),
            core => core.Client.Call(FuncIV.IsStorageOpen) == 0),

        // purse MODE LEVEL, with answers below: 0 for nothing, other for an amount. The member pays it (mode 0), takes it (1) or
        // only names it (2)
        ["purse"] = (line, reader) =>
        {
            int mode = line.Number("a mode", 0, 2), level = line.Number("a level", 1, 1000000);
            return new Question(line, reader,
                routine => routine.Core.Client.Call(FuncVII.OpenWuzSelectionDialog, mode, level),
                core => core.Client.Call(FuncIV.IsWuzSelectorInUse) != 0,
                core => Settle(core, mode)).ReadAnswers();
        },
    };

    static int Settle(Core core, int mode)
    {
        var amount = core.Client.Call(FuncIV.GetWuzSelectionAmount);
        if (mode == Paying) core.Roster.OwnBag.AddMoney(-amount);
        else if (mode == Taking) core.Roster.OwnBag.AddMoney(amount);
        return amount;
    }
}

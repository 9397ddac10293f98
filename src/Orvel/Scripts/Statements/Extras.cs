using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>Hands over, one after the other, the items of the client's content packages that the member lacks.</summary>
sealed class Extras(int message) : Statement
{
    const int HowMany = 0, Next = 1;

    public override bool Run(Routine routine)
    {
        var core = routine.Core;
        if (routine.Frame == 0) routine.Task = core.Client.Call(FuncII.GetDLC_Item, HowMany);
        if (core.Talk.IsOpen(Talk.Speech)) return false;
        var item = routine.Task-- > 0 ? core.Client.Call(FuncII.GetDLC_Item, Next) : 0;
        if (item <= 0) return true;
        core.Roster.OwnBag.Add(item, 1);
        core.Talk.SetValue(Talk.Speech, 0, item);
        core.Talk.Say(message, 0);
        return false;
    }
}

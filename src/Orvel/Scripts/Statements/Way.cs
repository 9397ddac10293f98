using Velmor.Orvel.Rooms;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>
/// The way to another zone or script. In a room it takes all members along as long as it stays within the stage; one that leads
/// out of the stage takes only this member, and out of the room.
/// </summary>
sealed class Way(string name, bool isScript, bool newGame = false) : Statement
{
    const int AskBeat = 30;

    public string Name => name;

    /// <summary>The index of the zone; -1 for a way to a script.</summary>
    public int ZoneIn(Script script)
    {
        for (var zone = 0; zone < script.Zones.Count && !isScript; zone++)
        {
            if (script.Zones[zone].Name == name) return zone;
        }
        return -1;
    }

    public bool IsForAll(Core core) => !isScript || !Itinerary.AreApart(core.Stage.Name, name);

    public override bool Run(Routine routine)
    {
        var core = routine.Core;
        var room = core.Remote;
        if (room.IsLost) return false;
        if (room.IsAlone) return GoAlone(routine);
        if (!IsForAll(core))
        {
            core.Stage.WalkOut(name);
            return false;
        }

        // The task is the passage from which it leads away. A request may be lost with its host.
        if (routine.Frame == 0) routine.Task = room.Passages.Number;
        if (routine.Task != room.Passages.Number) return true;
        if (routine.Frame % AskBeat == 0) room.Wire.Ask(NewsKind.AskWay, Line, core.Screen.IsDark ? 1 : 0);
        return false;
    }

    // The rest of a routine is dropped when the change of script comes.
    bool GoAlone(Routine routine)
    {
        var core = routine.Core;
        if (!isScript) core.Stage.Enter(ZoneIn(core.Stage.Script!));
        else if (routine.Frame == 0) core.Itinerary.Ask(name, newGame);
        return !isScript;
    }
}

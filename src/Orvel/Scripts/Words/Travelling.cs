using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using static Velmor.Boundary.Core.OrvelFunctionCode;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>The world map.</summary>
static class Travelling
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // level LOCATION SCRIPT; below a place of the world map its elements are offered too
        ["level"] = (line, _) => new LevelGate(line.Number("a location", 0, 999), line.Word("a script")),

        // name player|village
        ["name"] = (line, _) =>
        {
            var village = line.OneOf("who", "player", "village") == 1;
            var end = village ? OnWorldParam.ON_WMFUNC_VILLGE_NAME_END : OnWorldParam.ON_WMFUNC_USER_NAME_END;
            return new Deed(
                routine =>
                {
                    routine.Core.Travel.Told = null;
                    routine.Core.Client.Call(village ? FuncV.OpenInputVillageName : FuncV.OpenInputUserName);
                },
                core => core.Travel.Told == end);
        },

        // menu, as if the player had opened it
        ["menu"] = (_, _) => new Deed(routine => routine.Core.Travel.Menu.Open()),

        // chart [faded]: the drawn map, until the player closes it
        ["chart"] = (line, _) =>
        {
            var faded = line.Has("faded");
            return new Labour(routine =>
            {
                var chart = new OpenWorldMap2DParam { show = routine.Frame == 0 ? 1 : 0, mayor = faded ? 1 : 0 };
                return routine.Core.Client.Call(FuncIP.OpenWorldMap2D, ref chart) == 0;
            });
        },

        // element 1|2|4|8|16, for the crystal
        ["element"] = (line, _) => Deed.With(line.Number("an element", 1, 16), (core, element) => core.Land.Element = element),

        // area NUMBER, which opens on the drawn map
        ["area"] = (line, _) => Deed.With(line.Number("an area", 0, 8), (core, area) => core.Land.Open(area)),

        // location NUMBER, where the caravan will stand on the world map
        ["location"] = (line, _) => Deed.With(line.Number("a location", 1, 999), (core, location) => core.Land.Location = location),
    };
}

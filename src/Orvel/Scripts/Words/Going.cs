using Velmor.Boundary.Core;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Ways to other places, zones and scripts.</summary>
static class Going
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        ["go"] = (line, reader) => new Way(reader.ZoneName(line), isScript: false),

        // teleport NAME, to something in the same zone
        ["teleport"] = (line, reader) => Deed.With(reader.Named(line), (core, goal) =>
        {
            if (core.World.Find(goal.Placement) is { } body)
                core.World.Referee.Request(new Act(ActKind.Warp, core.World.Party.Own, body, goal.Placement.Index));
        }),

        // script NAME [new]; the rest of the routine is dropped when the change comes
        ["script"] = (line, _) => new Way(line.Word("a script"), isScript: true, line.Has("new")),
        ["titlescene"] = (_, _) => new Deed(routine => routine.Core.Screen.OpenTitle(), _ => false),

        // finish DUNGEON then SCRIPT; the result is shown first
        ["finish"] = (line, _) =>
        {
            var dungeon = line.Number("a dungeon", 0, Caravan.Land.Dungeons - 1);
            if (!line.Has("then")) throw line.Error("after the end comes \"then\" and a script");
            return new Finish(dungeon, line.Word("a script"));
        },

        // recalled, at the end of a scene that the diary can play again
        ["recalled"] = (_, _) => new Deed(routine =>
        {
            routine.Core.Client.Call(FuncVI.SetRecallDiary, 0);
            routine.Core.Travel.ComeBack();
        }),
    };
}

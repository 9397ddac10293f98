using Velmor.Boundary.Core;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Ways to other places, zones and scripts.</summary>
static class Going
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        ["go"] = (line, reader) => Deed.With(reader.ZoneName(line), (core, zone) => core.Stage.Go(zone)),

        // teleport NAME, to something in the same zone
        ["teleport"] = (line, reader) => Deed.With(reader.Named(line), (core, goal) =>
        {
            var own = core.World.Party.Own;
            if (core.World.Find(goal.Placement) is not { } body || !core.World.Referee.Request(new Act(ActKind.Warp, own, body))) return;
            core.Effects.Start(CoreEffect.Warp, own.Position);
            core.Sound.Play(CoreSound.Warp);
        }),

        // script NAME [new]; the rest of the routine is dropped when the change comes
        ["script"] = (line, _) =>
        {
            var name = line.Word("a script");
            var anew = line.Has("new");
            return new Deed(routine => routine.Core.Itinerary.Ask(name, anew), _ => false);
        },
        ["titlescene"] = (_, _) => new Deed(routine => routine.Core.Screen.OpenTitle(), _ => false),

        // finish DUNGEON then SCRIPT; the result is shown first
        ["finish"] = (line, _) =>
        {
            var dungeon = line.Number("a dungeon", 0, Caravan.Land.Dungeons - 1);
            if (!line.Has("then")) throw line.Error("after the end comes \"then\" and a script");
            return Deed.With(line.Word("a script"), (core, next) => core.Stage.Finish(dungeon, next));
        },

        // recalled, at the end of a scene that the diary can play again
        ["recalled"] = (_, _) => new Deed(routine => routine.Core.Client.Call(FuncVI.SetRecallDiary, 0)),
    };
}

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Ways to other zones and scripts.</summary>
static class Going
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        ["go"] = (line, reader) =>
        {
            var zone = reader.ZoneName(line);
            return new Deed(routine => routine.Core.Stage.Go(zone));
        },

        // script NAME [new]; the rest of the routine is dropped when the change comes
        ["script"] = (line, _) =>
        {
            var name = line.Word("a script");
            var anew = line.Has("new");
            return new Deed(routine => routine.Core.ChangeScript(name, anew, 0), _ => false);
        },

        ["titlescene"] = (_, _) => new Deed(routine => routine.Core.Screen.OpenTitle(), _ => false),

        // finish DUNGEON then SCRIPT; the result is shown first
        ["finish"] = (line, _) =>
        {
            var dungeon = line.Number("a dungeon", 0, 15);
            if (!line.Has("then")) throw line.Error("after the end comes \"then\" and a script");
            var next = line.Word("a script");
            return new Deed(routine => routine.Core.Stage.Finish(dungeon, next));
        },
    };
}

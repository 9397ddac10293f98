using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Waiting, conditions, routines, and what the game remembers.</summary>
static class Choosing
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        ["wait"] = (line, _) => new Wait(line.Number("frames", 0, 36000)),
        ["if"] = (line, reader) => new If(Conditions.Read(line, reader), reader.Statements(line)),

        // until CONDITION
        ["until"] = (line, reader) =>
        {
            var condition = Conditions.Read(line, reader);
            return new Labour(routine => condition(routine.Core));
        },

        // beside: what stands below runs by itself while the player plays, until the zone is left
        ["beside"] = (line, reader) =>
            new Block(reader.Statements(line), (routine, below) => routine.Core.Stage.PlayBeside(below, routine)),

        // scene: the player waits for what stands below, also in a routine that runs beside play
        ["scene"] = (line, reader) => new Block(reader.Statements(line), (routine, below) => routine.Enter(below, holds: true)),
        ["repeat"] = (line, reader) => new Block(reader.Statements(line), (routine, below) => routine.Enter(below, repeats: true)),

        ["set"] = (line, _) => Deed.With(Conditions.Flag(line), (core, flag) => core.Progress[flag] = true),
        ["unset"] = (line, _) => Deed.With(Conditions.Flag(line), (core, flag) => core.Progress[flag] = false),
        ["word"] = (line, _) => Deed.With(
            (Index: Conditions.Word(line), Value: line.Number("a value", short.MinValue, short.MaxValue)),
            (core, a) => core.Progress.SetWord(a.Index, a.Value)),

        // gimmick NUMBER on|off [for player], a flag that lasts as long as the stage. A room shares them by 32, so one that a
        // player has for himself is numbered from 32 on
        ["gimmick"] = (line, _) =>
        {
            var (number, on, isOwn) = (Conditions.Gimmick(line), line.IsOn(), line.Has("for"));
            if (isOwn) line.Expect(Placement.Player.Name);
            return new Deed(routine => routine.Core.Progress.Switch(number, on, isOwn));
        },

        // year, when another one begins
        ["year"] = (_, _) => new Deed(routine => routine.Core.Land.BeginYear()),
        ["drought"] = (line, _) => Deed.With(line.IsOn(), (core, on) => core.Land.IsDry = on),

        // comet, when the way to the last dungeon opens
        ["comet"] = (_, _) => new Deed(routine => routine.Core.Land.IsCometOpen = true),

        // complete, when the journey has come to its end
        ["complete"] = (_, _) => new Deed(routine => routine.Core.Land.IsComplete = true),

        // diary PAGE [once]; without "once" it is written again in another year
        ["diary"] = (line, _) => Deed.With((Page: line.Number("a page", 0, Diary.LastPage), Once: line.Has("once")), (core, a) =>
        {
            if (!a.Once || !core.Diary.Has(a.Page)) core.Diary.Write(a.Page);
        }),
    };
}

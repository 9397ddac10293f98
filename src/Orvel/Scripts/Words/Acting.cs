using System.Text;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>What people and things of a zone do.</summary>
static class Acting
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        ["show"] = (line, reader) =>
        {
            var who = reader.Named(line);
            return new Deed(routine => routine.Core.World.Show(who.Placement), core => core.World.IsComplete);
        },

        ["hide"] = (line, reader) =>
        {
            var who = reader.Named(line);
            return new Deed(routine => routine.Core.World.Hide(who.Placement));
        },

        // walk NAME to X Y Z
        ["walk"] = (line, reader) =>
        {
            var who = reader.Named(line);
            if (!line.Has("to")) throw line.Error("somebody walks \"to\" a place");
            return new Walk(who, ScriptReader.Point(line));
        },

        // motion NAME SLOT
        ["motion"] = (line, reader) =>
        {
            var who = reader.Named(line);
            var motion = (Motion)line.Number("a motion", 0, 63);
            return new Deed(routine => routine.Core.World.Find(who.Placement)?.Play(motion, loop: false));
        },

        // expression NAME e0|e1
        ["expression"] = (line, reader) =>
        {
            var who = reader.Named(line);
            var face = Encoding.ASCII.GetBytes(line.Word("an expression") + "\0");
            return new Deed(routine => routine.Core.World.Express(who.Placement, face));
        },

        // portrait NAME FRAMES
        ["portrait"] = (line, reader) =>
        {
            var who = reader.Named(line);
            return new Portrait(who, line.Number("frames", 1, 3600));
        },

        // boss NAME [changed]; the banner comes, and the fight begins
        ["boss"] = (line, reader) =>
        {
            var who = reader.Named(line);
            var changed = line.Has("changed");
            return new Deed(routine => routine.Core.World.Monsters.Challenge(who.Placement, changed));
        },

        ["heal"] = (_, _) => new Deed(routine => routine.Core.World.Party.HealAll()),
    };
}

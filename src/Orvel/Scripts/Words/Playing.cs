using Velmor.Boundary.Core;
using Velmor.Orvel.Pastimes;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Games and the mascot's nest. Below a game stand its answers: 1 won, 0 lost, -1 not played, -2 too dear.</summary>
static class Playing
{
    const int Kinds = 8;

    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // race STAKE LENGTH, then the names of eight runners, who run the way they face
        ["race"] = (line, reader) =>
        {
            var stake = line.Number("a stake", 1, 10000);
            var length = line.Real("a length");
            Reference[] runners = [.. Enumerable.Range(0, Race.Runners).Select(_ => reader.Named(line))];
            return Game(line, reader, core => new Race(core, runners).Run(stake, length));
        },

        // catch BALL, which is thrown at the player from where it stands
        ["catch"] = (line, reader) =>
        {
            var ball = reader.Named(line);
            return Game(line, reader, core => new Catch(core, ball.Placement).Run());
        },

        // prize FIRST LAST: gives the first item of these numbers that is still lacking, if any
        ["prize"] = (line, reader) =>
            Deed.With((First: reader.Item(line), Last: reader.Item(line)), (core, items) => Award(core, items.First, items.Last)),

        // likeness, then eight items: gives the one for the player's member, a man's and a woman's for each tribe in turn
        ["likeness"] = (line, reader) => Deed.With(Enumerable.Range(0, Kinds).Select(_ => reader.Item(line)).ToArray(), GiveLikeness),

        // paint MASCOT; 1 when the painting was kept
        ["paint"] = (line, reader) =>
        {
            var mascot = reader.Named(line);
            return Game(line, reader, core => new Painting(core, mascot.Placement).Run());
        },

        // imitate, to choose another's look; the client loads the nest anew if one was chosen
        ["imitate"] = (_, _) => new Labour(routine => routine.Core.Client.Call(FuncII.OpenMonomane, routine.Frame == 0 ? 1 : 0) == 0),

        // unmask, to look like oneself again
        ["unmask"] = (_, _) => new Deed(routine => routine.Core.Client.Call(FuncV.MonomaneCancellation)),
    };

    // Nobody can take the look of another tribe or sex.
    static unsafe void GiveLikeness(Core core, int[] items)
    {
        var member = core.Roster.AtSeat(core.Remote.OwnSeat);
        if (member == null) return;
        var item = items[(member->m_family * 2 + member->m_sex) % Kinds];
        Award(core, item, item);
    }

    static void Award(Core core, int first, int last)
    {
        var item = first;
        while (item <= last && core.Roster.Has(item)) item++;
        if (item > last) return;
        core.Roster.OwnBag.Add(item, 1);
        core.Client.Call(FuncV.AddItemNotic);
    }

    static Question Game(Line line, ScriptReader reader, Func<Core, IEnumerable<bool>> game) => new Question(
        line, reader, routine => routine.Core.Games.Begin(game(routine.Core)),
        core => core.Games.Step(), core => core.Games.Outcome).ReadAnswers();
}

using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Stages;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>What "if", "until" and "when" can ask. Numbers of things and times are met by that many or more.</summary>
static class Conditions
{
    const float HuntingDistance = 60;

    static readonly Dictionary<string, Func<Line, ScriptReader, Func<Core, bool>>> Words = new()
    {
        ["flag"] = (line, _) => With(Flag(line), (core, flag) => core.Progress[flag]),
        ["word"] = (line, _) =>
            With((Index: Word(line), Value: line.Number("a value")), (core, a) => core.Progress.Word(a.Index) == a.Value),
        ["item"] = (line, reader) => With(reader.Item(line), (core, item) => core.Roster.Has(item)),

        // room ITEM: the bag takes one more of it
        ["room"] = (line, reader) => With(reader.Item(line), (core, item) => core.Roster.OwnBag.HasRoomFor(item)),
        ["money"] = (line, _) => With(line.Number("money", 1, Bag.MostMoney), (core, money) => core.Roster.OwnBag.Money >= money),
        ["year"] = (line, _) => With(line.Number("a year"), (core, year) => core.Land.Year >= year),

        // clears DUNGEON TIMES
        ["clears"] = (line, _) => With(
            (Dungeon: line.Number("a dungeon", 0, Land.Dungeons - 1), Times: line.Number("times")),
            (core, a) => core.Land.Clears(a.Dungeon) >= a.Times),

        // won DUNGEON: on the player's own journey, whosever world he is in
        ["won"] = (line, _) => With(line.Number("a dungeon", 0, Land.Dungeons - 1), (core, dungeon) => core.Remote.Home.HasWon(dungeon)),

        // unheard DUNGEON: it was won for the first time, and "heard" has yet to follow
        ["unheard"] = (line, _) =>
            With(line.Number("a dungeon", 0, Land.Dungeons - 1), (core, dungeon) => core.Remote.Spoils.IsUnheard(dungeon)),

        // full DUNGEON: it holds a splinter for that journey
        ["full"] = (line, _) =>
            With(line.Number("a dungeon", 0, Land.Dungeons - 1), (core, dungeon) => core.Remote.Home.HoldsSplinter(dungeon)),

        // splinters NUMBER, gathered in this year
        ["splinters"] = (line, _) => With(line.Number("a number"), (core, count) => core.Land.Splinters >= count),

        // element 1|2|4|8|16, or element of stream NUMBER: what the crystal holds
        ["element"] = (line, _) => line.Has("of") && line.Has("stream")
            ? With(line.Number("a stream", 0, Land.Streams - 1), (core, stream) => core.Land.Element == core.Land.StreamElement(stream))
            : With(line.Number("an element", 1, 16), (core, element) => core.Land.Element == element),

        // location NUMBER, where the caravan stands on the world map
        ["location"] = (line, _) => With(line.Number("a location"), (core, location) => core.Land.Location == location),
        ["drought"] = (_, _) => core => core.Land.IsDry,
        ["comet"] = (_, _) => core => core.Land.IsCometOpen,
        ["complete"] = (_, _) => core => core.Land.IsComplete,

        // from SCRIPT, the one that ran before
        ["from"] = (line, _) => With(line.Word("a script"), (core, script) => core.Itinerary.Former == script),
        ["resumed"] = (_, _) => core => core.Itinerary.IsResumed,

        // replay: the player watches the scene again from the diary
        ["replay"] = (_, _) => core => core.Client.Call(FuncIV.IsRecallDiary) != 0 || core.Client.Call(FuncIV.CheckReplayingEvent) != 0,

        // recalls kind NUMBER, exactly that monster, or recalls order NUMBER: of the page that is played again
        ["recalls"] = (line, _) => line.OneOf("kind or order", "kind", "order") == 0
            ? With(line.Number("a kind"), (core, kind) => core.Client.Call(FuncIV.GetdiarySelectMonsterIndex) == kind)
            : With(line.Number("a number"), (core, order) => core.Client.Call(FuncIV.GetdiarySelectOrderIndex) >= order),

        // lesson NUMBER, one of the client's that the player has seen
        ["lesson"] = (line, _) => With(line.Number("a lesson", 0, 15), (core, lesson) => (core.Progress.Lessons >> lesson & 1) != 0),
        ["gimmick"] = (line, _) => With(Gimmick(line), (core, gimmick) => core.Progress.IsSwitched(gimmick)),

        // barrier GROUP, while that collision group of the map is shut
        ["barrier"] = (line, _) => With(line.Number("a group", 0, 255), (core, group) => core.Scenery.IsShut(group)),

        // gone NAME: fallen, opened or hidden
        ["gone"] = (line, reader) => With(reader.Named(line), (core, who) => core.Spawns.IsGone(who.Placement)),

        // wounded NAME: a monster that has lost half of its health, and still stands
        ["wounded"] = (line, reader) =>
            With(reader.Named(line), (core, who) => core.World.Find(who.Placement) is Monster { IsAlive: true, IsFresh: false }),

        // near NAME OTHER: within the radius of the other; in a room "player" is any member
        ["near"] = (line, reader) =>
            With((Who: reader.Named(line), Other: reader.Named(line)), (core, a) => IsNear(core, a.Who.Placement, a.Other.Placement)),

        // hunted: a monster is so near that the player has other things to do than to answer
        ["hunted"] = (_, _) => core => core.World.Monsters.Nearest(core.World.Party.Own.Position, HuntingDistance) != null,

        // company: another player's member is there
        ["company"] = (_, _) => core => core.World.Party.HasCompany,

        // loot: an artifact lies about, and no mere seal
        ["loot"] = (_, _) => core => core.World.Items.HasLoot,

        // speech: somebody speaks, or a hint is shown, or the name of the place, which stands where hints do
        ["speech"] = (_, _) => core => core.Talk.IsOpen(Talk.Speech) || core.Talk.IsOpen(Talk.PlaceName),

        // clearing: the picture is still behind a fade or a cross-fade
        ["clearing"] = (_, _) => core => core.Screen.IsClearing,

        // looks: the player has found somebody to imitate
        ["looks"] = (_, _) => core =>
        {
            core.Client.Call(FuncV.MonomaneUpdate);
            return core.Client.Call(FuncIV.IsMonomanePossible) != 0;
        },
        ["imitating"] = (_, _) => core => core.World.Party.Own.Imitates,
    };

    /// <summary>[no] CONDITION</summary>
    public static Func<Core, bool> Read(Line line, ScriptReader reader)
    {
        var wanted = !line.Has("no");
        var word = line.Word("a condition");
        if (!Words.TryGetValue(word, out var read)) throw line.Unknown("a condition", word, [.. Words.Keys]);
        var condition = read(line, reader);
        return core => condition(core) == wanted;
    }

    public static int Flag(Line line)
    {
        var flag = line.Number("a flag", 0, Progress.Flags - 1);
        return Progress.IsClientsFlag(flag) ? throw line.Error($"the client keeps flag {flag} for itself") : flag;
    }

    public static int Word(Line line)
    {
        var word = line.Number("an index", 0, Progress.Words - 1);
        return Progress.IsClientsWord(word) ? throw line.Error($"the client keeps word {word} for itself") : word;
    }

    public static int Gimmick(Line line) => line.Number("a gimmick", 0, Progress.Gimmicks - 1);

    static bool IsNear(Core core, Placement who, Placement other)
    {
        var centre = core.World.PositionOf(other);
        return Flat.Distance(core.World.PositionOf(who), centre) <= other.Radius
            || who == Placement.Player && core.World.Party.Nearest(centre, other.Radius) != null;
    }

    static Func<Core, bool> With<T>(T read, Func<Core, T, bool> holds) => core => holds(core, read);
}

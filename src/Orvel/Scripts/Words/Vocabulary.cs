namespace Velmor.Orvel.Scripts.Words;

/// <summary>Reads the rest of a statement once its first word is known.</summary>
delegate Statement StatementReader(Line line, ScriptReader reader);

/// <summary>All words of the script language.</summary>
static class Vocabulary
{
    public static readonly Dictionary<string, StatementReader> Statements = new[]
    {
        Talking.Words, Choosing.Words, Showing.Words, Sounding.Words, Setting.Words, Acting.Words, Going.Words, Owning.Words,
        Trading.Words, Travelling.Words, Playing.Words, Dressing.Words,
    }.SelectMany(words => words).ToDictionary();

    /// <summary>The statements that change the world for all members of a room; true for those that outlast their zone.</summary>
    public static readonly Dictionary<string, bool> Shared = new()
    {
        ["set"] = true, ["unset"] = true, ["word"] = true, ["gimmick"] = true, ["element"] = true,
        ["show"] = false, ["hide"] = false, ["boss"] = false, ["heal"] = false, ["music"] = false,
        ["scenery"] = false, ["ripples"] = false, ["barrier"] = false, ["beam"] = false,
        ["part"] = false, ["parts"] = false, ["turn"] = false, ["texture"] = false,
    };

    public static readonly Dictionary<string, PlacementSort> Placements = new()
    {
        ["person"] = PlacementSort.Person,
        ["monster"] = PlacementSort.Monster,
        ["thing"] = PlacementSort.Thing,
        ["chest"] = PlacementSort.Chest,
        ["item"] = PlacementSort.Item,
        ["spot"] = PlacementSort.Spot,
    };

    /// <summary>What happens with something that stands in a zone.</summary>
    public static readonly Dictionary<string, Event> Events = new()
    {
        ["talk"] = Event.Talk,
        ["read"] = Event.Read,
        ["examine"] = Event.Examine,
        ["open"] = Event.Open,
        ["warp"] = Event.Warp,
        ["enter"] = Event.Enter,
        ["leave"] = Event.Leave,
        ["die"] = Event.Die,
        ["carry"] = Event.Carry,
    };
}

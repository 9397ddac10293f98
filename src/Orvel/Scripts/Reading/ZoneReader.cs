/*
 * Builds a Zone from its line and the lines below. Read tries each word as a placement, then as
 * surroundings, then as a statement about the zone, where an unknown word throws. Placements are
 * read by PlacementReader and pass through Add, which keeps to the room a zone has for their sort;
 * the blocks of "enter" and "clear" come from ScriptReader.
 */
using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts.Words;
using Velmor.Orvel.Tables;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts;

/// <summary>Reads one zone of a script.</summary>
sealed class ZoneReader(ScriptReader reader, GameTables tables)
{
    readonly PlacementReader placements = new(reader, tables);

    public Zone Read(Line line, bool hasParty)
    {
        var zone = new Zone(line.Word("the zone's name"));
        foreach (var below in line.Below)
        {
            var word = below.Word("a statement");
            // ReadMap may replace the zone's Surroundings, so a map further down could throw away
            // a sky or fog read before it.
            if (word == "map" && below != line.Below[0])
                throw below.Error("a zone begins with its map, which brings light and air");
            if (Vocabulary.Placements.TryGetValue(word, out var sort)) Add(zone, placements.Read(below, sort), below);
            else if (!ReadSurroundings(below, word, zone.Surroundings)) ReadStatement(below, word, zone);
            below.End();
        }
        if (hasParty) PlacementReader.CheckPlace(line, "the party", zone.Start.Position);
        return zone;
    }

    static void Add(Zone zone, Placement placement, Line line)
    {
        var most = WorldObjects.MostOf(placement.Sort);
        // Checked before adding: with room for 3, the third finds 2 and goes in, the fourth finds
        // 3 and throws. Other sorts do not count.
        if (zone.Placements.Count(other => other.Sort == placement.Sort) == most)
            throw line.Error($"a zone has room for {most} of these");
        zone.Placements.Add(placement);
    }

    void ReadStatement(Line line, string word, Zone zone)
    {
        switch (word)
        {
            case "map": ReadMap(line, zone); break;
            case "start":
                var start = new Entrance(ScriptReader.Point(line), line.Has("facing") ? ScriptReader.Angle(line) : 0);
                // "from" is looked for after the point and the facing. With it the entrance is
                // kept under the name that follows; without it, it becomes the zone's Start.
                if (line.Has("from")) zone.Entrances[line.Word("a zone or a script")] = start;
                else zone.Start = start;
                break;
            case "view": zone.View = ScriptReader.Angle(line); break;
            case "music": zone.Music = line.Name<CoreMusic>("a piece of music"); break;
            case "loop": zone.Loops.Add(Loop.Read(line)); break;
            case "bad-air": (zone.HasBadAir, zone.IsBadAirThin) = (true, line.Has("thin")); break;
            case "no-mascot": zone.HasMascot = false; break;
            case "enter": zone.OnEnter = reader.Statements(line); break;
            case "clear": zone.OnClear = reader.Statements(line); break;
            default: throw line.Error($"\"{word}\" says nothing about a zone");
        }
    }

    void ReadMap(Line line, Zone zone)
    {
        zone.MapStage = line.Number("a stage", 0, 999);
        zone.MapZone = line.Number("a zone", 0, 999);
        zone.Ahead = line.Has("ahead");
        // A map without a row in Airs leaves the Surroundings as they were.
        if (tables.Airs.TryGetValue((zone.MapStage, zone.MapZone), out var air))
            zone.Surroundings = new Surroundings(air);
    }

    static bool ReadSurroundings(Line line, string word, Surroundings surroundings)
    {
        switch (word)
        {
            case "sky": surroundings.Sky = Colour.Read(line); break;
            case "ambient": surroundings.Ambient = Colour.Read(line); break;
            case "sun": surroundings.Sun = Colour.Read(line); break;
            case "fog":
                surroundings.FogNear = line.Real("near");
                surroundings.FogFar = line.Real("far");
                break;
            case "wind": surroundings.Wind = ScriptReader.Point(line); break;
            case "ground":
                var group = line.Number("a group", 0, 255);
                if (!line.Has("is")) throw line.Error("a group of ground \"is\" of a kind");
                // Lines of ground add up instead of replacing each other: "ground 3 is 7" adds the
                // pair 3 and 7.
                surroundings.Grounds.Add((group, line.Number("a kind of ground", 0, 15)));
                break;
            default: return false;
        }
        return true;
    }
}

/*
 * Reads a stage script from its bytes to a Script: Outline makes a tree of lines, and ReadTop,
 * ReadZone and ReadPlacement go down it level by level. Statements reads the blocks below starts,
 * zones and events, and the readers in Vocabulary are given this object so that they can call back
 * for nested blocks and names. Uses of names are noted in open and zones, placements in names, and
 * Resolve joins them after the last line. Whatever breaks a rule throws, so no half-read Script is
 * returned.
 */
using System.Numerics;
using Velmor.Orvel.Scripts.Words;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Scripts;

/// <summary>Reads a stage script. Whatever it does not understand is a <see cref="SourceError"/>.</summary>
sealed class ScriptReader
{
    readonly Script script;
    readonly List<(Line Line, string Name)> zones = [];
    /// <summary>
    /// One set for the whole script, so two zones cannot both have a placement of the same name.
    /// </summary>
    readonly Dictionary<string, Placement> names = [];
    /// <summary>
    /// Uses of a placement's name, each with the line to blame and the Reference that Resolve fills
    /// in.
    /// </summary>
    readonly List<(Line Line, string Name, Reference Reference)> open = [];

    readonly GameTables tables;

    ScriptReader(string name, GameTables tables)
    {
        script = new Script(name);
        this.tables = tables;
    }

    public static Script Read(string name, ReadOnlySpan<byte> bytes, GameTables tables)
    {
        // No file is opened here: the name with its extension only goes into the lines and their
        // errors.
        Line source = Outline.Read(name + ".cft", bytes);
        if (source.Below.Count == 0)
            throw source.Error("there is nothing in it");
        var reader = new ScriptReader(name, tables);
        foreach (Line line in source.Below)
            reader.ReadTop(line);
        reader.Resolve();
        return reader.script;
    }

    public Statement[] Statements(Line parent)
    {
        var statements = new List<Statement>(parent.Below.Count);
        foreach (Line line in parent.Below)
        {
            string word = line.Word("a statement");
            // An "else" directly after an If in the same block is handed to that If, which ends
            // the line and reads the block, so the array gets one statement for both. Elsewhere
            // the word is looked up like any other.
            if (word == "else" && statements.Count > 0 && statements[^1] is If condition)
            {
                condition.TakeElse(line, this);
                continue;
            }
            if (!Vocabulary.Statements.TryGetValue(word, out var read))
                throw line.Error($"\"{word}\" is no statement");
            // Reading a statement may come back into this method for what is indented below it, so
            // inner blocks are done before the outer statement is added.
            Statement statement = read(line, this);
            statement.Line = line.Place;
            if (statement.TakesBlock)
                line.End();
            else
                line.EndAlone();
            statements.Add(statement);
        }
        return [.. statements];
    }

    /// <summary>Something that stands in a zone, by the name the script gives it; it may be described further down.</summary>
    public Reference Named(Line line)
    {
        // The caller gets the Reference while its Placement is still null, so it may be kept but
        // not looked into before Resolve has run.
        var reference = new Reference();
        open.Add((line, line.Word("a name"), reference));
        return reference;
    }

    /// <summary>The name of a zone; it may stand further down.</summary>
    public string ZoneName(Line line)
    {
        // The name goes back unchecked; Resolve looks for it among the zones later.
        string name = line.Word("a zone");
        zones.Add((line, name));
        return name;
    }

    public int Message(Line line)
    {
        int message = line.Number("a message");
        return tables.Messages.ContainsKey(message) ? message : throw line.Error($"there is no message {message}");
    }

    public static Vector3 Point(Line line) => new(line.Real("x"), line.Real("y"), line.Real("z"));

    /// <summary>
    /// 180 degrees make one HalfTurn, so 90 give half of it before Wrap is applied.
    /// </summary>
    public static float Angle(Line line) => World.Flat.Wrap(line.Real("degrees") * World.Flat.HalfTurn / 180);

    void ReadTop(Line line)
    {
        switch (line.Word("a statement"))
        {
            case "place": script.Place = line.Number("a place", 0, 999); break;
            case "battle": script.Battle = line.Number("a battle stage", 0, 99); break;
            case "boss": script.Boss = true; break;
            // Has to stand above the zones: ReadZone looks at Playable as each zone ends, and
            // spares a scene the check of the party's start.
            case "scene": script.Playable = false; break;
            case "start": script.OnStart = Statements(line); break;
            case "zone": script.Zones.Add(ReadZone(line)); break;
            default: throw line.Error("a script tells its place, battle, boss, scene, zone or start");
        }
        line.End();
    }

    Zone ReadZone(Line line)
    {
        var zone = new Zone(line.Word("the zone's name"));
        foreach (Line below in line.Below)
        {
            string word = below.Word("a statement");
            // A map may bring new Surroundings in ReadMap, and what was set on the old ones before
            // it would be lost.
            if (word == "map" && below != line.Below[0])
                throw below.Error("a zone begins with its map, which brings light and air");
            if (Vocabulary.Placements.TryGetValue(word, out PlacementSort sort))
                Add(zone, ReadPlacement(below, sort), below);
            else if (!ReadSurroundings(below, word, zone.Surroundings))
                ReadZoneStatement(below, word, zone);
            below.End();
        }
        if (script.Playable)
            CheckPlace(line, "the party", zone.Start);
        return zone;
    }

    // The client waits until an object is somewhere else than at 0 0.
    static void CheckPlace(Line line, string who, Vector3 place)
    {
        // Only X and Z are compared, so a height does not help: 0 5 0 is refused, 0 0 1 passes.
        if (place is { X: 0, Z: 0 })
            throw line.Error($"{who} needs a place away from 0 0, which the client takes for none");
    }

    static void Add(Zone zone, Placement placement, Line line)
    {
        int most = World.WorldObjects.MostOf(placement.Sort);
        // Compared before adding: with room for 3, the fourth of a sort finds 3 and throws. The
        // count is for this zone alone.
        if (zone.Placements.Count(other => other.Sort == placement.Sort) == most)
            throw line.Error($"a zone has room for {most} of these");
        zone.Placements.Add(placement);
    }

    void ReadZoneStatement(Line line, string word, Zone zone)
    {
        switch (word)
        {
            case "map": ReadMap(line, zone); break;
            case "start":
                zone.Start = Point(line);
                zone.StartHeading = line.Has("facing") ? Angle(line) : 0;
                break;
            case "view": zone.View = Angle(line); break;
            case "music": zone.Music = line.Number("a piece of music", 0, 9999); break;
            case "enter": zone.OnEnter = Statements(line); break;
            case "clear": zone.OnClear = Statements(line); break;
            default: throw line.Error($"\"{word}\" says nothing about a zone");
        }
    }

    void ReadMap(Line line, Zone zone)
    {
        zone.MapStage = line.Number("a stage", 0, 999);
        zone.MapZone = line.Number("a zone", 0, 999);
        zone.Ahead = line.Has("ahead");
        // Without a row for this stage and zone, the Surroundings stay as they were.
        if (tables.Airs.TryGetValue((zone.MapStage, zone.MapZone), out AirRow? air))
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
            case "wind": surroundings.Wind = Point(line); break;
            case "ground":
                int group = line.Number("a group", 0, 255);
                if (!line.Has("is"))
                    throw line.Error("a group of ground \"is\" of a kind");
                // Each line adds a pair, so "ground 3 is 7" puts 3 and 7 beside those already
                // there.
                surroundings.Grounds.Add((group, line.Number("a kind of ground", 0, 15)));
                break;
            // Nothing after the word has been read yet, so ReadZoneStatement can take the line
            // over.
            default: return false;
        }
        return true;
    }

    Placement ReadPlacement(Line line, PlacementSort sort)
    {
        var placement = new Placement(line.Word("a name"), sort);
        // Entered before the lines below are read, so a second placement of that name fails at its
        // own line and not somewhere in its body.
        if (!names.TryAdd(placement.Name, placement))
            throw line.Error($"there is a {placement.Name} already");
        foreach (Line below in line.Below)
        {
            string word = below.Word("a statement");
            if (Vocabulary.Events.TryGetValue(word, out Event happening))
                placement[happening] = Statements(below);
            else
                ReadPlacementStatement(below, word, placement);
            below.End();
        }
        // Comes after the loop, since "is" may be any of the lines below.
        if (!IsKnown(placement))
            throw line.Error($"the tables have no {sort.ToString().ToLowerInvariant()} {placement.Id}");
        CheckPlace(line, placement.Name, placement.Position);
        return placement;
    }

    /// <summary>
    /// Spots pass without a row in a table, and sorts not listed here are looked up among the
    /// Things.
    /// </summary>
    bool IsKnown(Placement placement) => placement.Sort switch
    {
        PlacementSort.Person => tables.People.ContainsKey(placement.Id),
        PlacementSort.Monster => tables.Monsters.ContainsKey(placement.Id),
        PlacementSort.Spot => true,
        _ => tables.Things.ContainsKey(placement.Id),
    };

    static void ReadPlacementStatement(Line line, string word, Placement placement)
    {
        switch (word)
        {
            case "is": placement.Id = line.Number("a number", 0, 9999); break;
            case "at":
                placement.Position = Point(line);
                placement.Heading = line.Has("facing") ? Angle(line) : 0;
                break;
            case "radius": placement.Radius = line.Real("a radius"); break;
            case "hidden": placement.Hidden = true; break;
            case "touch": placement.Touch = line.Number("a number", 0, 9999); break;
            case "mark": placement.Mark = line.Number("a kind of mark", 1, 99); break;
            case "until": placement.GoneFlag = line.Number("a flag", 0, 2047); break;
            default: throw line.Error($"\"{word}\" says nothing about {placement.Name}");
        }
    }

    void Resolve()
    {
        // Runs when all zones are read, so a statement may name something that stands further down
        // or in another zone.
        foreach (var (line, name, reference) in open)
            reference.Placement = names.GetValueOrDefault(name) ?? throw line.Error($"nothing here is called {name}");
        foreach (var (line, name) in zones)
        {
            if (!script.Zones.Exists(zone => zone.Name == name))
                throw line.Error($"there is no zone {name}");
        }
    }
}

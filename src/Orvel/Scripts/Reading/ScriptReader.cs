/*
 * Turns the text of a stage script into a Script in two steps. Outline makes a tree of lines,
 * which ReadTop takes from the top, handing zones to ZoneReader; that one and its PlacementReader
 * call back here for statements, names and items. A name may be used before it is described, so
 * uses are gathered in open and zones while reading, and Resolve settles them at the end. An
 * instance holds the state of one script, and Read is the way in.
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
    readonly Dictionary<string, Placement> names = [];
    readonly List<(Line Line, string Name, Reference Reference)> open = [];
    readonly GameTables tables;
    readonly ZoneReader zoneReader;

    ScriptReader(string name, GameTables tables)
    {
        script = new Script(name);
        this.tables = tables;
        // Hands out this reader before its constructor is done, which works because ZoneReader and
        // PlacementReader only keep it until a line is read.
        zoneReader = new ZoneReader(this, tables);
    }

    public static Script Read(string name, ReadOnlySpan<byte> bytes, GameTables tables)
    {
        var source = Outline.Read(name + ".cft", bytes);
        if (source.Below.Count == 0) throw source.Error("there is nothing in it");
        var reader = new ScriptReader(name, tables);
        foreach (var line in source.Below) reader.ReadTop(line);
        reader.Resolve();
        return reader.script;
    }

    public Statement[] Statements(Line parent)
    {
        var statements = new List<Statement>(parent.Below.Count);
        foreach (var line in parent.Below)
        {
            var word = line.Word("a statement");
            // An "else" belongs to the If read just before it in the same block; it goes into that
            // If and adds no statement of its own.
            if (word == "else" && statements.Count > 0 && statements[^1] is If condition)
            {
                condition.TakeElse(line, this);
                continue;
            }
            if (!Vocabulary.Statements.TryGetValue(word, out var read))
                throw line.Unknown("a statement", word, [.. Vocabulary.Statements.Keys.Order()]);
            var statement = Share(word, line, read(line, this));
            statement.Line = line.Place;
            script.Lines[line.Place] = statement;
            if (statement.TakesBlock) line.End();
            else line.EndAlone();
            // The Gathering runs before the boss statement and carries the same line, but
            // script.Lines has the boss statement there, since the Gathering is not entered.
            if (word == "boss") statements.Add(new Gathering { Line = line.Place });
            statements.Add(statement);
        }
        return [.. statements];
    }

    /// <summary>Lets statements speak of a placement by its name.</summary>
    public void Add(Placement placement, Line line)
    {
        // Both numbers are taken before the placement is added, so they count from 0 across all
        // zones: person, monster, monster get Index 0, 1, 2 and Ordinal 0, 0, 1. Index is also the
        // place in script.Placements, because a name used twice ends the reading.
        placement.Index = names.Count;
        placement.Ordinal = script.Placements.Count(other => other.Sort == placement.Sort);
        script.Placements.Add(placement);
        if (placement.Name == Placement.Player.Name || !names.TryAdd(placement.Name, placement))
            throw line.Error($"there is a {placement.Name} already");
    }

    /// <summary>Something that stands in a zone, by the name the script gives it; it may be described further down.</summary>
    public Reference Named(Line line)
    {
        var reference = new Reference();
        // The player needs no looking up. Any other Reference has no Placement until Resolve has
        // run, so while reading it may only be passed on.
        if (line.Has(Placement.Player.Name)) reference.Placement = Placement.Player;
        else open.Add((line, line.Word("a name"), reference));
        return reference;
    }

    /// <summary>The name of a zone; it may stand further down.</summary>
    public string ZoneName(Line line)
    {
        var name = line.Word("a zone");
        zones.Add((line, name));
        return name;
    }

    public int Message(Line line)
    {
        var message = line.Number("a message");
        return tables.Messages.ContainsKey(message) ? message : throw line.Error($"there is no message {message}");
    }

    public int Item(Line line)
    {
        var item = line.Number("an item", 1, 999);
        // A row whose m_cate is 0 counts as no item.
        return tables.Items[item].m_cate != 0 ? item : throw line.Error($"there is no item {item}");
    }

    public static Vector3 Point(Line line) => new(line.Real("x"), line.Real("y"), line.Real("z"));

    /// <summary>
    /// Whole turns are dropped first: 450 degrees become 90, which is half of HalfTurn, before Wrap
    /// is applied.
    /// </summary>
    public static float Angle(Line line) => World.Flat.Wrap(line.Real("degrees") % 360 * World.Flat.HalfTurn / 180);

    // What is done to "player" is done to this player's member alone.
    Statement Share(string word, Line line, Statement statement) =>
        Vocabulary.Shared.TryGetValue(word, out var lasts) && !line.Text.Split(' ').Contains(Placement.Player.Name)
            ? new SharedDeed(statement, lasts)
            : statement;

    void ReadTop(Line line)
    {
        switch (line.Word("a statement"))
        {
            case "place": script.Place = line.Number("a place", 0, 999); break;
            case "battle": script.CanFight = true; break;
            case "boss": script.Boss = true; break;
            case "scene": script.Playable = false; break;
            case "start": script.OnStart = Statements(line); break;
            // Playable is passed as it stands now, so "scene" has to come above the zones that it
            // frees from the check of the party's start.
            case "zone": script.Zones.Add(zoneReader.Read(line, script.Playable)); break;
            default: throw line.Error("a script tells its place, battle, boss, scene, zone or start");
        }
        line.End();
    }

    void Resolve()
    {
        // Names are looked up across all zones, and the error goes to the line that used the name.
        foreach (var (line, name, reference) in open)
            reference.Placement = names.GetValueOrDefault(name) ?? throw line.Error($"nothing here is called {name}");
        foreach (var (line, name) in zones)
        {
            if (!script.Zones.Exists(zone => zone.Name == name)) throw line.Error($"there is no zone {name}");
        }
    }
}

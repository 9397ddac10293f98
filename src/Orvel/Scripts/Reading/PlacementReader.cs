/*
 * Turns one line of a script, with the lines indented below it, into a Placement. Read builds it,
 * has ScriptReader number and register it, then goes through the lines below: words in
 * Vocabulary.Events bring statements, which ScriptReader.Statements reads, and the rest go to
 * ReadStatement. Only after that is its number checked against the tables and its position against
 * 0 0.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts.Words;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Scripts;

/// <summary>Reads somebody or something that stands in a zone, and what happens with it.</summary>
sealed class PlacementReader(ScriptReader reader, GameTables tables)
{
    public Placement Read(Line line, PlacementSort sort)
    {
        var placement = new Placement(line.Word("a name"), sort);
        // Registering comes before the lines below are read, so a name used twice fails here, and
        // indexes follow the order in which placements begin in the script.
        reader.Add(placement, line);
        foreach (var below in line.Below)
        {
            var word = below.Word("a statement");
            if (Vocabulary.Events.TryGetValue(word, out var happening)) placement[happening] = reader.Statements(below);
            else ReadStatement(below, word, placement);
            below.End();
        }
        // Waits for the loop to end, because "is" may stand anywhere among the lines below.
        if (!IsKnown(placement))
            throw line.Error($"the tables have no {sort.ToString().ToLowerInvariant()} {placement.Id}");
        CheckPlace(line, placement.Name, placement.Position);
        return placement;
    }

    // The client waits until an object is somewhere else than at 0 0.
    public static void CheckPlace(Line line, string who, Vector3 place)
    {
        // Height does not count: 0 5 0 is refused, while 0 0 1 passes.
        if (place is { X: 0, Z: 0 })
            throw line.Error($"{who} needs a place away from 0 0, which the client takes for none");
    }

    /// <summary>
    /// A Spot needs no row in a table; a sort without an arm of its own is looked up among the
    /// Things.
    /// </summary>
    bool IsKnown(Placement placement) => placement.Sort switch
    {
        PlacementSort.Person => tables.People.ContainsKey(placement.Id),
        PlacementSort.Monster => tables.Monsters.ContainsKey(placement.Id),
        PlacementSort.Spot => true,
        _ => tables.Things.ContainsKey(placement.Id),
    };

    void ReadStatement(Line line, string word, Placement placement)
    {
        switch (word)
        {
            case "is": placement.Id = line.Number("a number", 0, 9999); break;
            case "at":
                placement.Position = ScriptReader.Point(line);
                placement.Heading = line.Has("facing") ? ScriptReader.Angle(line) : 0;
                break;
            case "radius": placement.Radius = line.Real("a radius"); break;
            case "hidden": placement.Hidden = true; break;
            case "touch": placement.Touch = line.Number("a number", 0, 9999); break;
            case "mark": placement.Mark = line.Number("a kind of mark", 1, 99); break;
            case "wears": placement.NameTag = line.Number("a name of the people", 1, 255); break;
            case "when": placement.Condition = Conditions.Read(line, reader); break;
            // The case with "money" has to stand before the plain one: "holds money 50" sets Money
            // to 50, while "holds 12" goes on to the next case as item 12.
            case "holds" when line.Has("money"): placement.Money = line.Number("money", 1, Caravan.Bag.MostMoney); break;
            case "holds": placement.Holds = reader.Item(line); break;
            case "hums": placement.Hum = line.Name<CoreSound>("a sound"); break;
            case "location": placement.Landmark = Landmark.Read(line); break;
            default: throw line.Error($"\"{word}\" says nothing about {placement.Name}");
        }
    }
}

using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>Reads the numbers of items, people, things and places.</summary>
sealed class ParamReader(GameTables tables)
{
    public void Read(Line source)
    {
        foreach (var line in source.Below)
        {
            switch (line.Word("a table"))
            {
                case "motions": ReadMotions(line); break;
                case "items": ReadItems(line); break;
                case "recipes": ReadRecipes(line); break;
                case "people":
                    ReadRows(line, tables.People, row => new PersonRow(
                        ModelRow.Read(row, tables), row.Has("face") ? row.Number("a face") : -1, row.Has("memory")));
                    break;
                case "things":
                    ReadRows(line, tables.Things, row => new ThingRow(
                        ModelRow.Read(row, tables), (CarryItemType)(row.Has("carried") ? row.Number("a kind") : 0),
                        row.Has("tall") ? row.Real("a height") : 0, row.Has("round") ? row.Real("a radius") : 0));
                    break;
                case "places": ReadPlaces(line); break;
                case "rewards": tables.Rewards.AddRange(line.Below.Select(RewardRow.Read)); break;
                case "post": ReadRows(line, tables.Post, PostRow.Read); break;
                case "air": ReadAirs(line); break;
                default: throw line.Error("a table is one of motions, items, recipes, people, things, places, rewards, post, air");
            }
        }
    }

    public static void ReadRows<T>(Line table, Dictionary<int, T> rows, Func<Line, T> read)
    {
        table.End();
        foreach (var line in table.Below)
        {
            var number = line.Number("a number", 0, 9999);
            if (!rows.TryAdd(number, read(line))) throw line.Error($"there is a row {number} already");
            line.End();
        }
    }

    void ReadPlaces(Line table)
    {
        ReadRows(table, tables.Places, row => new PlaceRow(
            row.Word("the name of its scripts"), row.Number("a place"), row.Number("a level", 0, 3), row.Has("together")));
        foreach (var (stage, place) in tables.Places) tables.Stages.TryAdd(place.Stem, stage);
    }

    // STAGE ZONE ambient COLOUR sky COLOUR fog NEAR FAR; the build writes them from the maps
    void ReadAirs(Line table)
    {
        table.End();
        foreach (var line in table.Below)
        {
            var map = (line.Number("a stage"), line.Number("a zone"));
            line.Expect("ambient");
            Colour ambient = Colour.Read(line);
            line.Expect("sky");
            Colour sky = Colour.Read(line);
            line.Expect("fog");
            tables.Airs[map] = new AirRow(ambient, sky, line.Real("near"), line.Real("far"));
            line.End();
        }
    }

    void ReadMotions(Line line)
    {
        var name = line.Word("a name");
        line.End();
        var clips = new List<(int, byte[])>();
        foreach (var row in line.Below)
        {
            var slot = row.Number("a slot", 0, 63);
            var clip = Encoding.ASCII.GetBytes(row.Word("a clip"));
            if (clip.Length > 31) throw row.Error("the name of a clip has at most 31 letters");
            if (clips.Count == Memory.MotionRow.Most) throw row.Error($"a set has at most {Memory.MotionRow.Most} motions");
            clips.Add((slot, clip));
            row.EndAlone();
        }
        tables.Motions[name] = new MotionSet(clips);
    }

    // FIRST LAST category N, then any of the words below. "80 +45" begins at 80 and grows by 45 from item to item.
    void ReadItems(Line table)
    {
        table.End();
        foreach (var line in table.Below)
        {
            var first = line.Number("the first item", 0, tables.Items.Length - 1);
            var last = line.Number("the last item", first, tables.Items.Length - 1);
            while (!line.AtEnd)
            {
                var word = line.Word("a property");
                int value = line.Number(word), growth = 0;
                if (!line.AtEnd && line.Peek[0] == '+') growth = line.Number("the growth");
                for (var id = first; id <= last; id++, value += growth)
                    Set(ref tables.Items[id], line, word, (ushort)value);
            }
        }
    }

    static void Set(ref CRomItemWork item, Line line, string word, ushort value)
    {
        switch (word)
        {
            case "category": item.m_cate = value; break;
            case "model": item.m_model = (ushort)(item.m_model & 0xF000 | value); break;
            case "texture": item.m_model = (ushort)(item.m_model & 0xFFF | value << 12); break;
            case "wearer": item.m_equip = value; break;
            case "value": item.m_valueA = value; break;
            case "special": item.m_attribA = value; break;
            case "amount": item.m_valueB = value; break;
            case "effect": item.m_effect[1] = value; break;
            case "price": item.m_ext[0] = value; break;
            default: throw line.Error($"\"{word}\" is no property of an item");
        }
    }

    // ITEM makes FOUR ITEMS, one for each tribe, from up to three materials and their amounts
    void ReadRecipes(Line table)
    {
        table.End();
        foreach (var line in table.Below)
        {
            ref var item = ref tables.Items[line.Number("a recipe", 0, tables.Items.Length - 1)];
            for (var tribe = 0; tribe < 4; tribe++)
                item.m_se[tribe] = (ushort)line.Number("a result", 0, tables.Items.Length - 1);
            for (var material = 3; material < 9 && !line.AtEnd; material++)
                item.m_ext[material] = (ushort)line.Number("a material or its amount", 0, tables.Items.Length - 1);
            line.End();
        }
    }
}

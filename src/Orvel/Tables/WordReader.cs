using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>Reads the names and messages of one language.</summary>
sealed class WordReader(GameTables tables)
{
    public void Read(Line source)
    {
        foreach (var table in source.Below)
        {
            switch (table.Word("a table"))
            {
                case "items": ReadNames(table, tables.Names.Items); break;
                case "monsters": ReadNames(table, tables.Names.Monsters); break;
                case "people": ReadNames(table, tables.Names.People); break;
                case "places": ReadNames(table, tables.Names.Places); break;
                case "rings": ReadNames(table, tables.Names.Rings); break;
                case "bonuses": ReadNames(table, tables.Names.Bonuses); break;
                case "messages": ReadMessages(table, tables.Messages, tables.Language); break;
                default: throw table.Error("a table is one of items, monsters, people, places, rings, bonuses, messages");
            }
            table.End();
        }
    }

    // NUMBER; one; many; article; help
    void ReadNames(Line table, Dictionary<int, NameRow> rows)
    {
        foreach (var line in table.Below)
        {
            var cells = line.Text.Split(';', StringSplitOptions.TrimEntries);
            if (cells.Length is < 2 or > 5 || !int.TryParse(cells[0], out var number))
                throw line.Error("a name is written NUMBER; one; many; article; help");
            if (!rows.TryAdd(number, new NameRow(Cell(cells, 1), Cell(cells, 2), Cell(cells, 3), Cell(cells, 4))))
                throw line.Error($"there is a name {number} already");
        }
    }

    byte[] Cell(string[] cells, int index) => index < cells.Length ? TextCode.Encode(cells[index], tables.Language) : [];

    public static void ReadMessages(Line table, Dictionary<int, byte[]> messages, int language)
    {
        foreach (var message in table.Below)
        {
            var number = message.Number("the number of a message", 0, 99999);
            message.End();
            if (!messages.TryAdd(number, MessageText.Encode(message, language)))
                throw message.Error($"there is a message {number} already");
        }
    }
}

using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>Reads the monsters.</summary>
sealed class BattleReader(GameTables tables)
{
    public void Read(Line source)
    {
        foreach (var line in source.Below)
        {
            if (!line.Has("monster")) throw line.Error("only monsters stand here");
            var number = line.Number("a number", 0, 999);
            line.End();
            if (!tables.Monsters.TryAdd(number, ReadMonster(line)))
                throw line.Error($"there is a monster {number} already");
        }
    }

    MonsterRow ReadMonster(Line monster)
    {
        if (monster.Below is not [var first, ..] || !first.Has("model"))
            throw monster.Error("a monster begins with its model");
        var row = new MonsterRow { Model = ModelRow.Read(first, tables) };
        first.End();
        foreach (var line in monster.Below.Skip(1))
        {
            switch (line.Word("a property"))
            {
                case "health": row.Health = line.Number("health", 1, 60000); break;
                case "strength": row.Strength = line.Number("strength", 0, 99); break;
                case "defence": row.Defence = line.Number("defence", 0, 99); break;
                case "radius": row.Radius = line.Real("a radius"); break;
                case "speed": row.Speed = line.Real("a speed"); break;
                case "sight": row.Sight = line.Real("a distance"); break;
                case "reach": row.Reach = line.Real("a distance"); break;
                case "windup": row.WindUp = line.Number("frames", 1, 600); break;
                case "rest": row.Rest = line.Number("frames", 1, 600); break;
                case "poise": row.Poise = line.Number("blows", 1, 99); break;
                case "ailment": row.Ailment = line.Name<World.Ailment>("an ailment"); break;
                case "money": row.Money = line.Number("money", 0, 99999); break;
                case "disguised": row.Disguised = true; break;
                case "boss": row.Boss = true; break;
                case "drops":
                    for (var i = 0; i < 4; i++) row.Drops[i] = line.Number("an item or 0", 0, tables.Items.Length - 1);
                    break;
                default: throw line.Error("this says nothing about a monster");
            }
            line.EndAlone();
        }
        return row;
    }
}

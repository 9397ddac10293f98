using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Tables;

/// <summary>Reads the monsters.</summary>
sealed class BattleReader(GameTables tables)
{
    static readonly School[] Feared = [School.Fire, School.Frost, School.Thunder];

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
            var word = line.Word("a property");
            switch (word)
            {
                case "health": row.Health = line.Number("health", 1, 60000); break;
                case "strength": row.Strength = line.Number("strength", 0, 99); break;
                case "defence": row.Defence = line.Number("defence", 0, 99); break;
                case "radius": row.Radius = line.Real("a radius"); break;
                case "speed": row.Speed = line.Real("a speed"); break;
                case "sight": row.Sight = line.Real("a distance"); break;
                case "attacks" when row.Moves.Count == 0:
                    row.Moves.AddRange(line.Below.Select(MoveRow.Read));
                    row.FreshMoves = row.Moves.Count;
                    continue;
                case "wounded" when row.Moves.Count > 0:
                    row.Moves.AddRange(line.Below.Select(MoveRow.Read));
                    continue;
                case "shot": row.Shot = line.Name<CoreEffect>("an effect"); break;
                case "burst": row.Burst = line.Name<CoreEffect>("an effect"); break;
                case "fears": row.Fears = Feared[line.OneOf("magic", "fire", "frost", "thunder")]; break;
                case "guards": row.Guards = true; break;
                case "poise": row.Poise = line.Number("blows", 1, 99); break;
                case "ailment": row.Ailment = line.Name<Ailment>("an ailment"); break;
                case "money": row.Money = line.Number("money", 0, 99999); break;
                case "disguised": row.Disguised = true; break;
                case "boss": row.Boss = true; break;
                case "night": row.Night = (line.Number("strength", 0, 99), line.Number("times its health", 1, 9)); break;
                case "drops":
                    for (var i = 0; i < 4; i++) row.Drops[i] = line.Number("an item or 0", 0, tables.Items.Length - 1);
                    break;
                default: throw line.Error($"\"{word}\" says nothing about a monster");
            }
            line.EndAlone();
        }
        return row.FreshMoves > 0 ? row : throw monster.Error("a monster needs \"attacks\"");
    }
}

using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>What the game knows before it begins: things and people in numbers, and their words in one language.</summary>
sealed class GameTables
{
    public Dictionary<int, PersonRow> People { get; } = [];

    public Dictionary<int, ThingRow> Things { get; } = [];

    public Dictionary<int, MonsterRow> Monsters { get; } = [];

    public Dictionary<string, MotionSet> Motions { get; } = [];

    /// <summary>Places by the number of their stage.</summary>
    public Dictionary<int, PlaceRow> Places { get; } = [];

    /// <summary>Numbers of the stages by the name of their scripts, without the part.</summary>
    public Dictionary<string, int> Stages { get; } = [];

    public List<RewardRow> Rewards { get; } = [];

    /// <summary>The letters in the order in which they come.</summary>
    public Dictionary<int, PostRow> Post { get; } = [];

    /// <summary>The pages of the diary as messages; empty until the world map has asked for them.</summary>
    public Dictionary<int, byte[]> Pages { get; } = [];

    /// <summary>The air of each map, by stage and zone.</summary>
    public Dictionary<(int Stage, int Zone), AirRow> Airs { get; } = [];

    public CRomItemWork[] Items { get; } = new CRomItemWork[Memory.Blocks.ItemCount];

    public Names Names { get; } = new();

    /// <summary>Messages as the client reads them, by number.</summary>
    public Dictionary<int, byte[]> Messages { get; } = [];

    public Dictionary<int, LetterText> Letters { get; } = [];

    public int Language { get; private init; }

    public static GameTables Read(int language, ReadOnlySpan<byte> param, ReadOnlySpan<byte> system, ReadOnlySpan<byte> mail,
        ReadOnlySpan<byte> battle)
    {
        var tables = new GameTables { Language = language };
        var things = Outline.Read("param.cfd", param);
        new ParamReader(tables).Read(things);
        foreach (var thing in World.FieldItems.Things.Append(World.Mascot.Thing))
            if (!tables.Things.ContainsKey(thing)) throw things.Error($"every stage needs the thing {thing}, which is missing");
        new BattleReader(tables).Read(Outline.Read("newbattle.cfd", battle));
        new WordReader(tables).Read(Outline.Read("c_system.cfd", system));
        new LetterReader(tables).Read(Outline.Read("mail_tbl.cfd", mail));
        return tables;
    }

    /// <summary>The model that a placement will have, if it has one.</summary>
    public ModelRow? ModelOf(Placement placement) => placement.Sort switch
    {
        PlacementSort.Person => People[placement.Id].Model,
        PlacementSort.Monster => Monsters[placement.Id].Model,
        PlacementSort.Spot => null,
        _ => Things[placement.Id].Model,
    };

    public MotionSet FindMotions(Line line)
    {
        var name = line.Word("a set of motions");
        return Motions.GetValueOrDefault(name) ?? throw line.Error($"there are no motions \"{name}\"");
    }
}

using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>A model: its kind, number and texture, and how it moves.</summary>
sealed record ModelRow(int Kind, int Number, int Texture, MotionSet Motions)
{
    static readonly string[] Kinds = ["party", "monster", "person", "field", "weapon", "location"];

    /// <summary>Which of its voices it cries with; -1 for none.</summary>
    public int Voice { get; init; } = -1;

    /// <summary>KIND NUMBER [texture N] motions NAME</summary>
    public static ModelRow Read(Line line, GameTables tables)
    {
        var kind = line.OneOf("the kind of model", Kinds);
        var number = line.Number("the model's number", 0, 999);
        var texture = line.Has("texture") ? line.Number("a texture", 0, 25) : 0;
        if (!line.Has("motions")) throw line.Error("a model needs \"motions\"");
        return new ModelRow(kind, number, texture, tables.FindMotions(line));
    }
}

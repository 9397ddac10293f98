using System.Numerics;

namespace Velmor.ContentBuilder.Places;

/// <summary>
/// A place as it is drawn in its layout file: the ground letter by letter as seen from above, what stands on it, and the
/// light. Positions are those of the scripts: x grows to the right, z downward.
/// </summary>
public sealed class Layout
{
    /// <summary>The width of a letter in the world.</summary>
    public const float Cell = 10;

    const float SeenAside = 40, SeenBefore = 60;

    readonly Dictionary<char, Ground> grounds = [];
    readonly List<string> rows = [];

    public Air Air { get; private set; } = new();

    /// <summary>A map of the older kind: tables stand for its objects, its flames flicker, and its ambient light counts twice.</summary>
    public bool IsOlder { get; private set; }

    public List<Prop> Props { get; } = [];

    /// <summary>The corner of the first letter.</summary>
    public Vector2 Corner { get; private set; }

    public int Columns { get; private set; }

    public int Rows => rows.Count;

    public Vector2 Size => new(Columns * Cell, Rows * Cell);

    /// <summary>
    /// The land that is painted: it goes on around the plan as at its border, where the camera shows it to those who stand there.
    /// </summary>
    public Area Seen => new(Corner - new Vector2(SeenAside, 0), Size + new Vector2(2 * SeenAside, SeenBefore));

    public bool Holds(Vector2 point) => new Area(Corner, Size).FromBorder(point) > 0;

    public Ground this[int column, int row] => grounds[rows[Math.Clamp(row, 0, Rows - 1)][Math.Clamp(column, 0, Columns - 1)]];

    public static Layout Parse(string file, string text)
    {
        var layout = new Layout();
        foreach (var line in SourceLine.Parse(file, text))
        {
            var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            switch (words[0])
            {
                case "air": layout.Air = Parts.Make<Air>(line); break;
                case "older": layout.IsOlder = true; break;
                case "ground": layout.ReadGrounds(line); break;
                case "plan" when ValueParser.Numbers(string.Join(' ', words[1..])) is [var x, var z]: layout.ReadPlan(line,
                    new(x, z)); break;
                case "things": layout.Props.AddRange(line.Children.Select(l => Parts.Named<Prop>(l.Text, l))); break;
                default:
                    throw line.Error(
                        $"\"{line.Text}\": a layout has older, air, ground, plan X Z (where the first letter stands) and things");
            }
        }
        if (layout.Rows == 0) throw new SourceError(file, 1, "there is no plan");
        return layout;
    }

    void ReadGrounds(SourceLine line)
    {
        foreach (var below in line.Children)
            if (!grounds.TryAdd(below.Text[0],
                Parts.Named<Ground>(below.Text[1..].Trim(), below))) throw below.Error($"there are two grounds {below.Text[0]}");
    }

    void ReadPlan(SourceLine line, Vector2 corner)
    {
        Corner = corner;
        foreach (var below in line.Children)
        {
            var row = below.Text.Trim('|');
            if (below.Text.Length != row.Length + 2) throw below.Error("a row stands between two |");
            if (Columns == 0) Columns = row.Length;
            if (row.Length != Columns) throw below.Error($"this row has {row.Length} letters, the first {Columns}");
            if (row.FirstOrDefault(c =>
                !grounds.ContainsKey(c)) is not '\0' and var unknown) throw below.Error($"there is no ground {unknown}");
            rows.Add(row);
        }
    }
}

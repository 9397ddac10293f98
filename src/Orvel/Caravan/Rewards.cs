namespace Velmor.Orvel.Caravan;

/// <summary>What a boss leaves for the choice at the end of a stage.</summary>
sealed unsafe class Rewards(Core core)
{
    const int Places = 8;

    // Better points open the later rows. A material, a recipe and an empty place stand among the artifacts.
    static readonly short[][] Rows =
    [
        [339, 400, 479, 656, 0, 0, 0, 0],
        [340, 370, 401, 480, 657, 818, 0, 0],
        [341, 371, 402, 422, 493, 667, 819, 0],
        [342, 372, 403, 418, 423, 481, 680, 430],
    ];

    /// <summary>Eight ids for so many members and points; the same points always give the same row.</summary>
    public nint Choose(int members, int points)
    {
        var row = Math.Clamp(points / 100 / Math.Max(members, 1), 0, Rows.Length - 1);
        Rows[row].CopyTo(new Span<short>(core.Blocks.Reward, Places));
        return (nint)core.Blocks.Reward;
    }
}

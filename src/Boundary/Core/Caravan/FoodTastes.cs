namespace Velmor.Boundary.Core;

/// <summary>How much each tribe likes the eight foods at first.</summary>
public static class FoodTastes
{
    /// <summary>A row for each tribe.</summary>
    public static readonly ushort[][] OfTribes =
    [
        [85, 75, 65, 55, 45, 35, 25, 15],
        [15, 25, 35, 55, 75, 65, 85, 45],
        [15, 55, 45, 85, 25, 75, 35, 65],
        [65, 45, 55, 35, 15, 25, 75, 85],
    ];
}

using Velmor.Game.Menus;

namespace Velmor.Game.Debug;

/// <summary>Sample rows with which a list of items can be tried.</summary>
public static class ReferenceData
{
    public static List<ISInventoryData> DataList =>
    [
        Row("1", 4),
        Row("2", 6),
        Row("3", 1),
        Row("4", 1),
        Row("5", 5),
        Row("3 again", 1),
        Row("6", 1),
        Row("7", 7),
        Row("8", 9),
        Row("9", 9),
        Row("(9)", 9),
        Row("10", 10000),
    ];

    static ISInventoryData Row(string name, int quantity) => new() { Name = name, Quantity = quantity };
}

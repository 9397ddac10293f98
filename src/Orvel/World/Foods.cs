namespace Velmor.Orvel.World;

/// <summary>What eating and drinking gives back, in half hearts.</summary>
static class Foods
{
    /// <summary>The first of the lines that somebody says over a meal.</summary>
    public const int FirstMessage = 1081;

    const int FirstFood = 624, FirstDrink = 633, LastDrink = 641;

    public static bool Find(int item, out int healing)
    {
        healing = item >= FirstDrink ? 4 : 2;
        return item is >= FirstFood and <= LastDrink;
    }
}

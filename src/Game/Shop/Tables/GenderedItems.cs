namespace Velmor.Game.Shop;

/// <summary>The four accessories that all tribes can have made, but only one gender can wear.</summary>
static class GenderedItems
{
    internal const int Male = 0, Female = 1;

    /// <summary>Null for an item that suits both.</summary>
    internal static int? WearerOf(int item) => item switch
    {
        275 or 283 => Male,
        271 or 284 => Female,
        _ => null,
    };
}

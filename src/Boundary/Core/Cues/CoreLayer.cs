namespace Velmor.Boundary.Core;

/// <summary>A picture that the core lays over the screen: the bundle of its atlas, its name there, and its layer.</summary>
public sealed record CoreLayer(string Bundle, string Picture, int Layer)
{
    /// <summary>The size in which each is drawn around the middle of a canvas that is 480 high.</summary>
    public const int Width = 854, Height = 480;

    /// <summary>The side of a square card that stands beside a lesson's sign; 0 for a picture that fills the screen.</summary>
    public int Card { get; init; }

    /// <summary>All of them, by the words that scripts use.</summary>
    public static IReadOnlyDictionary<string, CoreLayer> All { get; } = new Dictionary<string, CoreLayer>
    {
        ["menuback"] = new("menu/world", "menuback", 1),

        // The client looks these up as "tu-06", "tu-07" and "tu-08".
        ["lesson-walk"] = new("menu/tutorial", "tu-12", 0),
        ["lesson-strike"] = new("menu/tutorial", "tu-13", 0),
        ["lesson-commands"] = new("menu/tutorial", "tu-14", 0),

        // The same for the pointer, looked up as "tu-09", "tu-10" and "tu-11".
        ["lesson-drag"] = new("menu/tutorial", "tu-05", 1) { Card = 80 },
        ["lesson-tap"] = new("menu/tutorial", "tu-07", 1) { Card = 80 },
        ["lesson-hold"] = new("menu/tutorial", "tu-06", 1) { Card = 80 },

        // Each fades away and uncovers the next.
        ["ending-dusk"] = new("menu/ending", "ending-dusk", 5),
        ["ending-dawn"] = new("menu/ending", "ending-dawn", 6),
        ["ending-name"] = new("menu/ending", "ending-name", 6),
    };
}

using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Colours that screens and texts share.</summary>
public static class UIConstValues
{
    public static readonly Color32 FULL_ALPHA = new(0, 0, 0, 0);
    public static readonly Color32 NO_ALPHA = new(255, 255, 255);
    public static readonly Color32 ENABLED_COLOR = new(255, 255, 255);
    public static readonly Color32 DISABLED_COLOR = new(127, 127, 127);
    public static readonly Color32 WHITE = new(255, 255, 255);
    public static readonly Color32 BLACK = new(0, 0, 0);

    /// <summary>Face and outline of each message colour.</summary>
    public static readonly IReadOnlyList<(Color32 Face, Color32 Outline)> tColor =
    [
        (new(0, 0, 0), new(124, 120, 134)), // black
        (new(153, 183, 226), new(3, 12, 68)), // blue
        (new(247, 127, 55), new(68, 25, 0)), // red
        (new(227, 180, 239), new(72, 1, 72)), // purple
        (new(180, 228, 132), new(0, 59, 6)), // green
        (new(168, 251, 250), new(1, 47, 94)), // lightblue
        (new(246, 250, 146), new(57, 26, 5)), // yellow
        (new(253, 249, 238), new(24, 10, 0)), // lightbrown
        (new(158, 155, 155), new(62, 48, 39)), // gray
        (new(253, 190, 123), new(103, 42, 0)), // orange
        (new(254, 254, 254), new(32, 32, 32)), // mono
        (new(246, 228, 200), new(73, 50, 30)), // beige
        (new(236, 216, 145), new(102, 55, 21)), // darkbrown
        (new(255, 255, 255), new(112, 127, 14)), // lightgreen
        (new(56, 41, 20), new(56, 41, 20)), // brown
    ];
}

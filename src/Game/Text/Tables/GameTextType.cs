/*
 * Numbers the text tables and gives each one the name that GameTextManager builds its asset name
 * from. LoadAllText requests an asset for each member except None.
 */
namespace Velmor.Game.Text;

/// <summary>The text tables.</summary>
public enum GameTextType
{
    None = -1,
    System = 0,
    MultiMatching = 1,
    Menu = 2,
    Letter = 3,
    Diary = 4,
    ArtifactsSubMenu = 5,
    Friend = 6,
    PadHelp = 7,
    GoAdventure = 8,
    Monomane = 9,
    Keyboard = 10,
    Option = 11,
    Chat = 12,
    LevelEntryDialog = 13,
    Transfer = 14,
    HUD = 15,
    Result = 16,
    Title = 17,
    Terms = 18,
    Tutorial = 19,
    ZibPaint = 20,
}

/// <summary>
/// The range ends at ZibPaint, so a member numbered 21 throws here until the range is widened.
/// </summary>
public static class GameTextTypeExtension
{
    /// <summary>The table's name in the content.</summary>
    public static string AsString(this GameTextType value) => value switch
    {
        GameTextType.HUD => "HUD",
        >= GameTextType.System and <= GameTextType.ZibPaint => value.ToString().ToLowerInvariant(),
        _ => throw new InvalidOperationException("Unknown text type"),
    };
}

namespace Velmor.Desktop.Start;

/// <summary>What keeps the game from starting. Its message is one sentence for the player, which says what to do.</summary>
public sealed class StartFailure(string advice, Exception? cause = null) : Exception(advice, cause)
{
    public static StartFailure OfContent(string folder, Exception? cause) =>
        new($"The game's files in {folder} are damaged or incomplete: please unpack or build the game again.", cause);
}

using System.Diagnostics.CodeAnalysis;
using Velmor.Engine;

namespace Velmor.Game.WordFilter;

/// <summary>Looks for improper words in what players have written.</summary>
public sealed class UtilNGWord : Component
{
    // WAITS: UtilNGWord.IsCheckedText
    /// <summary>True when the form in which a text may be shown is known already.</summary>
    public static bool IsCheckedText(string? text, [NotNullWhen(true)] out string? outText)
    {
        outText = string.IsNullOrEmpty(text) ? "" : null;
        return outText is not null;
    }

    // WAITS: UtilNGWord.CheckInputNGWord
    /// <summary>Answers true for a clean text; false once the player has closed the notice about an improper one.</summary>
    public void CheckInputNGWord(string text, Action<bool> callback) => callback(true);

    // WAITS: UtilNGWord.CheckChangeNGWord
    /// <summary>Answers the text with its improper words masked.</summary>
    public void CheckChangeNGWord(string text, Action<string> callback) => callback(text);
}

using static Velmor.Game.Text.MessageWindow;

namespace Velmor.Game.Text;

/// <summary>What a window shows at one time.</summary>
/// <param name="Start">Its first record.</param>
/// <param name="End">The record after its last one.</param>
/// <param name="Ending">The tag that tells what comes after it.</param>
/// <param name="Rows">Its lines, without the answers of a choice.</param>
/// <param name="Markup">Its text for the label; each record that is placed is one sign there.</param>
/// <param name="Words">Its text without tags and pictures, in one line.</param>
sealed record MessagePage(int Start, int End, MessageTags Ending, int Rows, string Markup, string Words)
{
    internal bool IsEmpty => Markup.Length == 0;
}

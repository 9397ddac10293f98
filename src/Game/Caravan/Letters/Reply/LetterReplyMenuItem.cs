using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>A choice in the menus of a reply.</summary>
public sealed class LetterReplyMenuItem : Button
{
    [Setting] public Label itemText { get; private set; } = null!;
}

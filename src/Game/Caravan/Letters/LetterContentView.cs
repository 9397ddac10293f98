using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>Shows a letter. A list of items below it offers what can go with the reply.</summary>
// WAITS: LetterContentView
public sealed class LetterContentView : Component;

using Velmor.Engine;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiContinueDialog (name it in the game scene's MenuInitializer)
/// <summary>Asks after a stage whether the room goes on together.</summary>
public sealed class MultiContinueDialog : Component;

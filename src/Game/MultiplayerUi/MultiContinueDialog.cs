using Velmor.Engine;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiContinueDialog (name it in the game scene's MenuInitializer)
/// <summary>Asks after a stage whether the room goes on together.</summary>
public sealed class MultiContinueDialog : Component
{
    /// <summary>Shows the stage that the room's owner has chosen.</summary>
    // WAITS: MultiContinueDialog.SetStage
    public void SetStage(int stageId) { }
}

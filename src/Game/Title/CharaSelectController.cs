using Velmor.Game.Ui;

namespace Velmor.Game.Title;

// WAITS: CharaSelectController
/// <summary>Chooses the member of the caravan who sets out.</summary>
public sealed class CharaSelectController : FocusObject
{
    // WAITS: CharaSelectController.InitStart
    public void InitStart(Action<bool> callback) => callback(false);
}

using Velmor.Game.Ui;

namespace Velmor.Game.Title;

// WAITS: OutOptionMenuController
/// <summary>The options menu outside a stage.</summary>
public sealed class OutOptionMenuController : FocusObject
{
    // WAITS: OutOptionMenuController.SetCloseCallBack
    public void SetCloseCallBack(Action? callback) { }

    // WAITS: OutOptionMenuController.StartInit
    public void StartInit() { }
}

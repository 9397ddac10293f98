using Velmor.Engine;

namespace Velmor.Game.Web;

/// <summary>The screen that moves the saved games to another device.</summary>
public sealed class TransferController : Component
{
    // WAITS: TransferController.Show (and its template, ui/titleui:TransferCanvas)
    public void Show(Action? closedCallback) => closedCallback?.Invoke();
}

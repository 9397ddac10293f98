using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// WAITS: LetterController
/// <summary>The letter menu.</summary>
public sealed class LetterController : FocusObject
{
    // WAITS: LetterController.InitGameText
    public void InitGameText() { }

    // WAITS: LetterController.OnWorldMapMenuOpen
    public void OnWorldMapMenuOpen(Action? _closeAction) => _closeAction?.Invoke();

    // WAITS: LetterController.CloseLetterController
    public void CloseLetterController() { }
}

using Velmor.Game.Foundation;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>The bar at the bottom of the screen that tells what the buttons do.</summary>
public sealed class PadHelpControllerFast : SingletonSkrib<PadHelpControllerFast>
{
    // WAITS: PadHelpControllerFast.SetText
    /// <param name="isMobile">Only with this does the bar show.</param>
    public void SetText(PadHelpText text, bool isAnim, bool isMobile) { }

    // WAITS: PadHelpControllerFast.Hide
    public void Hide(bool isAnim) { }
}

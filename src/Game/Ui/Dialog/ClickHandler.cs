using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Lets a touch on the screen act as a button of the pad.</summary>
public sealed class ClickHandler : Component, IPointerClick
{
    [Setting] public PadStatusFlag alias { get; set; }

    public void ClickButton() => PadController.Instance?.ForceButtonPress(alias);

    public void OnPointerClick(PointerEvent e) => ClickButton();
}

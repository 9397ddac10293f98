using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Marks the place of a cursor that touch screens don't show. Screens switch it without effect.</summary>
public sealed class SelectedCursorController : Component
{
    public void ToggleCursor(bool active) { }
}

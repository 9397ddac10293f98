using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// WAITS: WorldMap2D
/// <summary>The flat map of the world.</summary>
public sealed class WorldMap2D : FocusObject
{
    // WAITS: WorldMap2D.Open
    public void Open(Action? callback, bool mayor) => callback?.Invoke();

    // WAITS: WorldMap2D.IsOpen
    public bool IsOpen() => false;

    // WAITS: WorldMap2D.SetCurrentArea
    public void SetCurrentArea() { }

    // WAITS: WorldMap2D.SetCurrentArea
    public void SetCurrentArea(int area) { }

    // WAITS: WorldMap2D.SetYear
    public void SetYear(int year) { }
}

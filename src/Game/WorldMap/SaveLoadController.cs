using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// WAITS: SaveLoadController
/// <summary>The save and load windows.</summary>
public sealed class SaveLoadController : FocusObject
{
    public enum MenuMode
    {
        SAVE_LOAD,
        SAVE_ONLY,
        LOAD_ONLY,
    }

    // WAITS: SaveLoadController.SetCamera
    public void SetCamera(UI3DCamera[] cameras) { }

    // WAITS: SaveLoadController.SetMenuMode
    public void SetMenuMode(MenuMode mode) { }

    // WAITS: SaveLoadController.SetCloseCallBack
    public void SetCloseCallBack(Action? action) { }

    // WAITS: SaveLoadController.StartMenu
    public void StartMenu() { }
}

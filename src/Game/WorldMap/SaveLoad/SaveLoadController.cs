using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>The save and load windows: first the choice between the two, unless the mode has made it, then the slots.</summary>
public sealed class SaveLoadController : FocusObject
{
    [Setting] SaveLoadSelectWindow saveLoadSelectWindow = null!;
    [Setting] SaveLoadWindow saveLoadWindow = null!;

    Action? onCloseMenuCallback;
    MenuMode menuMode;

    public enum MenuMode
    {
        SAVE_LOAD,

        /// <summary>After the ending.</summary>
        SAVE_ONLY,

        /// <summary>After "Continue" on the title.</summary>
        LOAD_ONLY,
    }

    /// <summary>For the next opening only.</summary>
    public void SetMenuMode(MenuMode mode) => menuMode = mode;

    public MenuMode GetMenuMode() => menuMode;

    public void SetCloseCallBack(Action? action) => onCloseMenuCallback = action;

    public void SetCamera(UI3DCamera[]? cameras) => saveLoadWindow.SetCamera(cameras);

    public void StartMenu()
    {
        Owner.Active = true;
        Show(null);
        GrabFocus();
        StopRoutines();
        StartRoutine(LoadWait());
    }

    public void ShowSaveLoadSelect()
    {
        Show(saveLoadSelectWindow);
        saveLoadSelectWindow.ShowSelectMenu();
    }

    public void ShowSave()
    {
        Show(saveLoadWindow);
        saveLoadWindow.ShowWindow(isSave: true);
        saveLoadWindow.SetClrSaveFlg(menuMode == MenuMode.SAVE_ONLY);
    }

    public void ShowLoad()
    {
        Show(saveLoadWindow);
        saveLoadWindow.ShowWindow(isSave: false);
    }

    public void BackSaveLoadSelect()
    {
        if (menuMode == MenuMode.SAVE_LOAD) ShowSaveLoadSelect();
        else CloseSaveLoadMenu(isback: true, resumeLoaded: false);
    }

    /// <param name="isback">Backing out of a window that has opened by itself leads to the title.</param>
    /// <param name="resumeLoaded">The game leaves the world map, so the opener isn't called back.</param>
    public void CloseSaveLoadMenu(bool isback, bool resumeLoaded)
    {
        saveLoadWindow.ResetSaveManager();
        var leadsToTitle = isback && menuMode != MenuMode.SAVE_LOAD;
        menuMode = MenuMode.SAVE_LOAD;
        Owner.Active = false;
        if (onCloseMenuCallback is null) return;

        if (leadsToTitle) UIController.worldMapMenuController?.GoToTitle = true;
        ApplicationController.Instance?.SetClearSaveCaravanNo(-1);
        if (!resumeLoaded) onCloseMenuCallback();
    }

    protected override void OnCreated() => UIController.SaveLoadMenu ??= this;

    protected override void OnEnabled() => OrvelEngine.onChangeScript += GiveUp;

    // Whoever wants the save file next waits until it is given up, so this is done on every way out.
    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= GiveUp;
        saveLoadWindow.ResetSaveManager();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        onCloseMenuCallback = null;
        base.OnDestroyed();
    }

    // The next script begins with a save of its own, behind a black screen.
    void GiveUp() => Owner.Active = false;

    void Show(Component? window)
    {
        saveLoadSelectWindow.Owner.Active = window == saveLoadSelectWindow;
        saveLoadWindow.Owner.Active = window == saveLoadWindow;
    }

    IEnumerator LoadWait()
    {
        yield return saveLoadWindow.InitSaveLoadManager();
        switch (menuMode)
        {
            case MenuMode.SAVE_LOAD:
                ShowSaveLoadSelect();
                break;
            case MenuMode.SAVE_ONLY:
                ShowSave();
                break;
            case MenuMode.LOAD_ONLY:
                PadController.Instance?.ActivateInput();
                ShowLoad();
                break;
        }
    }
}

using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using static Velmor.Game.WorldMap.WorldMapMenuController;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>The screen of an entry is open. When the content lacks that screen, the ring comes back.</summary>
public sealed partial class WorldMapMenuSubMenuState : WorldMapMenuState
{
    /// <summary>The load window has opened for "Continue" on the title.</summary>
    bool continuesGame;

    static WorldMapAssetLoader Loader => WorldMapAssetLoader.Instance!;

    SceneObject Parent => ctr.WorldMapSubMenuCanvas;

    public override void OnStateEnter()
    {
        QuendPluginIF.Orvel_MenuPcsSubMenuFlgSet(true);
        // The options save themselves: behind a save by hand there is nothing left to save.
        if (ctr.SelectMenuKind != MenuKind.OPTIONS) ClosingSave.Hold();
        // Nothing has only begun here: a gift is taken, a reply sealed, a member made or dismissed in one step.
        if (ctr.SelectMenuKind is MenuKind.ADVENTURE or MenuKind.LETTER or MenuKind.OPTIONS) ClosingSave.Release();
        ctr.onClickedNoticeInvite = false;
        ctr.AutoClose = false;
        ctr.TitleObjsSetActive(false);
        if (ctr.SelectMenuKind == MenuKind.DIARY)
        {
            SelectSubMenu();
            return;
        }
        Panel.Hide(() =>
        {
            Carousel.SetActiveObjects(false, skipDiary: false);
            SelectSubMenu();
        });
    }

    public override void OnStateExit()
    {
        ClosingSave.Release();
        if (!ctr.GoToTitle) QuendPluginIF.Orvel_MenuPcsSubMenuFlgSet(false);
    }

    public void SelectSubMenu() => StartRoutine(SelectSubMenuCo());

    public void CloseState() => GoTo(Step.SELECT);

    /// <summary>The usual way back to the ring.</summary>
    public void ShowAnimeEndCloseState()
    {
        // Screens also report their end when they go with the world map.
        if (!IsRunning) return;
        Carousel.SetActiveObjects(true, skipDiary: false);
        ctr.ChangeWorldMapIconGrayScale();
        // Whoever comes from the friends screen has seen the new followers.
        ctr.ReadNewFollower();
        ctr.UpdateNewFriendIcon();
        Play(SE.MENU_CLOSE);
        Panel.Show(() =>
        {
            ctr.TitleObjsSetActive(true);
            CloseState();
        });
    }

    /// <summary>The members' screen has closed.</summary>
    /// <param name="worldMapCloseFlg">A member sets out, and the menu closes too.</param>
    public void CloseGoOut(bool worldMapCloseFlg)
    {
        if (!worldMapCloseFlg)
        {
            ShowAnimeEndCloseState();
            return;
        }
        World.Routines.Start(ResumePoint.SaveDeparture());
        ctr.ChangeWorldMapIconGrayScale();
        uiCtr.FadeFinished = false;
        ctr.AutoClose = true;
        ctr.TitleObjsSetActive(true);
        GoTo(Step.CLOSE);
    }

    protected override void OnDestroyed()
    {
        autoSaveSeq?.ClearAllActions();
        if (!ctr.Fsm.IsCurrentState(Step.SUBMENU)) return;
        OnStateExit();
        if (ctr.SelectMenuKind is MenuKind.FRIENDS or MenuKind.MULTIPLAYER) ConnectingDisplay.Hide();
    }

    IEnumerator SelectSubMenuCo()
    {
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        switch (ctr.SelectMenuKind)
        {
            case MenuKind.ADVENTURE: OpenGoAdventureMenu(); break;
            case MenuKind.FRIENDS: OpenFriendMenu(); break;
            case MenuKind.DIARY: OpenDiary(); break;
            case MenuKind.LETTER when CheckCaravan(): OpenLetterMenu(); break;
            case MenuKind.OPTIONS: OpenOptionsMenu(); break;
            case MenuKind.SAVE_LOAD: OpenSaveLoadMenu(); break;
            case MenuKind.MULTIPLAYER: OpenMultiMatchingSelectMenu(); break;
            default: ShowAnimeEndCloseState(); break;
        }
    }

    void OpenGoAdventureMenu()
    {
        ApplicationController.Instance?.UpdateImitationOpenFlg();
        if (UIController.charaSelectController is null) Loader.InitCharacterSelect(Parent, OpenGoAdventure);
        else OpenGoAdventure();
    }

    void OpenGoAdventure()
    {
        if (UIController.charaSelectController is not { } members)
        {
            ShowAnimeEndCloseState();
            return;
        }
        members.Owner.Parent?.Active = true;
        members.InitStart(CloseGoOut);
    }

    void OpenLetterMenu()
    {
        if (UIController.letterMenu is not { } letters)
        {
            Loader.InitLetter(Parent, ShowAnimeEndCloseState);
            return;
        }
        letters.Owner.Active = true;
        letters.OnWorldMapMenuOpen(ShowAnimeEndCloseState);
    }

    void OpenOptionsMenu()
    {
        if (UIController.OptionsMenu is null) Loader.InitOptionMenu(Parent, OpenOptions);
        else OpenOptions();
    }

    void OpenOptions()
    {
        if (UIController.OptionsMenu is not { } options)
        {
            OnCloseOptionMenu();
            return;
        }
        options.SetCloseCallBack(OnCloseOptionMenu);
        options.StartInit();
        options.Owner.Active = true;
    }

    void OnCloseOptionMenu()
    {
        Carousel.MoveOptionMenuModel(false, null);
        ShowAnimeEndCloseState();
        DropUnwantedInvitation();
    }

    void OpenSaveLoadMenu()
    {
        if (UIController.SaveLoadMenu is null) Loader.InitSaveLoad(Parent, OpenSaveLoad, ctr.SaveLoadCams);
        else OpenSaveLoad();
    }

    void OpenSaveLoad()
    {
        var mode = ctr.SaveLoadAutoOpen ? TakeAutoOpenMode() : SaveLoadController.MenuMode.SAVE_LOAD;
        continuesGame = mode == SaveLoadController.MenuMode.LOAD_ONLY;
        if (UIController.SaveLoadMenu is not { } windows)
        {
            OnCloseSaveLoad();
            return;
        }
        windows.SetMenuMode(mode);
        Carousel.MoveSaveLoadModel(true, OnCloseSaveLoad);
    }

    SaveLoadController.MenuMode TakeAutoOpenMode()
    {
        var app = ApplicationController.Instance!;
        var mode = app.GetClearSaveAutoOpenFlg() ? SaveLoadController.MenuMode.SAVE_ONLY
            : app.GetSaveLoadAutoOpenFlg() ? SaveLoadController.MenuMode.LOAD_ONLY
            : SaveLoadController.MenuMode.SAVE_LOAD;
        app.SetClearSaveAutoOpenFlg(false);
        app.SetSaveLoadAutoOpenFlg(false);
        ctr.SaveLoadAutoOpen = false;
        return mode;
    }

    void OnCloseSaveLoad()
    {
        Carousel.MoveSaveLoadModel(false, null);
        if (ctr.GoToTitle)
        {
            OrvelEngine.Instance?.RequestGoToTitle();
            return;
        }
        // A continued game arrives with the pad switched off.
        PadController.Instance?.ActivateInput();
        // Who continues wants to travel on. Without a leader he can't, and finds one in the ring, which the load window had turned.
        if (continuesGame) Carousel.SetPos((int)MenuKind.ADVENTURE);
        if (IsRunning) CloseGoOut(continuesGame && CheckCaravan());
        ctr.waitCheckNoticeInvite = false;
        DropUnwantedInvitation();
    }

    // The options, or those of a game that was loaded, may have switched the notice off.
    void DropUnwantedInvitation()
    {
        if (!ctr.NoticeInviteFlag || ApplicationController.Instance?.Get_OptInvitationNotice() != 0) return;
        ctr.SetNoticeInviteFlag(false);
        UIController.multiMatchingSelectMenu?.SetInvited(false);
    }
}

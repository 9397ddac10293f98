/*
 * Brings the world map's screens from their bundles and hands them to their controllers' slots.
 * The Init methods choose a ScreenSource and a finishing step; Load runs the source's Bring as a
 * routine, and Register then fills the slot where one is kept here. LoadOnce reuses a screen whose
 * slot is taken, while LoadAnew makes a fresh copy at each call. InitCharacterSelect and
 * InitMonomaneSelect also set parentTree, under which later screens without a parent argument are
 * put.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.Foundation;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Foundation.YieldoManager;

namespace Velmor.Game.WorldMap;

// The screens that open from the world map. A callback runs also when its screen is missing from the content: the screen's slot in
// UIController is then still empty. It doesn't run when the parent has gone meanwhile.
partial class WorldMapAssetLoader
{
    /// <summary>
    /// A load with this mask ends when a script is loaded or the game is reset, and its callback
    /// then doesn't run.
    /// </summary>
    const DisposeMask WithScript = DisposeMask.OnLoadScript | DisposeMask.OnResetGame;

    /// <summary>Where the last screen of the members was put; the screens without a parent of their own follow it.</summary>
    SceneObject? parentTree { get => field.OrNull(); set; }

    /// <summary>
    /// The copy arrives asleep so that OpenLetters can set its texts before its hooks run.
    /// </summary>
    public void InitLetter(SceneObject? parent, Action? closeCallback) =>
        StartYieldo(ScreenSource.Letter.Bring(parent, screen => OpenLetters(screen, closeCallback), isAsleep: true), WithScript);

    public void InitMultiMatchingSelect(SceneObject? parent, Action? loadedCallback) =>
        LoadOnce<MultiMatchingSelectMenuUI>(ScreenSource.MatchingSelect, parent, loadedCallback);

    public void InitMultiMatchingMakeRoom(SceneObject? parent, Action? loadedCallback) =>
        LoadOnce<MultiMatchingMakeRoomUI>(ScreenSource.MakeRoom, parent, loadedCallback);

    public void InitMultiMatchingSelectRoom(SceneObject? parent, Action? loadedCallback) =>
        LoadOnce<MultiMatchingRoomSelectUI>(ScreenSource.SelectRoom, parent, loadedCallback);

    public void InitMultiMatchingQuickMatching(SceneObject? parent, Action? loadedCallback) =>
        LoadOnce<MultiMatchingQuickMatchingUI>(ScreenSource.QuickMatching, parent, loadedCallback);

    public void InitMultiMatchingHistory(SceneObject? parent, Action? loadedCallback) =>
        LoadOnce<MultiMatchingHistoryUI>(ScreenSource.MatchingHistory, parent, loadedCallback);

    public void InitFriend(SceneObject? parent, Action? loadedCallback) => LoadOnce<FriendUI>(ScreenSource.Friend, parent, loadedCallback);

    /// <summary>
    /// The screen is handed over switched off, with its cameras already set. No slot is filled
    /// here.
    /// </summary>
    public void InitSaveLoad(SceneObject? parent, Action? callback, UI3DCamera[] cameras) => Load(ScreenSource.SaveLoad, parent, screen =>
    {
        screen?.GetInChildren<SaveLoadController>(includeInactive: true)?.SetCamera(cameras);
        screen?.Active = false;
        callback?.Invoke();
    });

    public void InitOptionMenu(SceneObject? parent, Action? callback) =>
        Load(ScreenSource.Options, parent, _ => callback?.Invoke(), WithScript);

    public void InitCharacterSelect(SceneObject? parent, Action? callback)
    {
        // Set before the load, so that a screen asked for in the meantime already finds its
        // parent.
        parentTree = parent;
        Load(ScreenSource.CharacterSelect, parent, screen =>
        {
            Register<CharaSelectController>(screen)?.Owner.AddOnDestroyCallback(
                _ => World.Log.Info("UIController.charaSelectController OnDestroy"));
            callback?.Invoke();
        });
    }

    public void InitMonomaneSelect(SceneObject? parent, Action? callBack)
    {
        parentTree = parent;
        LoadAnew<MonomaneUIController>(ScreenSource.Monomane, parent, callBack);
    }

    /// <summary>The screen is the same for every slot of the caravan, and never asks for the village.</summary>
    public void InitCharacterMake(int caravanNo, bool isInputVillage, Action? callback) =>
        LoadAnew<CharaMakeController>(ScreenSource.CharacterMake, parentTree, callback);

    public void InitInformation(SystemInformationResponse response, Action? closeCallback) =>
        Load(ScreenSource.Information, parentTree, screen =>
        {
            screen?.Active = true;
            // A missing window counts as closed at once, or whoever waits for its closing would
            // wait forever.
            if (screen?.Get<InformationController>() is { } window) window.ShowInformation(response, closeCallback);
            else closeCallback?.Invoke();
        });

    /// <summary>
    /// Switched on before the callback, because TutorialOpener looks for UIController.TutorialUI as
    /// soon as that has run.
    /// </summary>
    public void InitTutorial(SceneObject? parent, Action? callback) => Load(ScreenSource.Tutorial, parent, screen =>
    {
        screen?.Active = true;
        callback?.Invoke();
    });

    public void InitDiary(SceneObject? parent, Action? callback)
    {
        World.Log.Info("<color=red>[InitDiary]</color>");
        Load(ScreenSource.Diary, parent, screen =>
        {
            var diary = Register<DiaryController>(screen);
            // Fills the rows only if there are none yet and calls back at once, within the same
            // frame. With no rows to be had, the diary gets an empty list.
            LoadDiaryMasterData(() =>
            {
                diary.OrNull()?.SetEventEpisodeIDData(MasterDataManager.Instance?.DiaryEntryData ?? []);
                callback?.Invoke();
            });
        }, WithScript);
    }

    /// <summary>Gives a screen's controller the slot of its class, until it is destroyed.</summary>
    static T? Register<T>(SceneObject? screen) where T : Component
    {
        // Inactive children count too, since screens may be registered while switched off. When no
        // controller is found, the slot keeps what it held.
        if (screen?.GetInChildren<T>(includeInactive: true) is not { } controller) return null;
        SafeAccessor<T>.Instance = null;
        SafeAccessor<T>.Instance = controller;
        controller.Owner.AddOnDestroyCallback(_ => UIController.Leave(controller));
        return controller;
    }

    static void OpenLetters(SceneObject? screen, Action? closeCallback)
    {
        // Without a controller the letters count as closed, so the caller can go on.
        if (screen?.Get<LetterController>() is not { } letters)
        {
            closeCallback?.Invoke();
            return;
        }
        letters.InitGameText();
        screen.Active = true;
        letters.OnWorldMapMenuOpen(closeCallback);
        Register<LetterController>(screen);
    }

    /// <summary>
    /// The finishing step gets null when the template is missing, so each one has to cope with
    /// that.
    /// </summary>
    void Load(ScreenSource source, SceneObject? parent, Action<SceneObject?> finish, DisposeMask mask = DisposeMask.OnComplete) =>
        StartYieldo(source.Bring(parent, finish), mask);

    /// <summary>
    /// Doesn't look at the slot first: the newest copy takes it over.
    /// </summary>
    void LoadAnew<T>(ScreenSource source, SceneObject? parent, Action? callback) where T : Component => Load(source, parent, screen =>
    {
        Register<T>(screen);
        callback?.Invoke();
    });

    /// <summary>For the screens that stay, switched off, after their first use.</summary>
    void LoadOnce<T>(ScreenSource source, SceneObject? parent, Action? callback) where T : Component
    {
        // A screen that is already there stays under its first parent; the new parent is ignored
        // and the callback runs immediately.
        if (SafeAccessor<T>.Instance is not null)
        {
            callback?.Invoke();
            return;
        }
        // Two quick requests both find the slot empty and both load. The first copy to arrive
        // takes the slot, the second is destroyed, and both callbacks run.
        Load(source, parent, screen =>
        {
            // Another request may have brought the screen meanwhile.
            if (SafeAccessor<T>.Instance is null) Register<T>(screen);
            else screen?.Destroy();
            // Whoever opens the screen has to switch it on; the slot is filled by the time the
            // callback runs, if the controller was found.
            screen?.Active = false;
            callback?.Invoke();
        });
    }
}

using System.Collections;
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Map;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.Title;

/// <summary>Prepares the title, after the logo and after every game, and does what its menu is asked for.</summary>
public sealed class TitleController : Component
{
    const int kFADE_OUT_FRAME = 30;
    const int FadeInFrames = 30;
    const int MusicFadeFrames = 60;

    /// <summary>Of 1/60 s; the frames below are the game's, and a machine without sound comes to the title too.</summary>
    const int LastMusicFadeFrames = 20;

    const int MostLastMusicFrames = 15;
    const float soundVolume = 1;
    const string GameScene = "stg999map000";
    const string LogoScene = "Logo";

    /// <summary>Long enough ago that the world map asks for the day's notice.</summary>
    const string NeverNotified = "2000/01/01";

    const int LayersHiddenAfterContinue = 1 << 14 | 1 << 16 | 1 << 20;

    static readonly Vector3 CameraPosition = new(0, 1, -10);

    /// <summary>Where <see cref="OnClickDebug"/> leads.</summary>
    [Setting] string nextScene = "";

    TitleUI? titleUI;
    TermsController? termsController;
    TransferController? transferController;
    TitleMusic? music;
    bool isExistsSaveData;
    bool newGameReplaces;

    /// <summary>A title has been created: whatever belongs to the game before it has to end.</summary>
    public static event Action onAwake
    {
        add => Run.Current.Get<PlayBreaks>().TitleCreated += value;
        remove => Run.Current.Get<PlayBreaks>().TitleCreated -= value;
    }

    /// <summary>Null outside the title's scene.</summary>
    public static TitleController? Instance => Run.Current.Get<Shared>().Title.OrNull();

    static ApplicationController Application => ApplicationController.Instance!;

    /// <summary>An action runs, and the menu takes no other.</summary>
    bool isBusy
    {
        get;
        set
        {
            field = value;
            titleUI?.SetSubMenuOpenFlg(value);
        }
    }

    public void OnClickHandler(TitleUI.SelectType type)
    {
        if (isBusy)
        {
            World.Log.Warning("Click Cancel. Because of isBusy");
            return;
        }
        switch (type)
        {
            case TitleUI.SelectType.NewGame: OnClickNewGame(); break;
            case TitleUI.SelectType.Continue: OnClickContinueGame(); break;
            case TitleUI.SelectType.Credit: OnClickCredit(); break;
            case TitleUI.SelectType.Transfer: OnClickTransfer(); break;
        }
    }

    public void OnClickNewGame()
    {
        if (!Begin(newGameReplaces ? SE.DECISION : SE.NEW_GAME)) return;
        if (newGameReplaces)
        {
            DialogBoxController.EasyShow(
                GameTextManager.GetText(TitleText.NewGame_Confirm), GameTextManager.GetText(MenuText.Yes),
                GameTextManager.GetText(MenuText.No), StartGame, End, DialogBoxController.AndroidBackButtonAssign.Decline);
        }
        else if (isExistsSaveData) StartGame();
        else StartRoutine(LoadTermsCo());
    }

    public void StartGame()
    {
        Application.SetTutorialFlag(true);
        Application.InitOpenedTutorialFlag();
        ServiceManager.SetLastNotificationDate(NeverNotified);
        EnterGame(static () => OrvelEngine.Instance!.ChangeScript(OrvelScriptFile.kq44_1, isNewGame: 1, stageId: 0));
    }

    /// <summary>Leads to the world map, where the load window opens and switches the pad on again.</summary>
    public void OnClickContinueGame()
    {
        if (!Begin(SE.NEW_GAME)) return;
        EnterGame(static () =>
        {
            Current.MainCamera?.CullingMask &= ~LayersHiddenAfterContinue;
            OrvelEngine.Instance!.ChangeScript(OrvelScriptFile.world, isNewGame: 1, stageId: 0);
            Application.SetSaveLoadAutoOpenFlg(true);
            PadController.Instance?.DeactivateInput();
        });
    }

    public void OnClickDebug()
    {
        if (!Begin(SE.DECISION)) return;
        Application.LoadSlotNo = 0;
        Leave(nextScene, null);
    }

    /// <summary>Fades the music out for good, also where it was about to begin again.</summary>
    internal void EndMusic(int frames)
    {
        music = null;
        AudioManager.Instance?.FadeOutBgm(frames);
    }

    protected override void OnCreated()
    {
        if (Instance is { } former) former.Owner.Destroy();
        else MyTouchPad.SetUserControl(false);
        Run.Current.Get<Shared>().Title = this;
        PadController.Instance?.DeactivateInput();
        Run.Current.Get<PlayBreaks>().TitleCreated.Tell(World.Log, static listener => listener());
    }

    protected override void OnStarted() => StartRoutine(Prepare());

    protected override void OnFrame()
    {
        if (AudioManager.Instance is { } audio) music?.Update(audio);
    }

    static IEnumerator ResetPictureAndSound()
    {
        ApplicationController.SetQualitySettings(Application.Get_OptDrawingQuality());
        CameraProxy.SetClearColor(0, 0, 0);
        FadeManager.BlackOutScreen(0);
        // At the title's volume, what is left of the game's music would flare up.
        AudioManager.Instance?.FadeOutBgm(LastMusicFadeFrames);
        for (var frame = 0; frame < MostLastMusicFrames && AudioManager.Instance?.PlayingMusic.Any() == true; frame++) yield return null;
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.SetVolume(soundVolume, AudioManager.SoundVolumeType.BGM);
        AudioManager.Instance?.SetVolume(soundVolume, AudioManager.SoundVolumeType.SE);
        AudioManager.Instance?.SetVolume(soundVolume, AudioManager.SoundVolumeType.VOICE);
        // Who comes from a world map whose load window never showed has left its sounds off.
        AudioManager.Instance?.SetMute(AudioManager.SoundVolumeType.SE, false);
    }

    void EnterGame(Action arrived)
    {
        Application.ResetLoadSlot();
        EndMusic(MusicFadeFrames);
        Leave(GameScene, (_, _) =>
        {
            Application.ApplyVolumes();
            arrived();
        });
    }

    static void Leave(string scene, Action<Scene, LoadSceneMode>? arrived) => YieldoManager.RegisterYieldo(
        null, SceneLoader.LoadSceneWithFadeoutCo(scene, kFADE_OUT_FRAME, arrived), YieldoManager.DisposeMask.OnComplete);

    IEnumerator Prepare()
    {
        while (!UICommonResourceLoader.Instance.IsLoaded) yield return null;
        yield return ResetPictureAndSound();
        Application.ResetImitation();
        // A game that broke off behind the last fight would have the next one save over a slot in place of loading it.
        Application.SetClearSaveAutoOpenFlg(false);
        Application.SetClearSaveCaravanNo(-1);

        var file = new SaveFileCheck();
        isBusy = true;
        yield return file.InitializeSaveData();
        if (file.IsRefused)
        {
            AudioManager.Instance?.FadeOutBgm(MusicFadeFrames);
            SceneLoader.RegisterChangeSceneAsync(LogoScene, null, LoadSceneMode.Single);
            yield break;
        }
        isBusy = false;
        isExistsSaveData = file.HasSavedGame;
        newGameReplaces = file.NewGameReplaces;

        PadHelpControllerFast.Instance?.Init();
        NowLoadingIndicator.Instance?.Hide();
        Current.MainCamera?.Transform.Position = CameraPosition;
        Current.MainCamera?.Transform.Rotation = Quaternion.Identity;
        yield return ShowTitleScreen();
    }

    IEnumerator ShowTitleScreen()
    {
        yield return InitUI();
        FadeManager.FadeInScreen(FadeInFrames);
        AudioManager.Instance?.StopAndFreeAllSe(freeBgm: true);
        AudioManager.Instance?.TitleBgm();
        music = new TitleMusic();
        OrvelEngine.Instance?.InitEngineStatus();
        PadController.Instance?.ActivateInput();
    }

    IEnumerator InitUI()
    {
        yield return GameTextManager.LoadAllText();
        yield return TitleScreens.Make<TitleUI>(TitleScreens.TitleCanvas, made => titleUI = made);
        if (titleUI is null) yield break;
        titleUI.SetOnClick(OnClickHandler);
        titleUI.SetContinueButtonEnable(isExistsSaveData);
        titleUI.SetSelectType(isExistsSaveData ? TitleUI.SelectType.Continue : TitleUI.SelectType.NewGame);
    }

    /// <summary>False while another action runs.</summary>
    bool Begin(SE sound)
    {
        if (isBusy) return false;
        isBusy = true;
        AudioManager.Instance?.PlaySE(sound);
        return true;
    }

    void End() => isBusy = false;

    void OnClickCredit()
    {
        if (Begin(SE.DECISION)) titleUI?.ShowCreditSelectDialog(End);
    }

    void OnClickTransfer()
    {
        if (Begin(SE.DECISION)) StartRoutine(LoadTransferCo());
    }

    IEnumerator LoadTermsCo()
    {
        if (termsController is null)
            yield return TitleScreens.Make<TermsController>(TitleScreens.TermsCanvas, made => termsController = made);
        if (termsController is not { } terms)
        {
            End();
            yield break;
        }
        terms.InitView();
        DialogBoxController.EasyShow(GameTextManager.GetText(TermsText.Terms_Dialog), GameTextManager.GetText(TermsText.Terms_Check),
            () => terms.DisplayDialog(TermsDialog.OpenScene.TITLE, StartGame), DialogBoxController.AndroidBackButtonAssign.None);
    }

    IEnumerator LoadTransferCo()
    {
        if (transferController is null)
            yield return TitleScreens.Make<TransferController>(TitleScreens.TransferCanvas, made => transferController = made);
        if (transferController is null)
        {
            End();
            yield break;
        }
        transferController.Show(End);
    }

    sealed class Shared
    {
        internal TitleController? Title;
    }
}

using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>Shows the notices and logos of this start one after another, then leaves for the title.</summary>
public sealed class LogoController : Component
{
    const float FADE_TIME = 1;
    const float DISPLAY_TIME = 1;

    [Setting] bool skipLogoScene = false;
    [Setting] string loadingScene = "";
    [Setting] Image logo = null!;

    /// <summary>In the order of <see cref="LogoType"/>.</summary>
    [Setting] List<Sprite> logoList = [];

    [Setting] Image blackImage = null!;
    [Setting] AutoSaveInfoDialog autoSave = null!;

    /// <summary>What is still to be shown. The scene names those that come before the usual ones at a first start.</summary>
    [Setting] List<Status> statuses = [];

    public enum Status
    {
        None = 0,
        Caution = 1,
        PlayGuidLine = 2,
        AutoSave = 5,
        LogoZvek = 6,
    }

    public enum LogoType
    {
        Caution = 0,
        Zvek = 1,
    }

    public enum BootStatus
    {
        First = 0,
        /// <summary>The boot has found readable save data.</summary>
        Normal = 1,
        /// <summary>This scene has been shown in this run.</summary>
        Booted = 2,
    }

    public static BootStatus bootStatus
    {
        get => Run.Current.Get<Shared>().Status;
        set => Run.Current.Get<Shared>().Status = value;
    }

    public static bool isFirst => bootStatus != BootStatus.Booted;

    public void NextStatus()
    {
        if (statuses is not [var next, ..])
        {
            ChageNextScene();
            return;
        }
        statuses.RemoveAt(0);
        var close = GameTextManager.GetText(MenuText.Close);
        switch (next)
        {
            case Status.Caution:
                StartRoutine(DisplayLogoCo(LogoType.Caution, NextStatus));
                break;
            case Status.PlayGuidLine:
                DialogBoxController.EasyShow(GameTextManager.GetText(TitleText.Info_PlayGuidLine), close, NextStatus,
                    DialogBoxController.AndroidBackButtonAssign.None);
                break;
            case Status.AutoSave:
                autoSave.Owner.Active = true;
                // It asks not to close the game, so its button doesn't say "Close".
                AutoSaveInfoDialog.EasyShow(
                    GameTextManager.GetText(TitleText.Info_AutoSave), GameTextManager.GetText(MenuText.Load_Close), NextStatus,
                    AutoSaveInfoDialog.AndroidBackButtonAssign.None);
                break;
            case Status.LogoZvek:
                StartRoutine(DisplayLogoCo(LogoType.Zvek, NextStatus));
                break;
        }
    }

    public void ChageNextScene() => YieldoManager.RegisterYieldo(
        null, SceneLoader.LoadSceneWithFadeoutCo(loadingScene, 0, null), YieldoManager.DisposeMask.OnComplete);

    protected override void OnStarted()
    {
        if (skipLogoScene) SceneLoader.RegisterChangeSceneAsync(loadingScene, null, LoadSceneMode.Single);
        blackImage.Color = Color.Black;
        FadeManager.FadeInScreen(1);
        // Who has played before knows what the notices say.
        if (bootStatus == BootStatus.First) statuses.Add(Status.AutoSave);
        else statuses.Clear();
        statuses.Add(Status.LogoZvek);
        NextStatus();
        bootStatus = BootStatus.Booted;
    }

    IEnumerator DisplayLogoCo(LogoType type, Action onEnd)
    {
        logo.Sprite = logoList[(int)type];
        logo.SetNativeSize();
        FadeBlack(1, 0);
        yield return Wait.Seconds(World.Clock, FADE_TIME + DISPLAY_TIME);
        FadeBlack(0, 1);
        yield return Wait.Seconds(World.Clock, FADE_TIME);
        onEnd();
    }

    void FadeBlack(float from, float to) => Owner.Tween(from, to, FADE_TIME, alpha => blackImage.Color = new Color(0, 0, 0, alpha));

    sealed class Shared
    {
        internal BootStatus Status;
    }
}

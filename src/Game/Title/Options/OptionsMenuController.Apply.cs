/*
 * Puts a page's edits in force and saves them, in a routine that holds IsBlock so that a second
 * Apply is ignored. PutInForce does the work, behind a faded-in cover if the battle page's drawing
 * quality differs. Then the page is entered anew, and a follow-up such as leaving it runs last.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

// Putting a page in force. Another drawing quality is taken behind a cover, since the picture stumbles.
partial class OptionsMenuController
{
    const float FadeSeconds = 0.5f;
    const int CoveredFrames = 15;

    [Setting] CanvasGroup? fadeCanvaGroup;

    Action? applyCallback;
    Tween? fade;

    /// <summary>An <see cref="Apply"/> is under way.</summary>
    public bool IsBlock { get; private set; }

    /// <summary>The current page hears of an <see cref="Apply"/> first.</summary>
    public void SetApplyCallBack(Action? callback) => applyCallback = callback;

    public void Apply() => Apply(then: null);

    public void Fade(bool isIn, Action callback)
    {
        World.Log.Info($"Fade isIn:{isIn}");
        if (fadeCanvaGroup is null)
        {
            // Without a cover the callback runs at once, so FadeAndWait ends without waiting a
            // frame.
            callback();
            return;
        }
        // Touches are blocked from the start of a fade in, but freed only at the end of a fade
        // out.
        if (isIn) fadeCanvaGroup.BlocksTouches = true;
        fade = fadeCanvaGroup.FadeTo(isIn ? 1 : 0, FadeSeconds).On(TimeKind.Unscaled).Then(() =>
        {
            fadeCanvaGroup.BlocksTouches = isIn;
            World.Log.Info($"Fade End isIn:{isIn}");
            callback();
        });
    }

    void Apply(Action? then)
    {
        if (IsBlock) return;
        IsBlock = true;
        // The page number is taken here, so the routine keeps to this page.
        StartRoutine(ApplyCo(CurrentPageNo, then));
    }

    IEnumerator ApplyCo(int page, Action? then)
    {
        try
        {
            yield return PutInForce(page);
        }
        finally
        {
            // However it ends, neither block nor cover may stay.
            IsBlock = false;
            Uncover();
        }
        EnterPageAnew();
        if (then is null) yield break;
        while (dialog.IsUp) yield return null;
        // Waits for the language notice to be closed, as the follow-up may leave the menu.
        then();
    }

    IEnumerator PutInForce(int page)
    {
        var app = ApplicationController.Instance!;
        applyCallback?.Invoke();
        AudioManager.Instance?.PlaySE(SE.DECISION);
        // Has to be compared before Data.Apply, which makes both values equal.
        if (page == OptionMenuData.SoundPage && app.Get_LocalOptDisplayLanguage() != Data.DisplayLanguage) TellOfLanguage();

        var isBattlePage = page == OptionMenuData.BattlePage;
        if (isBattlePage && app.Get_OptDrawingQuality() != Data.DrawingQuality) yield return ApplyBehindCover(page);
        else Data.Apply(page);
        // Runs on the world's routines, not on this component's, which OnDisabled stops.
        World.Routines.Start(OptionsSave.Write());

        if (isBattlePage && !isOutGameMenu && UIController.toggleHUD is { } hud)
        {
            hud.DisplayOffScreenNavigators();
            hud.DisplayMinMap();
        }
    }

    void TellOfLanguage() => dialog.Show(
        GameTextManager.GetText(OptionText.ChangeLanguageConfirm), GameTextManager.GetText(MenuText.Close), null, static () => { }, null,
        DialogBoxController.AndroidBackButtonAssign.Accept);

    IEnumerator ApplyBehindCover(int page)
    {
        yield return FadeAndWait(isIn: true);
        // The change happens under the full cover, with 15 frames before it and 15 after.
        for (var frame = 0; frame < CoveredFrames; frame++) yield return null;
        Data.Apply(page);
        for (var frame = 0; frame < CoveredFrames; frame++) yield return null;
        yield return FadeAndWait(isIn: false);
    }

    IEnumerator FadeAndWait(bool isIn)
    {
        var hasEnded = false;
        Fade(isIn, () => hasEnded = true);
        while (!hasEnded) yield return null;
    }

    void Uncover()
    {
        // A fade still running would go on changing the alpha set below.
        fade?.Kill();
        fadeCanvaGroup?.Alpha = 0;
        fadeCanvaGroup?.BlocksTouches = false;
    }
}

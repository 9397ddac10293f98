/*
 * Runs the flat map's opening and closing as routines over many frames. Open prepares the areas
 * and starts Opening, which sets isOpen as its last step; Close clears isOpen first and starts
 * Closing, which switches the owner off and then runs the callback. The flag fadeLoad, set by
 * Open, picks the circle or the plain way for both. SetCurrentArea has to come before Open,
 * because the areas are set up from it. OnDisabled puts the shared states back, even if a routine
 * was broken off midway.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// Opening and closing: plainly, or behind a circle that closes around the player, as when the mayor shows the map.
partial class WorldMap2D
{
    const int FadeFrames = 30;
    const int BorderIn = 0;
    const int BorderOut = 1;
    const string Village = "village_0";
    const float SuspendSeconds = 2;
    const float ResumeSeconds = 0.4f;
    const string LastStream = "stream_2";
    const int LastStreamMusic = 125;
    const int MusicFadeFrames = 100;

    [Setting] WorldMap2DAnimeController animationController = null!;

    /// <summary>Null in a stage.</summary>
    [Setting] WorldMapUIController? worldMapUIController;

    Action? closeCallback;
    bool fadeLoad;
    bool hasSuspendedSounds;

    /// <summary>Where the player has clicked while the map went. He means what comes to light below it.</summary>
    Vector3? clicked;

    /// <param name="callback">Runs when the map has closed.</param>
    /// <param name="mayor">With the circle.</param>
    public void Open(Action? callback, bool mayor)
    {
        NowLoadingIndicator.Instance?.Hide();
        Events.Select(null);
        hasSuspendedSounds = Script == Village;
        if (hasSuspendedSounds) AudioManager.Instance?.SuspendSe(SuspendSeconds);

        Owner.Active = true;
        SetUpAreas();
        closeCallback = callback;
        fadeLoad = mayor;
        // A closing that still runs would otherwise switch the newly opened map off and run the
        // new callback.
        StopRoutines();
        StartRoutine(Opening());
    }

    public void Close()
    {
        // True only once Opening has finished, so the two routines don't overlap from here, and a
        // second call does nothing.
        if (!isOpen) return;
        if (IsDialogOpen) dialog.Close();
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        isOpen = false;
        // Forgets clicks made during the opening. Those that NoteClick records from now on are
        // handed on at the end of Closing.
        clicked = null;
        AudioManager.Instance?.PlaySE(SE.MENU_CLOSE);
        StartRoutine(Closing());
    }

    // The map may go with its scene at any moment.
    protected override void OnDisabled()
    {
        isOpen = false;
        UIController.SetInMenu(false);
        ResumeSounds();
        // The flag is taken back here if the routine that set it didn't get to its end.
        if (fadeLoad && FadeManager.Instance is not null) FadeManager.QuendSpotFadeFlgSet(false);
        fadeLoad = false;
        base.OnDisabled();
    }

    /// <summary>
    /// Lets at least 30 frames pass before it asks whether the fade still runs, then waits for as
    /// long as it does.
    /// </summary>
    static IEnumerator WaitForFade()
    {
        for (var frame = 0; frame < FadeFrames; frame++) yield return null;
        while (FadeManager.IsFadeOutExecuting()) yield return null;
    }

    /// <summary>
    /// Falls back to the origin if the player is gone, so the closing circle still has a centre.
    /// </summary>
    static Vector3 PlayerPosition => Player.GetMyPlayer()?.Transform.Position ?? default;

    /// <summary>
    /// With the mayor the screen is dark after CloseCircle, so the map comes up unseen and the fade
    /// then uncovers it.
    /// </summary>
    IEnumerator Opening()
    {
        if (fadeLoad) yield return CloseCircle();
        if (worldMapUIController is { } hud) yield return TakeBorderOut(hud);
        yield return animationController.Show();
        if (fadeLoad)
        {
            FadeManager.FadeInScreen(FadeFrames);
            yield return WaitForFade();
            FadeManager.QuendSpotFadeFlgSet(false);
        }

        PadHelpControllerFast.Instance?.SetText(PadHelpText.Worldmap_WorldMap, isAnim: false, isMobile: true);
        GrabFocus();
        UIController.SetInMenu(true);
        yearDialog.Active = true;
        areas[currentArea].GetButton().Select();
        // Last, because area clicks, the dialog and Close do nothing until this is true.
        isOpen = true;
    }

    /// <summary>
    /// Waits for the player without a time limit, and logs the error once, before the wait.
    /// </summary>
    IEnumerator CloseCircle()
    {
        UIController.toggleHUD?.Hide();
        if (Player.GetMyPlayer() is null) World.Log.Error("The flat map waits for the player, around whom its circle closes.");
        while (Player.GetMyPlayer() is null) yield return null;
        FadeManager.QuendSpotFadeFlgSet(true);
        FadeManager.FadeInQuendSpotScreen(PlayerPosition, FadeFrames);
        yield return WaitForFade();
    }

    static IEnumerator TakeBorderOut(WorldMapUIController hud)
    {
        AudioManager.Instance?.PlaySE(SE.MENU_OPEN);
        var isOut = false;
        // On false the routine ends here, since a wait for the callback might not end.
        if (!hud.AnimateBorder(BorderOut, () => isOut = true)) yield break;
        while (!isOut) yield return null;
    }

    IEnumerator Closing()
    {
        // A copy, because OnDisabled clears fadeLoad once the owner is switched off, and the
        // choice is needed again below that.
        var isFaded = fadeLoad;
        ResumeSounds();
        yield return isFaded ? HideBehindCircle() : HidePlainly();

        yearDialog.Active = false;
        Events.Select(null);
        // Nothing from here on yields, so the rest runs in the same step. The callback already
        // finds IsOpen() false.
        Owner.Active = false;
        worldMapUIController?.AnimateBorder(BorderIn, null);
        if (worldMapUIController is not null && clicked is { } place) GetTouchObjectRay.Instance?.CatchUp(place);
        if (isFaded) UIController.toggleHUD?.ShowTown();
        closeCallback?.Invoke();
    }

    IEnumerator HidePlainly()
    {
        // After the last stream's map, any music but number 125 fades out. The way with the circle
        // leaves the music alone.
        if (Script == LastStream && AudioManager.Instance is { } audio && audio.GetCurrentBgmNo() != LastStreamMusic)
            audio.FadeOutBgm(MusicFadeFrames);
        yield return animationController.Hide();
    }

    /// <summary>
    /// Darkens the screen first, so that the map goes unseen, and then opens the circle around the
    /// player.
    /// </summary>
    IEnumerator HideBehindCircle()
    {
        UIController.toggleHUD?.Hide();
        FadeManager.FadeOutScreen(FadeFrames);
        yield return WaitForFade();
        yield return animationController.Hide();
        FadeManager.FadeOutQuendSpotScreen(PlayerPosition, FadeFrames);
        yield return WaitForFade();
    }

    // A second click on the back button means nothing more.
    void NoteClick(PadController pad)
    {
        if (pad.GetTouchPosition(out var place) && Events.Hits.First(new(place.X, place.Y)).Object != backButton.Owner) clicked = place;
    }

    /// <summary>
    /// Clears the flag, so the second call, from OnDisabled after Closing, does nothing.
    /// </summary>
    void ResumeSounds()
    {
        if (hasSuspendedSounds) AudioManager.Instance?.ResumeSe(ResumeSeconds);
        hasSuspendedSounds = false;
    }
}

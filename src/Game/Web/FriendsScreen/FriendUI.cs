/*
 * Opens, runs and closes the friends screen. Show fills the card and the lists and starts Open
 * through Act, the one way into Busy and back to Choosing, in which alone input is taken. While
 * the player chooses, KeepListsFresh loads the lists again at intervals. Hide sends the profile
 * and fades out; switching the object off then leads to OnDisabled, which resets the state and
 * runs the close callback. The same end is reached when something else switches the screen off.
 */
using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Web;

/// <summary>The friends screen: the player's own card above the lists of friends, follows and followers.</summary>
public sealed partial class FriendUI : FocusObject
{
    public const int FOLLOW_MAX = 100;

    /// <summary>
    /// The background's share of a full fade: it stops at 0.6 while the contents reach 1.
    /// </summary>
    const float ShadeAlpha = 0.6f;
    const float FadeSeconds = 0.3f;

    /// <summary>Real seconds between two looks at the lists: others follow meanwhile, come and go.</summary>
    const float RefreshInterval = 10;

    [Setting] Image bg = null!;
    [Setting] CanvasGroup contents = null!;
    [Setting] Label playerName = null!;
    [Setting] Image charaFace = null!;
    [Setting] Label friendCode = null!;
    [Setting] Label comment = null!;
    [Setting] Button backButton = null!;
    [Setting] Button tutorialButton = null!;
    [Setting] PlatformIdPartsController? platformIdParts;

    Action? closeCallback;
    UserProfileData? userProfile;
    Tween? fade;
    Routine? refreshing;
    int commentId;
    Phase phase;
    bool isTutorial;

    enum Phase
    {
        Closed,

        /// <summary>The screen fades in, or an action of the player runs.</summary>
        Busy,
        Choosing,
        Closing,
    }

    /// <summary>
    /// The tutorial blocks on its own, beside the phase, because it can be opened while the phase
    /// is Choosing and then stay open.
    /// </summary>
    internal bool blockInput => phase != Phase.Choosing || isTutorial;

    /// <summary>Why the screen can't be used now.</summary>
    static TextId? Obstacle(bool hasLists) =>
        !NetworkManager.CheckNetwork() ? SystemText.A12
        : NetworkManager.IsClosed || !hasLists ? NetworkManager.Unreachable
        : NetworkManager.WebApi?.ForcedUpdateClient == true ? SystemText.A15
        : null;

    /// <param name="closeCallback">Runs once, when the screen has closed itself or is taken away.</param>
    public void Show(UserProfileData? profile, FriendLoadSequencer? loader, Action? closeCallback)
    {
        World.Log.Info($"<color=red>[FriendUI]</color>Show bBlockInput:{isTutorial} isTutorial:{isTutorial}");
        this.closeCallback = closeCallback;
        userProfile = profile;
        Owner.Active = true;
        // Ends what an earlier visit may have left running before the new one starts its own.
        StopRoutines();
        GrabFocus();
        ShowCard();
        ShowLists(loader);
        Act(Open(Obstacle(loader is not null)));
    }

    /// <summary>Sends what the player has changed on his card, and counts all relations as seen.</summary>
    /// <param name="hideEndCallback">Runs when the screen has gone, whatever takes it away.</param>
    public void Hide(Action? hideEndCallback)
    {
        if (!IsRunning)
        {
            hideEndCallback?.Invoke();
            return;
        }
        // Joined, not replaced: the callback given here runs first, then the one from Show.
        // OnDisabled runs both.
        closeCallback = hideEndCallback + closeCallback;
        // Blocks input during the fade, and keeps Unblock from going back to Choosing.
        phase = Phase.Closing;
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        SendProfile();
        NetworkManager.Database?.Friend.AlreadyRead();
        Fade(0).Then(() => Owner.Active = false);
    }

    public void OnClickBack()
    {
        Play(SE.CANCEL);
        Hide(null);
    }

    public void OpenTutorial(bool canClose, Action? callback)
    {
        World.Log.Info($"<color=red>[FriendUI]</color>OpenTutorial bBlockInput:{isTutorial} isTutorial:{isTutorial} canClose:{canClose}");
        // A second call while the tutorial is open is dropped, and its callback never runs.
        if (isTutorial) return;
        isTutorial = true;
        TutorialOpener.Open(this, TutorialController.TutorialKind.FRIEND, canClose, () =>
        {
            isTutorial = false;
            callback?.Invoke();
        });
    }

    protected override void OnCreated()
    {
        backButton.Clicked.Add(() => OnSelect((int)SelectType.Cancel));
        tutorialButton.Clicked.Add(AskForTutorial);
        ListenToLists();
        ListenToCard();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Lets the clean-up run once per visit; a screen that was never shown has nothing to undo.
        if (phase == Phase.Closed) return;
        phase = Phase.Closed;
        isTutorial = false;
        fade?.Kill();
        // The dialogs may already be gone when the whole scene is taken down, hence OrNull.
        selectCommnetDialog.OrNull()?.Owner.Active = false;
        friendInputCodeDialog.OrNull()?.Owner.Active = false;
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        // Comes last, so a callback that shows the screen again finds it reset, and nothing here
        // undoes the new visit.
        Callback.Take(ref closeCallback).Tell(World.Log, static callback => callback());
    }

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    static unsafe int LeadersModel()
    {
        // A negative slot is never passed to the native side; it gives model 0, as does a slot
        // without work data.
        var slot = OrvelEngine.GetTrgCaravanNo();
        var work = slot < 0 ? null : (CaravanWork*)QuendPluginIF.Orvel_GetCaravanWorkPtr(slot);
        return work is null ? 0 : work->m_base.m_model;
    }

    void AskForTutorial()
    {
        if (!blockInput) OpenTutorial(canClose: true, null);
    }

    void ShowCard()
    {
        // A missing or empty name in the profile falls back to the local player's name.
        playerName.SetLiteralText(userProfile?.name is { Length: > 0 } name ? name : ApplicationController.Instance!.Get_LocalPlayerName());
        charaFace.SetPlayerCharaFaceSpriteFromModel(LeadersModel());
        charaFace.Owner.Active = charaFace.Sprite is not null;
        friendCode.Text = userProfile?.user_id ?? "";
        commentId = userProfile?.comment_id ?? 0;
        comment.Text = UtilGameText.GetFriendComment(commentId);
        platformIdParts?.ResetPlatformIcon();
    }

    IEnumerator Open(TextId? obstacle)
    {
        bg.Color = Color.Black.WithAlpha(0);
        contents.Alpha = 0;
        var isShown = false;
        // The fade runs beside this routine. With an obstacle, the message appears at once and its
        // end closes the screen; otherwise the routine, and so the block, lasts at least until the
        // fade is done.
        Fade(1).Then(() => isShown = true);
        if (obstacle is { } reason)
        {
            yield return Tell(GameTextManager.GetText(reason), MenuText.Close);
            OnClickBack();
            yield break;
        }
        // Only the first visit shows it.
        OpenTutorial(canClose: false, null);
        while (!isShown) yield return null;
    }

    Tween Fade(float share)
    {
        // Two fades at once would pull the same alphas in different directions, such as when Hide
        // comes while the screen still fades in.
        fade?.Kill();
        return fade = Owner.Sequence().Append(bg.FadeTo(share * ShadeAlpha, FadeSeconds)).Join(contents.FadeTo(share, FadeSeconds));
    }

    /// <summary>Blocks the screen for as long as an action runs, however it ends.</summary>
    void Act(IEnumerator action)
    {
        phase = Phase.Busy;
        // No refresh may replace the lists while an action holds one of their rows.
        World.Routines.Stop(refreshing);
        cursor.Hide();
        var running = StartRoutine(action);
        StartRoutine(Unblock());

        IEnumerator Unblock()
        {
            // An action can end without waiting at all, and is then already done here.
            if (!running.IsDone) yield return running;
            // The press that has ended the action is not meant for the screen.
            yield return null;
            // The action may have closed the screen, or it was taken away; only an untouched Busy
            // goes back to Choosing.
            if (phase != Phase.Busy) yield break;
            phase = Phase.Choosing;
            PadHelpControllerFast.Instance?.SetText(PadHelpText.Friend_ShowFriend, isAnim: false, isMobile: true);
            // Act has hidden the cursor, and the action may have changed the selection through
            // UpdateFriendUI.
            MoveCursor(selectIndex);
            // Started anew after each action, so the first refresh comes a full interval after it.
            refreshing = StartRoutine(KeepListsFresh());
        }
    }

    /// <summary>Runs while the player chooses. What fails changes nothing.</summary>
    IEnumerator KeepListsFresh()
    {
        while (true)
        {
            yield return Wait.RealSeconds(World.Clock, RefreshInterval);
            // Skips a round, but doesn't end the loop, while there is no sequencer or the tutorial
            // is open.
            if (NetworkManager.Sequencer is not { } hub || blockInput) continue;
            hub.LoadFriendLists(reload: true);
            var loader = hub.FriendLoad!;
            yield return loader.Await();
            // Asked again, as the tutorial may have been opened during the load. A failed load
            // keeps the old lists until the next round.
            if (!blockInput && loader.Load == InitStatus.Progress.Success) RefreshLists(loader);
        }
    }
}

/*
 * Shows one letter, fades it in and out, and lets the player take its gift, answer it or go back.
 * LetterController calls SetMessage, which fills the view and marks the letter read, and then
 * ShowAnim; from then on phase decides which input counts. While a reply is written,
 * LetterReplyController has control and comes back through the three actions set in OnStarted.
 * Close fades out, switches the view off and gives the letter to onCloseCallback.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.LetterUtils;

namespace Velmor.Game.Caravan;

/// <summary>Shows a letter. A list of items below it offers what can go with the reply.</summary>
public sealed partial class LetterContentView : CaravanView
{
    const float FadeSeconds = 0.5f;

    /// <summary>The mascot doesn't sign.</summary>
    const int UnnamedSender = 19;

    [Setting] LetterReplyController replyController = null!;
    [Setting] Label contentText = null!;
    [Setting] Label senderText = null!;
    [Setting] Label subjectText = null!;
    [Setting] Button replyButton = null!;
    [Setting] Button backButton = null!;
    [Setting] CanvasGroup contentCanvasGroup = null!;

    Letter? currentLetter;
    Action<Letter>? onCloseCallback;
    Tween? seq;
    Phase phase;

    /// <summary>
    /// Runs from Hidden through Opening, Reading and Closing back to Hidden; Replying branches off
    /// from Reading and returns there or goes on to Closing.
    /// </summary>
    enum Phase
    {
        Hidden,
        Opening,
        Reading,
        Replying,
        Closing,
    }

    public void SetOnCloseCallback(Action<Letter>? action) => onCloseCallback = action;

    public void ReplyControllerSetOnWorldMap(bool onWorldMap) => replyController.onWorldMap = onWorldMap;

    public void SetMessage(Letter letter)
    {
        currentLetter = letter;
        OpenLetter(letter.id);
        // OpenLetter gets only the id, so the object that the list holds is marked here as well.
        letter.read = true;
        UpdateMessage();
        if (letter.reply) replyController.OpenSentMenu(letter);
        else replyController.Owner.Active = false;
        if (letter.senderID == UnnamedSender) senderText.Text = "";
        else senderText.SetGameText(LetterText.Content_From, letter.sender);
        subjectText.SetLiteralText(letter.subject);
    }

    public void UpdateMessage()
    {
        if (currentLetter is not { } letter) return;
        // Fetched again on every call, with empty text and no replies when the engine isn't there.
        letter.content = OrvelEngine.Instance?.GetLetter(letter.messageID) ?? "";
        letter.replies = OrvelEngine.Instance?.GetLetterReplies(letter.messageID) ?? [];
        contentText.SetLiteralText(letter.content);
        ShowAttachment(letter);
        replyButton.Owner.Active = letter.AwaitsReply;
        ShowGuide((letter.AwaitsReply, HoldsGift(letter)) switch
        {
            (true, true) => PadHelpText.Letter_SendItem,
            (true, false) => PadHelpText.Letter_SendNoItem,
            (false, true) => PadHelpText.Letter_Replied_NoItem,
            (false, false) => PadHelpText.Letter_Replied,
        });
    }

    public void ShowAnim()
    {
        // A fade under way isn't started over.
        if (phase is Phase.Opening or Phase.Closing) return;
        phase = Phase.Opening;
        GrabFocus();
        Fade(from: 0, to: 1).Then(() =>
        {
            phase = Phase.Reading;
            backButton.Owner.Active = true;
        });
    }

    public void Close()
    {
        if (phase is Phase.Hidden or Phase.Closing) return;
        phase = Phase.Closing;
        Fade(from: 1, to: 0).Then(() =>
        {
            // Switched off before the callback, in which LetterController opens the list.
            Owner.Active = false;
            if (currentLetter is { } letter) onCloseCallback?.Invoke(letter);
        });
    }

    public void ActivateReplyController()
    {
        if (phase != Phase.Reading || currentLetter is not { AwaitsReply: true } letter) return;
        Play(SE.DECISION);
        // From here on OnFrame leaves the pad alone, until LeaveReply returns to Reading.
        phase = Phase.Replying;
        replyButton.Owner.Active = false;
        takeItemButton.Owner.Active = false;
        replyController.Reply(letter);
    }

    public void BackAction()
    {
        // An unsent reply deals with going back itself; once it is sent, going back closes the
        // letter.
        if (phase == Phase.Replying && !replyController.ReplySent)
        {
            replyController.BackAction();
            return;
        }
        Play(SE.CANCEL);
        Close();
    }

    /// <summary>Shows the letter as answered.</summary>
    public void OnReply()
    {
        // Set before UpdateMessage, which draws the letter from its present state.
        currentLetter?.reply = true;
        UpdateMessage();
    }

    protected override void OnStarted()
    {
        replyButton.Clicked.Add(ActivateReplyController);
        takeItemButton.Clicked.Add(TakeItem);
        backButton.Clicked.Add(BackAction);
        // Close works straight from Replying; OnDisabled then puts the reply view away.
        replyController.SetReplyConfirmAction(Close);
        replyController.SetReplyCancelAction(() =>
        {
            LeaveReply();
            UpdateMessage();
        });
        replyController.SetBackLetterListAction(() =>
        {
            LeaveReply();
            Close();
        });
    }

    protected override void OnFrame()
    {
        if (phase != Phase.Reading || notice.IsUp || Pad is not { } pad) return;
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A)) Confirm();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_X)) TakeItem();
        else if (pad.IsButtonDown(BackButtons)) BackAction();
    }

    protected override void OnDisabled()
    {
        seq?.Kill();
        notice.Withdraw();
        if (phase != Phase.Hidden) replyController.Owner.Active = false;
        // Without this, a view switched off during a fade would stay at Opening or Closing, and
        // the next ShowAnim would return at once.
        phase = Phase.Hidden;
        base.OnDisabled();
    }

    void Confirm()
    {
        // The same press answers a letter that awaits a reply and closes any other.
        if (currentLetter is { AwaitsReply: true })
        {
            ActivateReplyController();
            return;
        }
        Play(SE.DECISION);
        Close();
    }

    void LeaveReply()
    {
        replyController.Owner.Active = false;
        phase = Phase.Reading;
    }

    /// <summary>
    /// Kills the fade before it, so that two don't write the alpha at once. The back button stays
    /// hidden until the fade of ShowAnim is over.
    /// </summary>
    Tween Fade(float from, float to)
    {
        seq?.Kill();
        backButton.Owner.Active = false;
        contentCanvasGroup.Alpha = from;
        return seq = contentCanvasGroup.FadeTo(to, FadeSeconds);
    }
}

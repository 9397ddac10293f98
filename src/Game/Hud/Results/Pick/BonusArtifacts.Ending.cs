using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.Hud;

// The button Next, its questions, and the end of the page.
partial class BonusArtifacts
{
    const float ClosingSeconds = 2;

    bool showSkipDialog;

    public void NextClick()
    {
        if (showSkipDialog || mode == Mode.CLOSE || (IsChoosing && !TakesPress())) return;
        if (mode == Mode.CLOSE_WAIT) CloseRoomPick();
        else if (turns is not null) NextClickForMulti(skip: false);
        // While its question shrinks away the button can be clicked again.
        else if (mode != Mode.WAIT) NextClickForSingle(skip: false);
    }

    void Give(int item)
    {
        offer.Held = 0;
        if (item > RewardList.LastArtifact) OrvelEngine.Instance?.AddItem(item, 1);
        else OrvelEngine.Instance?.AddArtifact(item);
        UIController.findNotices?.OnGiven();

        // The save from the beginning of the result holds another treasure, for who leaves without a choice.
        World.Routines.Start(ResumePoint.SaveVictory());
    }

    void NextClickForSingle(bool skip)
    {
        mode = Mode.WAIT;
        HideCursor();
        if (selectCancel || !(skip || (selectSlotId >= 0 && offer.IsOffered(selectSlotId))))
        {
            AskToFinish(EndPick);
            return;
        }
        if (!skip)
        {
            PlaySE(SE.BONUS_DECISION);
            Give(offer[selectSlotId]);
        }
        EndPick();
    }

    void AskToFinish(Action finish)
    {
        PlaySE(SE.DECISION);
        HideGuide();
        EasyShow(GameTextManager.GetText(ResultText.FinishItemSelection), GameTextManager.GetText(MenuText.Yes),
            GameTextManager.GetText(MenuText.No), finish, ReturnToSlots, AndroidBackButtonAssign.Decline);
    }

    void ReturnToSlots()
    {
        // The turn may have ended while the question shrank away.
        if (turns is { IsChoosing: false }) return;
        mode = Mode.NEXT;
        ShowGuide();
        Silently(ButtonBClick);
    }

    void ShowSkipDialog()
    {
        if (showSkipDialog) return;
        showSkipDialog = true;
        HideCursor();
        EasyShow(GameTextManager.GetText(ResultText.ArtifactSelect_Skip), GameTextManager.GetText(MenuText.Close), Skip,
            AndroidBackButtonAssign.Accept);
    }

    void Skip()
    {
        showSkipDialog = false;
        if (turns is not null) NextClickForMulti(skip: true);
        else NextClickForSingle(skip: true);
    }

    void EndPick()
    {
        nextButton.Owner.Active = false;
        HideCursor();
        HideGuide();
        DisableSlots();
        mode = Mode.CLOSE;
        StartRoutine(WaitBeforeEnd());
    }

    void DisableSlots()
    {
        foreach (var slot in slots) slot.DisableSlot();
    }

    IEnumerator WaitBeforeEnd()
    {
        closeArtifact.Tell(World.Log, static close => close());
        yield return Wait.Seconds(World.Clock, ClosingSeconds);
        Owner.Active = false;
        try
        {
            Ended.Raise();
        }
        finally
        {
            // Whatever goes wrong here, the core must not wait for ever.
            OrvelEngine.Instance?.EndBonus();
        }
    }
}

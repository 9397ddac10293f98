using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Session;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.Hud;

// While the mascot brings letters. In a room only the host reads them, and the others wait.
partial class ToggleHUD
{
    const float AutoAdvanceSeconds = 1;

    [Setting] UIChatController? uIChatController;

    Tween? autoAdvance;

    [Setting] public LetterWaitController? letterWaitController { get; private set; }

    public bool IsZibLetter
    {
        get;
        private set
        {
            field = value;
            if (!value) autoAdvance?.Kill();
        }
    }

    bool IsChatOpen => uIChatController is { Owner.Active: true };

    /// <summary>Closes the phrases without a sound.</summary>
    public void CloseChat() => uIChatController?.CloseChatList(isOpenMenu: true);

    public void ShowLetterWaitGauge(bool isShow)
    {
        letterWaitController?.Owner.Active = isShow;
        if (isShow) letterWaitController?.ShowWaitGauge();
    }

    /// <summary>Tells a guest that the host is reading.</summary>
    /// <param name="isWait">The guest's messages go on by themselves.</param>
    public void WaitZibLetter(bool isWait)
    {
        if (RoomManager.IsSingleMode || RoomManager.GetParser() is not { Owner: { } host } room) return;
        if (NetworkManager.UserId == UserManager.IdFormat(host.user_id)) return;

        var seat = Array.FindIndex(room.CurrentMember?.members ?? [], member => member?.user_id == host.user_id);
        PlayersUI.Instance?.ShowZibLetterWait(PlayersUI.getPlayerUIindex(seat));
        DisplayChatButton(true);
        if (isWait) AutoLetterEnd();
    }

    /// <summary>Presses A once a second until the mascot has gone.</summary>
    public void AutoLetterEnd()
    {
        autoAdvance?.Kill();
        if (IsZibLetter) autoAdvance = Owner.CallLater(AutoAdvanceSeconds, AdvanceLetter);
    }

    void AdvanceLetter()
    {
        if (displayed && !IsChatOpen) PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_A);
        autoAdvance = Owner.CallLater(AutoAdvanceSeconds, AdvanceLetter);
    }
}

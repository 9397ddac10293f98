using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The player's fixed phrases, in pages. The member can walk on while it is open.</summary>
public sealed class UIChatController : FocusObject
{
    const int CHAT_LIST_ROW = 3;
    const int CHAT_LIST_COL = 2;
    const int PAGE_CHAT_COUNT = CHAT_LIST_ROW * CHAT_LIST_COL;
    const float PLAYER_STANDBY_POSY = 250;

    [Setting] Transform chatList = null!;
    [Setting] Ui.ObjectUI.SnapScrollRect snapScrollRect = null!;
    [Setting] MovingCursor cursor = null!;
    [Setting] Button prevButton = null!;
    [Setting] Button nextButton = null!;

    /// <summary>By slot: page after page, each in reading order.</summary>
    [Setting] ChatItemController[] entries = [];

    Vector3 m_vOrgPos;

    public bool isEnabled => Owner.Active;

    public int currentPage { get; private set; }

    /// <summary>The entry on the page.</summary>
    public int selectIndex { get; private set; }

    int PageCount => entries.Length / PAGE_CHAT_COUNT;

    ChatItemController Selected => entries[currentPage * PAGE_CHAT_COUNT + selectIndex];

    /// <summary>Shows a phrase in the own window, and sends its id: each member reads it in his own language.</summary>
    /// <param name="index">The window for a player without a seat.</param>
    public static void SendChatMessage(int index, int chatId)
    {
        if (GameTextManager.GetText(GameTextType.Chat, chatId) is not { Length: > 0 } text) return;
        var own = Player.GetMyPlayer();
        var window = own is { PlayerId: >= 0 } ? own.PlayerId : index;
        MessageFactory.Instance?.OpenWindow(window, 0, text, isChatMessage: true);
        CharacterMessages.NotificationChatMessage(own?.ObjAdapter, chatId, 0, 0);
    }

    public void OpenChatList()
    {
        if (UIController.toggleHUD?.IsHUDOn() != true) return;
        Owner.Active = true;
        Play(SE.WIN_OPEN);
        GrabFocus();
        PadController.Instance?.SetInChat(true);
        foreach (var (slot, entry) in entries.Index())
            entry.SetText(slot, ApplicationController.Instance?.Get_OptFixedFormChat(slot) ?? byte.MaxValue, SelectChatItem);
        ChatListPosADJ();
        cursor.MoveTo(Selected);
    }

    /// <param name="isOpenMenu">The list gives way to something else, without a sound.</param>
    public void CloseChatList(bool isOpenMenu)
    {
        if (!isOpenMenu) Play(SE.WIN_CLOSE);
        Owner.Active = false;
    }

    public void SelectChatItem(int slotNo, int chatmasterId)
    {
        UIController.toggleHUD?.HidePadHelp();
        UIController.bonusMissionHUD?.HideBonusAnim();
        (currentPage, selectIndex) = Math.DivRem(slotNo, PAGE_CHAT_COUNT);
        Play(SE.DECISION);
        SendChatMessage(0, chatmasterId);
        CloseChatList(isOpenMenu: false);
    }

    public void PrevPage() => Select(currentPage - 1, selectIndex);

    public void NextPage() => Select(currentPage + 1, selectIndex);

    public void MoveUpSelect() => Select(currentPage, selectIndex - CHAT_LIST_COL);

    public void MoveDownSelect() => Select(currentPage, selectIndex + CHAT_LIST_COL);

    public void MoveLeftSelect() => ChangeColumn(-1);

    public void MoveRightSelect() => ChangeColumn(1);

    /// <summary>The list stands above the panel of a party that gets ready, and above what somebody says.</summary>
    public void ChatListPosADJ()
    {
        var isPlaceTaken = PlayersUI.Instance?.IsPlayerStandByMode() == true || MessageFactory.Instance?.StandsBelow == true;
        chatList.LocalPosition = isPlaceTaken ? m_vOrgPos with { Y = PLAYER_STANDBY_POSY } : m_vOrgPos;
    }

    protected override void OnCreated()
    {
        m_vOrgPos = chatList.LocalPosition;
        prevButton.Clicked.Add(PrevPage);
        nextButton.Clicked.Add(NextPage);
        // Pages are also turned by swiping.
        snapScrollRect.ActionLerpToPage = page =>
        {
            currentPage = page;
            cursor.MoveTo(Selected);
        };
    }

    protected override void OnFrame()
    {
        // Somebody may begin to speak while it is open.
        ChatListPosADJ();
        if (!CanControl() || PadController.Instance is not { } pad) return;
        // The A that reads on says nothing, and a tap beside the phrases is an A too.
        var isMeantHere = World.Get<InputState>().LastDevice != InputDevice.Pointer && MessageFactory.Instance?.AwaitsA != true;
        if (pad.WantsToDecide && isMeantHere) Selected.Choose();
        else if (pad.WantsBack) CloseChatList(isOpenMenu: false);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_L)) PrevPage();
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_R)) NextPage();
        else Move(pad.Direction);
    }

    protected override void OnDisabled()
    {
        PadController.Instance?.SetInChat(false);
        FocusStacker.Instance?.Forget(this);
    }

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    void Move(MoveDirection? direction)
    {
        switch (direction)
        {
            case MoveDirection.Up: MoveUpSelect(); break;
            case MoveDirection.Down: MoveDownSelect(); break;
            case MoveDirection.Left: MoveLeftSelect(); break;
            case MoveDirection.Right: MoveRightSelect(); break;
        }
    }

    // Past the side of a page lies the other side of its neighbour.
    void ChangeColumn(int step)
    {
        var staysOnPage = selectIndex % CHAT_LIST_COL + step is >= 0 and < CHAT_LIST_COL;
        if (staysOnPage) Select(currentPage, selectIndex + step);
        else Select(currentPage + step, selectIndex - step * (CHAT_LIST_COL - 1));
    }

    void Select(int page, int index)
    {
        selectIndex = (index + PAGE_CHAT_COUNT) % PAGE_CHAT_COUNT;
        snapScrollRect.LerpToPage((page + PageCount) % PageCount);
        Play(SE.CURSOR);
    }
}

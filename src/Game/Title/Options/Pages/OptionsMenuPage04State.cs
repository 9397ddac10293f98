using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.Title;

/// <summary>Names and invitations, the legal texts, and the ways out: of a room in a stage, to the title on the world map.</summary>
public sealed partial class OptionsMenuPage04State : OptionsMenuPage
{
    static readonly Select[] RowsOnMap = [Select.BATTLE_NAME, Select.INVITATION_NOTICE, Select.TERMS, Select.GO_TITLE, Select.OK];
    static readonly Select[] RowsInRoom = [Select.BATTLE_NAME, Select.INVITATION_NOTICE, Select.TERMS, Select.ROOM_EXIT];
    static readonly Select[] RowsAlone = [Select.BATTLE_NAME, Select.INVITATION_NOTICE, Select.TERMS];

    /// <summary>By <see cref="Select"/>.</summary>
    [Setting] SceneObject[] targets = [];

    [Setting] OptionSelectToggleController[] toggles = [];

    bool inRoom;

    enum Select
    {
        BATTLE_NAME,
        INVITATION_NOTICE,

        /// <summary>Never shown; its option is written back as it was.</summary>
        CROSSPLATFORM,
        TERMS,
        ROOM_EXIT,
        GO_TITLE,
        OK,
    }

    protected override int pageNo => OptionMenuData.OtherPage;

    Select[] Rows => ctr.IsOutGameMenu ? RowsOnMap : inRoom ? RowsInRoom : RowsAlone;

    public override void Decision()
    {
        switch ((Select)selectIndex)
        {
            case Select.TERMS: legalButtons[legalIndex].Press(); break;
            case Select.ROOM_EXIT: ClickRoomExitButton(); break;
            case Select.GO_TITLE: ClickGoTitleButton(); break;
            case Select.OK: ctr.Apply(); break;
        }
    }

    public override void OnStateExit()
    {
        if (ctr.IsDialog) return;
        Data.SetOptionMenuPage(pageNo);
        ResetToggles();
    }

    public void ClickRoomExitButton() => ctr.Leave(() => ctr.Ask(
        OptionText.ExitRoomConfirm, OptionText.ExitRoom, MenuText.Cancel, AndroidBackButtonAssign.Decline, () =>
        {
            // The press closes the pause menu and this page with it, so the rest can't be a routine of this component.
            PadController.Instance?.SetInMenu(false);
            PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);
            World.Routines.Start(LeaveRoom());
        }));

    public void ClickGoTitleButton() => ctr.Leave(() => ctr.Ask(
        ClosingSave.KeepsAll ? OptionText.ReturnToTitleConfirm : OptionText.ReturnToTitleLosing,
        MenuText.Yes, MenuText.No, AndroidBackButtonAssign.Decline, () =>
        {
            PadHelpControllerFast.Instance?.Hide(isAnim: false);
            var menu = Owner.GetInParents<OutOptionMenuController>();
            (menu?.Owner ?? Owner).Active = false;
            OrvelEngine.Instance?.RequestGoToTitle(stay: () => menu.OrNull()?.StartInit());
        }));

    /// <summary>No switch leads here, since the row never shows.</summary>
    public void ChangeCrossPlatform(int idx)
    {
        SelectRow((int)Select.CROSSPLATFORM);
        Data.CrossPlatformPlay = FlagOf(idx);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        legalButtons[TermsButton].Clicked.Add(ClickTermsButton);
        legalButtons[GdprButton].Clicked.Add(LoadGDPR);
        targets[(int)Select.ROOM_EXIT].Get<Button>()!.Clicked.Add(ClickRoomExitButton);
        targets[(int)Select.GO_TITLE].Get<Button>()!.Clicked.Add(ClickGoTitleButton);
    }

    protected override void Init()
    {
        inRoom = !ctr.IsOutGameMenu && !RoomManager.IsSingleMode;
        foreach (var (row, target) in targets.Index()) target.Active = Rows.Contains((Select)row);
        ResetToggles();
        EnableRow(targets[(int)Select.TERMS], ctr.IsOutGameMenu);
        legalIndex = TermsButton;
        SelectRow((int)Select.BATTLE_NAME);
    }

    protected override SceneObject RowAt(int index) => (Select)index == Select.TERMS ? legalButtons[legalIndex].Owner : targets[index];

    protected override int RowAfter(bool isUp)
    {
        // The way up from the legal texts passes over the invitations.
        if (isUp && (Select)selectIndex == Select.TERMS) return (int)Select.BATTLE_NAME;
        var place = Array.IndexOf(Rows, (Select)selectIndex);
        return (int)Rows[(place + (isUp ? Rows.Length - 1 : 1)) % Rows.Length];
    }

    protected override void StepRow(bool isLeft)
    {
        if ((Select)selectIndex == Select.TERMS) MoveToLegalButton(isLeft ? TermsButton : GdprButton);
        else toggles.ElementAtOrDefault(selectIndex)?.ChangeValue(isLeft);
    }

    static IEnumerator LeaveRoom()
    {
        yield return null;
        UIController.toggleHUD?.Owner.Active = false;
        NetworkManager.GameConnection?.ForcedLeaveRoom(isRetryMode: false, isFastReturnToWorld: true, shouldChangeScript: true);
    }

    void ResetToggles()
    {
        Bind(Select.BATTLE_NAME, Data.BattleName, ChangeBattleName);
        Bind(Select.INVITATION_NOTICE, Data.InvitationNotice, ChangeInvitationNotice);
    }

    void Bind(Select row, byte flag, Action<int> changed) => Bind((int)row, toggles[(int)row], ChoiceOf(flag), changed, ctr.IsOutGameMenu);

    void ChangeBattleName(int idx)
    {
        SelectRow((int)Select.BATTLE_NAME);
        Data.BattleName = FlagOf(idx);
    }

    void ChangeInvitationNotice(int idx)
    {
        SelectRow((int)Select.INVITATION_NOTICE);
        Data.InvitationNotice = FlagOf(idx);
    }
}

using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Takes a room's number and looks the room up. Whether it can be joined is the list's question.</summary>
public sealed class MultiMatchingRoomSelectSearchIDDialog : GrowingDialog
{
    public const int RoomIdLength = 6;

    [Setting] Label inputText = null!;
    [Setting] Label errorText = null!;
    [Setting] Label foundText = null!;
    [Setting] MovingCursor cursorParent = null!;

    /// <summary>By <see cref="SelectType"/>.</summary>
    [Setting] Button[] buttons = [];
    [Setting] FadingPanel numpadParent = null!;
    [Setting] NumKeyboardController numpad = null!;

    Action<RoomInfoAdapter?>? closeCallback;
    Action? netWorkError;
    RoomInfoAdapter? searchedRoom;
    SelectType selectType;

    public enum SelectType
    {
        Input = 0,
        Decide = 1,
        Cancel = 2,
    }

    /// <summary>Six digits that are not all zeros.</summary>
    public static bool IsRoomNumber(string text) => text.Length == RoomIdLength && long.TryParse(text, out var number) && number > 0;

    /// <param name="close">Hears once, when the dialog has gone: the room that was found, or null when the player went back.</param>
    /// <param name="netWorkError">The search has failed. The dialog then stays blocked until it is hidden.</param>
    public void Show(Action<RoomInfoAdapter?> close, Action netWorkError)
    {
        closeCallback = close;
        this.netWorkError = netWorkError;
        inputText.Text = "";
        ShowResult(null);
        MoveCursor(SelectType.Input);
        Open();
    }

    protected override void OnCreated()
    {
        foreach (var (index, button) in buttons.Index()) Listen(button, () => OnSelect((SelectType)index));
    }

    protected override void OnControl(PadController pad)
    {
        SelectType? next = (selectType, pad.Direction) switch
        {
            (SelectType.Input, MoveDirection.Down) or (SelectType.Decide, MoveDirection.Left) => SelectType.Cancel,
            (SelectType.Cancel, MoveDirection.Right) => SelectType.Decide,
            (SelectType.Cancel or SelectType.Decide, MoveDirection.Up) => SelectType.Input,
            _ => null,
        };
        if (next is { } selection)
        {
            Play(SE.CURSOR);
            MoveCursor(selection);
        }
        if (pad.WantsBack) OnSelect(SelectType.Cancel);
        else if (pad.WantsToDecide) OnSelect(selectType);
    }

    void MoveCursor(SelectType selection)
    {
        selectType = selection;
        cursorParent.MoveTo(buttons[(int)selection]);
    }

    void OnSelect(SelectType selection)
    {
        if (selection == SelectType.Input) StartRoutine(AskForNumber());
        else if (selection == SelectType.Cancel) Answer(null);
        else if (searchedRoom is null) Play(SE.BEEP);
        else Answer(searchedRoom);
    }

    void Answer(RoomInfoAdapter? room)
    {
        Play(room is null ? SE.CANCEL : SE.DECISION);
        Hide(() => Callback.Take(ref closeCallback)?.Invoke(room));
    }

    IEnumerator AskForNumber()
    {
        Play(SE.DECISION);
        blockInput = true;
        yield return numpadParent.Ask((_, end) =>
        {
            numpad.SetTitle(GameTextManager.GetText(MultiMatchingText.SelRoom_Filter_Dialog));
            numpad.SetDefultText(inputText.Text);
            numpad.Init(RoomIdLength, KeepNumber, end, KeepNumber, isNumInput: false);

            void KeepNumber() => end(inputText.Text);
        });
        inputText.Text = numpadParent.Text;
        if (IsRoomNumber(inputText.Text))
        {
            yield return Search(inputText.Text);
            yield break;
        }
        ShowResult(null);
        blockInput = false;
    }

    IEnumerator Search(string number)
    {
        var search = NetworkManager.Sequencer!.SearchRoomId(number);
        var isFinished = false;
        search.OnFinished = _ => isFinished = true;
        try
        {
            ConnectingDisplay.Display(isDialog: false);
            while (!isFinished) yield return null;
        }
        finally
        {
            ConnectingDisplay.Hide();
        }
        ShowResult(search.Room);
        if (NetworkManager.IsClosed || search.LastError is not (ErrorCode.Unknown or ErrorCode.None)) netWorkError?.Invoke();
        else blockInput = false;
    }

    void ShowResult(RoomInfoAdapter? room)
    {
        searchedRoom = room;
        foundText.Owner.Active = room is not null;
        errorText.Owner.Active = room is null && inputText.Text.Length > 0;
    }
}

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
    FormTyping typing = null!;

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
        ShowNumber("");
        MoveCursor(SelectType.Input);
        Open();
    }

    protected override void OnCreated()
    {
        typing = new FormTyping(World);
        foreach (var (index, button) in buttons.Index()) Listen(button, () => OnSelect((SelectType)index));
    }

    protected override void OnDisabled()
    {
        typing.Rest();
        base.OnDisabled();
    }

    protected override void OnControl(PadController pad)
    {
        ReadKeys();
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
        else if (pad.WantsToDecide && typing.HasTyped) Search();
        else if (pad.WantsToDecide) OnSelect(selectType);
    }

    // Typing goes into the marked field; then the next confirmation searches.
    void ReadKeys()
    {
        if (selectType != SelectType.Input) typing.Rest();
        else if (typing.ReadCode(inputText.Text, RoomIdLength) is { } number) ShowNumber(number);
    }

    void MoveCursor(SelectType selection)
    {
        if (selection != selectType) typing.Rest();
        selectType = selection;
        cursorParent.MoveTo(buttons[(int)selection]);
    }

    void OnSelect(SelectType selection)
    {
        if (selection == SelectType.Input) StartRoutine(AskForNumber());
        else if (selection == SelectType.Cancel) Answer(null);
        else if (searchedRoom is not null) Answer(searchedRoom);
        // Typed into the field, and not looked up yet.
        else if (IsRoomNumber(inputText.Text) && !errorText.Owner.Active) Search();
        else Play(SE.BEEP);
    }

    void Answer(RoomInfoAdapter? room)
    {
        Play(room is null ? SE.CANCEL : SE.DECISION);
        Hide(() => Callback.Take(ref closeCallback)?.Invoke(room));
    }

    void Search()
    {
        Play(SE.DECISION);
        StartRoutine(LookUp());
    }

    IEnumerator AskForNumber()
    {
        Play(SE.DECISION);
        blockInput = true;
        yield return numpadParent.Ask((_, end) =>
        {
            numpad.SetTitle(GameTextManager.GetText(MultiMatchingText.SelRoom_Filter_Dialog));
            numpad.Init(RoomIdLength, KeepNumber, end, KeepNumber, isNumInput: false);
            numpad.SetDefultText(inputText.Text);

            void KeepNumber() => end(inputText.Text);
        });
        ShowNumber(numpadParent.Text);
        yield return LookUp();
    }

    IEnumerator LookUp()
    {
        typing.Rest();
        if (!IsRoomNumber(inputText.Text))
        {
            ShowResult(null);
            blockInput = false;
            yield break;
        }
        blockInput = true;
        var search = NetworkManager.Sequencer!.SearchRoomId(inputText.Text);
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

    void ShowNumber(string number)
    {
        inputText.Text = number;
        searchedRoom = null;
        foundText.Owner.Active = errorText.Owner.Active = false;
    }

    void ShowResult(RoomInfoAdapter? room)
    {
        searchedRoom = room;
        foundText.Owner.Active = room is not null;
        errorText.Owner.Active = room is null && inputText.Text.Length > 0;
        if (room is not null) MoveCursor(SelectType.Decide);
    }
}

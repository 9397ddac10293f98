using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>The rows of the letters' list. For keys and pad they are one control beside the filters, with a cursor of its own.</summary>
public sealed class LetterScrollView : CursorList, IMove, ISubmit
{
    List<LetterItemData> dataList = [];
    Action<int>? itemAction;

    public override int selectedGlobalIndex { get; protected set; } = NoRow;

    /// <summary>What the filters lead to; it can't be reached while there are no rows.</summary>
    public Selectable Control => field ??= Get<Selectable>()!;

    protected override bool HasCursor => Control.State == ControlState.Selected;

    public void SetItemAction(Action<int>? action) => itemAction = action;

    public void InitLetterList(List<LetterUtils.Letter> list)
    {
        dataList = [.. list.Select((letter, place) => new LetterItemData(place, letter, itemAction))];
        Control.Enabled = dataList.Count > 0;
        LayOut(dataList.Count);
    }

    public void ResetScrollView() => MoveCursorTo(0);

    public void SelectSelectedItem() => MoveCursorTo(selectedGlobalIndex);

    /// <summary>Remembers the row of a letter for the next opening.</summary>
    public void SetSelectLetter(int letterId) =>
        selectedGlobalIndex = dataList.Find(row => row.letter.id == letterId)?.listID ?? selectedGlobalIndex;

    public void OnMove(MoveEvent e)
    {
        if (e.Direction is not (MoveDirection.Up or MoveDirection.Down)) return;
        e.Used = true;
        Step(e.Direction == MoveDirection.Up ? -1 : 1);
    }

    public void OnSubmit(EventData e) => ClickSelected();

    protected override object DataAt(int index) => dataList[index];
}

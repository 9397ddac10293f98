using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>The choice of a text, on a list that goes round without an end. What stands in its middle is selected.</summary>
public abstract class WheelDialog : GrowingDialog
{
    const int NoChoice = -1;
    const float SnapSeconds = 0.3f;

    readonly List<Button> listComment = [];

    [Setting] UiRect Content = null!;
    [Setting] SceneObject listBase = null!;
    [Setting] Button decideButton = null!;
    [Setting] Button backButton = null!;
    [Setting] Button spriteUp = null!;
    [Setting] Button spriteDown = null!;
    [Setting] ScrollView scrollRect = null!;

    /// <summary>From one row to the next.</summary>
    [Setting] Vector2 itemSize;

    Action<int>? selecedAction;
    Tween? snap;
    int listMax;
    bool isTouch;

    public int selectIndex => Wrap(scrollSelectIndex);

    /// <summary>How many rows the list has been turned on from its first; it counts on beyond a round.</summary>
    int scrollSelectIndex => (int)MathF.Round(Content.AnchoredPosition.Y / -itemSize.Y);

    /// <param name="selected">Gets the index when the dialog has gone; a negative one when the player went back.</param>
    public void Show(int selectedIndex, IReadOnlyList<string> stageNames, Action<int> selected)
    {
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        selecedAction = selected;
        listMax = stageNames.Count;
        while (listComment.Count < listMax) AddRow(listComment.Count);
        foreach (var (index, row) in listComment.Index())
        {
            row.Owner.Active = index < listMax;
            if (index < listMax) row.Owner.GetInChildren<Label>(includeInactive: true)!.SetLiteralText(stageNames[index]);
        }
        TurnTo(Math.Clamp(selectedIndex, 0, listMax - 1));
        Open();
    }

    protected override void OnCreated()
    {
        decideButton.Clicked.Add(() => Choose(selectIndex));
        backButton.Clicked.Add(() => Choose(NoChoice));
        spriteUp.Clicked.Add(() => Turn(-1));
        spriteDown.Clicked.Add(() => Turn(1));
    }

    protected override void OnControl(PadController pad)
    {
        if (pad.Direction == MoveDirection.Up) Turn(-1);
        else if (pad.Direction == MoveDirection.Down) Turn(1);
        else if (pad.WantsToDecide) Choose(selectIndex);
        else if (pad.WantsBack) Choose(NoChoice);
    }

    protected override void OnLateFrame()
    {
        if (scrollRect.IsDragging) snap?.Kill();
        else if (isTouch) snap = Content.MoveTo(-itemSize * scrollSelectIndex, SnapSeconds);
        isTouch = scrollRect.IsDragging;

        // Half of the other rows stand on each side of the selected one.
        var half = listMax / 2;
        for (var index = 0; index < listMax; index++)
            listComment[index].Rect.AnchoredPosition = itemSize * (scrollSelectIndex + Wrap(index - selectIndex + half) - half);
    }

    int Wrap(int index) => (index % listMax + listMax) % listMax;

    void AddRow(int index)
    {
        var row = World.Copy(listBase, listBase.Parent).Get<Button>()!;
        row.Owner.Name = $"Comment{index}";
        row.Clicked.Add(() => Choose(index));
        listComment.Add(row);
    }

    void Turn(int rows)
    {
        if (blockInput) return;
        Play(SE.CURSOR);
        TurnTo(scrollSelectIndex + rows);
    }

    void TurnTo(int row)
    {
        snap?.Kill();
        Content.AnchoredPosition = -itemSize * row;
    }

    void Choose(int index)
    {
        if (blockInput) return;
        Play(index == NoChoice ? SE.CANCEL : SE.DECISION);
        Hide(() => selecedAction?.Invoke(index));
    }
}

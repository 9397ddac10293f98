using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>A toggle for each stage, one for all above them, and a button that decides below: for the filter and the quick match.</summary>
public sealed class StageToggles : Component
{
    /// <summary>The selection of the toggle for all. That of the button is the number of stages.</summary>
    public const int SELECT_MIN = -1;

    [Setting] MultiMatchingStageFilterItem allButton = null!;
    [Setting] PairedRows stageButtons = null!;
    [Setting] Button decideButton = null!;
    [Setting] MovingCursor cursor = null!;

    List<int> stageBaseIds = [];
    Action<List<int>>? decided;
    int selectIndex;

    IEnumerable<MultiMatchingStageFilterItem> Toggles => stageButtons.Rows<MultiMatchingStageFilterItem>();

    /// <summary>Where a direction leads among this many stages; null for nowhere.</summary>
    public static int? Neighbour(int from, MoveDirection? direction, int count) => direction switch
    {
        MoveDirection.Down when from == SELECT_MIN => 0,
        MoveDirection.Up when from == count => count == 0 ? SELECT_MIN : (count - 1) / PairedRows.ViewCol * PairedRows.ViewCol,
        _ when from == SELECT_MIN || from == count => null,
        MoveDirection.Up => Math.Max(from - PairedRows.ViewCol, SELECT_MIN),
        MoveDirection.Down => Math.Min(from + PairedRows.ViewCol, count),
        _ => PairedRows.Neighbour(from, direction, count),
    };

    /// <param name="listen">Lets a button act while the screen takes input.</param>
    /// <param name="onDecided">Gets the stages that are on; there is at least one.</param>
    public void Bind(Action<Button, Action> listen, Action<List<int>> onDecided)
    {
        decided = onDecided;
        stageButtons.RowAdded += (index, row) => listen(row.Get<Button>()!, () => OnClick(index));
        listen(allButton.Get<Button>()!, () => OnClick(SELECT_MIN));
        listen(decideButton, () => OnClick(stageBaseIds.Count));
    }

    /// <param name="stageIds">Those that can be entered now; the others are locked.</param>
    public void Show(List<int> baseIds, List<int> stageIds, List<int> enabledIds)
    {
        stageBaseIds = baseIds;
        stageButtons.SetCount(baseIds.Count);
        foreach (var (toggle, stage) in Toggles.Zip(baseIds))
            toggle.Setup(OrvelEngine.Instance!.GetStageNameFromMapId(stage), enabledIds.Contains(stage), !stageIds.Contains(stage));
        allButton.IsEnable = IsAllStageOn();
        stageButtons.ScrollToTop();
        MoveCursor(0);
    }

    public bool IsAllStageOn() => Toggles.All(toggle => toggle.IsRock || toggle.IsEnable);

    public List<int> GetEnableStages() => [.. stageBaseIds.Where((_, index) => Toggle(index).IsEnable)];

    public void Control(PadController pad, Action back)
    {
        if (pad.Direction is { } direction) Move(Neighbour(selectIndex, direction, stageBaseIds.Count) ?? selectIndex);
        else if (pad.WantsBack) back();
        else if (pad.WantsToDecide) OnSelect();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_EXT_R)) Move(stageBaseIds.Count);
    }

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    MultiMatchingStageFilterItem Toggle(int index) =>
        index == SELECT_MIN ? allButton : stageButtons.Row<MultiMatchingStageFilterItem>(index);

    void Move(int selection)
    {
        if (selection == selectIndex) return;
        Play(SE.CURSOR);
        MoveCursor(selection);
        if (selection != SELECT_MIN && selection < stageBaseIds.Count) stageButtons.ScrollIntoView(selection);
    }

    void MoveCursor(int selection)
    {
        selectIndex = selection;
        cursor.MoveTo(selection == stageBaseIds.Count ? decideButton : Toggle(selection));
    }

    void OnClick(int selection)
    {
        if (selection < stageBaseIds.Count && Toggle(selection).IsRock) return;
        MoveCursor(selection);
        OnSelect();
    }

    void OnSelect()
    {
        if (selectIndex == stageBaseIds.Count) Decide();
        else if (Toggle(selectIndex).IsRock) Play(SE.BEEP);
        else Switch(Toggle(selectIndex));
    }

    void Switch(MultiMatchingStageFilterItem switched)
    {
        Play(SE.DECISION);
        switched.IsEnable = !switched.IsEnable;
        if (switched != allButton) allButton.IsEnable = IsAllStageOn();
        else foreach (var toggle in Toggles.Where(toggle => !toggle.IsRock)) toggle.IsEnable = allButton.IsEnable;
    }

    void Decide()
    {
        var stages = GetEnableStages();
        Play(stages.Count > 0 ? SE.DECISION : SE.BEEP);
        if (stages.Count > 0) decided?.Invoke(stages);
    }
}

using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Title;

/// <summary>What the pages share: rows with a cursor, a button that applies, and the reading of the pad.</summary>
public abstract class OptionsMenuPage : UIState
{
    [Setting] Button applyButton = null!;

    public int selectIndex { get; private set; }

    protected OptionsMenuController ctr => field ??= Get<OptionsMenuController>()!;

    protected OptionMenuData Data => ctr.Data;

    protected abstract int pageNo { get; }

    public override void OnStateEnter()
    {
        Data.SetOptionMenuPage(pageNo);
        ctr.SetApplyCallBack(null);
        ctr.SetRestoreConfigCallBack(null);
        Init();
    }

    public override void OnStateExecute()
    {
        if (!ctr.TakesInput || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PAD_BUTTON_A)) Decision();
        else if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) Cancel();
        else if (pad.IsButtonRepeat(PAD_BUTTON_UP)) MoveTo(RowAfter(isUp: true));
        else if (pad.IsButtonRepeat(PAD_BUTTON_DOWN)) MoveTo(RowAfter(isUp: false));
        else if (pad.IsButtonRepeat(PAD_BUTTON_LEFT)) StepRow(isLeft: true);
        else if (pad.IsButtonRepeat(PAD_BUTTON_RIGHT)) StepRow(isLeft: false);
    }

    /// <summary>In a stage the back keys belong to the pause menu.</summary>
    public virtual void Cancel()
    {
        if (ctr.IsOutGameMenu) ctr.Leave(ctr.CloseState);
    }

    public abstract void Decision();

    /// <summary>The first choice of a switch is "on".</summary>
    protected static int ChoiceOf(byte flag) => flag == 1 ? 0 : 1;

    protected static byte FlagOf(int choice) => (byte)(choice == 0 ? 1 : 0);

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected abstract void Init();

    protected abstract SceneObject RowAt(int index);

    protected abstract int RowAfter(bool isUp);

    protected abstract void StepRow(bool isLeft);

    protected override void OnCreated() => applyButton.Clicked.Add(ctr.Apply);

    protected int RowInCircle(int count, bool isUp) => (selectIndex + (isUp ? count - 1 : 1)) % count;

    protected void SelectRow(int row)
    {
        selectIndex = row;
        ctr.MoveCursorSelect(RowAt(row));
    }

    protected void MoveTo(int row)
    {
        Play(SE.CURSOR);
        SelectRow(row);
    }

    /// <summary>Shows a row's choice. One that can't be changed here is greyed.</summary>
    protected void Bind(int row, OptionSelectToggleController toggle, int choice, Action<int> changed, bool isActive)
    {
        toggle.Set(choice);
        toggle.Init(choice, changed, isActive);
        EnableRow(RowAt(row), isActive);
    }

    protected static void EnableRow(SceneObject row, bool isActive)
    {
        var look = row.Get<OptionMenuSelectableColorChanger>()!;
        if (isActive) look.EnableItem();
        else look.DisableItem();
    }
}

using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Menus;

/// <summary>What both forms of a list of treasures share: one row is selected, and up and down move that to the list's ends.</summary>
public abstract class KeyItemList : Component
{
    [Setting] protected Button hasAboveArrow = null!;
    [Setting] protected Button hasBelowArrow = null!;

    Action<int>? describe;

    public IReadOnlyList<KeyItemRow> Rows { get; private set; } = [];

    public int Selected { get; private set; }

    protected ChangeArtifactOrMonomane changeArtifactOrMonomane => field ??= Owner.GetInParents<ChangeArtifactOrMonomane>()!;

    /// <summary>Begins at the first row.</summary>
    /// <param name="describe">Told each row that is selected.</param>
    public void Show(IEnumerable<KeyItemRow> rows, Action<int> describe)
    {
        Rows = [.. rows];
        this.describe = describe;
        LayOut();
        if (Rows.Count > 0) Select(0);
    }

    public void AddIndex(int value) => Choose(Selected + value);

    protected abstract void LayOut();

    /// <summary>Marks the selected row, and brings it into sight.</summary>
    protected abstract void ShowSelection();

    /// <summary>The player goes to a row.</summary>
    protected void Choose(int index)
    {
        var exists = index >= 0 && index < Rows.Count;
        AudioManager.Instance?.PlaySE(exists ? SE.CURSOR : SE.BEEP);
        if (exists) Select(index);
    }

    protected override void OnFrame()
    {
        if (!changeArtifactOrMonomane.IsActive || PadController.Instance is not { } pad) return;
        if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_UP)) AddIndex(-1);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_DOWN)) AddIndex(1);
    }

    void Select(int index)
    {
        Selected = index;
        ShowSelection();
        describe?.Invoke(index);
    }
}

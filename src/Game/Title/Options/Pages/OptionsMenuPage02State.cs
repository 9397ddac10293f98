using Velmor.Engine;
using Velmor.Game.Session;

namespace Velmor.Game.Title;

/// <summary>What a stage looks like: drawing quality, position marks and minimap.</summary>
public sealed class OptionsMenuPage02State : OptionsMenuPage
{
    [Setting] SceneObject[] targets = [];

    /// <summary>By row.</summary>
    [Setting] OptionSelectToggleController[] toggles = [];

    enum Select
    {
        IMAGE_QUALITY,
        POSITION_MARK,
        MINIMAP,
        OK,
        MAX,
    }

    protected override int pageNo => OptionMenuData.BattlePage;

    public override void Decision()
    {
        if ((Select)selectIndex == Select.OK) ctr.Apply();
    }

    public override void OnStateExit()
    {
        Data.SetOptionMenuPage(pageNo);
        ResetToggles();
    }

    protected override void Init()
    {
        ResetToggles();
        SelectRow((int)Select.IMAGE_QUALITY);
    }

    protected override SceneObject RowAt(int index) => targets[index];

    protected override int RowAfter(bool isUp) => RowInCircle((int)Select.MAX, isUp);

    protected override void StepRow(bool isLeft) => toggles.ElementAtOrDefault(selectIndex)?.ChangeValue(isLeft);

    void ResetToggles()
    {
        // The others in a room wouldn't wait behind the cover.
        Bind(Select.IMAGE_QUALITY, Data.DrawingQuality, ChangeDrawingQuality, RoomManager.IsSingleMode);
        Bind(Select.POSITION_MARK, ChoiceOf(Data.PositionMark), ChangePositionMark, isActive: true);
        Bind(Select.MINIMAP, ChoiceOf(Data.MiniMap), ChangeMiniMap, isActive: true);
    }

    void Bind(Select row, int choice, Action<int> changed, bool isActive) => Bind((int)row, toggles[(int)row], choice, changed, isActive);

    void ChangeDrawingQuality(int idx)
    {
        SelectRow((int)Select.IMAGE_QUALITY);
        Data.DrawingQuality = (byte)idx;
    }

    void ChangePositionMark(int idx)
    {
        SelectRow((int)Select.POSITION_MARK);
        Data.PositionMark = FlagOf(idx);
    }

    void ChangeMiniMap(int idx)
    {
        SelectRow((int)Select.MINIMAP);
        Data.MiniMap = FlagOf(idx);
    }
}

/*
 * Draws one row of the diary's page list from the DiaryItemData that UpdateItem receives and
 * keeps. A click hands that data's id to the action stored with it, and the picture is looked up
 * by the same id, so both follow whatever the row last showed.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>A page's title, with a bookmark where it has a scene.</summary>
public sealed class DiaryScrollItem : CursorRow
{
    [Setting] Label nameText = null!;
    [Setting] Image bookmark = null!;

    DiaryItemData? itemData;

    public int GetDiaryID() => itemData?.id ?? -1;

    /// <summary>Shows this page's picture beside the list.</summary>
    public void SetEpisodeImage()
    {
        if (itemData is null || UIController.diaryController is not { } diary) return;
        if (diary.GetDiaryEntryMasterDataFromDiaryItemID(itemData.id) is { } row) diary.GetDiaryListView.SetEpisodeSprite(row.entryImageID);
    }

    public override void UpdateItem(params object?[] objects)
    {
        // Anything but a DiaryItemData in first place empties the row instead of failing.
        itemData = objects is [DiaryItemData data, ..] ? data : null;
        nameText.SetLiteralText(itemData?.name ?? "");
        bookmark.Owner.Active = itemData is { hasEvent: true };
    }

    public override void OnClick()
    {
        AudioManager.Instance?.PlaySE(SE.DECISION);
        itemData?.onClickAction?.Invoke(itemData.id);
    }
}

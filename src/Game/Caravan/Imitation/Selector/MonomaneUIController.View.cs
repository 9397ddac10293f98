/*
 * Draws the selector's page of looks: the cells, the mark on the worn look, the cursor, the race
 * marks, the page buttons and the decision button. LoadIcons fills the cells for nowPage, and
 * ShowSelection then moves the cursor and the marks to selectCharaIdx. InitData calls them in that
 * order once the member and the list of looks are loaded. If that set-up throws, InitOnException
 * empties the same controls, and isExceptionMode keeps them from reading data that may be missing.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.MemberLook;

namespace Velmor.Game.Caravan;

// Cells, marks and buttons.
partial class MonomaneUIController
{
    static readonly Color cantDecisionColor = new(0.5f, 0.5f, 0.5f, 1);

    [Setting] MonomaneIconSpace[] iconSpace = [];
    [Setting] MovingCursor cursorObj = null!;

    /// <summary>Stands on the cell of the look that the member wears.</summary>
    [Setting] SceneObject isMonomaneObj = null!;

    [Setting] Image[] raceMarks = [];
    [Setting] Image tab1OnImage = null!;
    [Setting] Image tab2OnImage = null!;
    [Setting] Label tab1Text = null!;
    [Setting] Label tab2Text = null!;
    [Setting] Label pageText = null!;
    [Setting] Graphic decisionButtonDecisionImg = null!;
    [Setting] Label decisionButtonWrongText = null!;

    public void LoadIcons()
    {
        isMonomaneObj.Active = false;
        foreach (var (cell, look) in iconSpace.Zip(monomaneCharaData.GetIconDataForPage(nowPage)))
        {
            cell.SetIconData(look);
            // Only a cell for which ShowIcon answers true gets the mark; on a page without one the
            // mark stays hidden.
            if (!cell.ShowIcon(charaData.Race, charaData.Sex, charaData.ModelVal)) continue;
            isMonomaneObj.SetParent(cell.monomaneMarkPosTransform.Owner, keepWorldPlacement: false);
            isMonomaneObj.Active = true;
        }
        ViewChangePageButton();
    }

    public void ChangeRaceMark()
    {
        // No mark has the index -1, so a closed look lights none and its race isn't given away.
        var shown = SelectedFit == Fit.Closed ? -1 : SelectedLook.Race;
        foreach (var (race, mark) in raceMarks.Index()) mark.Enabled = race == shown;
    }

    public void ViewChangePageButton()
    {
        // With nowPage 0 and maxPage 5 only the next button shows, and the text reads 1 / 6.
        pageToNext.Owner.Active = !isExceptionMode && nowPage != maxPage;
        pageToBack.Owner.Active = !isExceptionMode && (nowPage != 0 || nowPage == maxPage);
        pageText.Text = isExceptionMode ? "" : $"{nowPage + 1} / {maxPage + 1}";
    }

    public void ChangeButtonImage()
    {
        // A closed look gives no reason: the button turns grey but keeps its usual picture.
        MonomaneText? reason = SelectedFit switch
        {
            Fit.OtherRace => MonomaneText.RaceDifference,
            Fit.OtherGender => MonomaneText.GenderDifference,
            Fit.OtherRaceAndGender => MonomaneText.RaceAndGenderDifferences,
            _ => null,
        };
        decisionButton.Get<Image>()!.Color = SelectedFit == Fit.Choosable ? Color.White : cantDecisionColor;
        decisionButtonDecisionImg.Owner.Active = reason is null;
        decisionButtonWrongText.Owner.Active = reason is not null;
        if (reason is { } text) decisionButtonWrongText.SetGameText(text);
    }

    public void ChangeSortImage()
    {
        tab1OnImage.Enabled = sortOrder == SortOrder.NAME;
        tab2OnImage.Enabled = sortOrder == SortOrder.RACE;
    }

    /// <summary>Puts the cursor on the selected cell.</summary>
    public void OKBackCursorActive() => cursorObj.MoveTo(iconSpace[selectCharaIdx]);

    public void MoveCursor(Component control) => cursorObj.MoveTo(control);

    public void InitOnException()
    {
        // Set first: from here on SelectedFit answers Closed without touching charaData, which may
        // be null.
        isExceptionMode = true;
        nowPage = selectCharaIdx = 0;
        maxPage = 1;
        cursorObj.Hide();
        isMonomaneObj.Active = false;
        foreach (var cell in iconSpace) cell.HideIcon();
        RawImageSetActive(false);
        ChangeRaceMark();
        ViewChangePageButton();
        ChangeButtonImage();
    }

    void ShowSelection()
    {
        foreach (var (index, cell) in iconSpace.Index()) cell.ToActiveSelectObject(index == selectCharaIdx);
        OKBackCursorActive();
        ChangeRaceMark();
        ChangeButtonImage();
    }
}

using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

// What stands around the pages: the cursor, the two buttons, the tribe's land behind the member, and the moon.
partial class CharaMakeController
{
    const float MoonSeconds = 1;

    static readonly Vector2 MoonAway = new(1000, 0);

    [Setting] MovingCursor cursor = null!;
    [Setting] Button nextBtn = null!;
    [Setting] Button prevBtn = null!;
    [Setting] Image leftButtonImage = null!;
    [Setting] Image rightButtonImage = null!;
    [Setting] Image raceBgIconimage = null!;
    [Setting] Sprite[] raceSprites = [];
    [Setting] UiRect moonImage = null!;

    Vector2 moonMovePos;
    Action? nextCallback;
    Action? prevCallback;

    public void MoveCursor(Component control) => cursor.MoveTo(control);

    public void HideCursor() => cursor.Hide();

    public void MoveNextBtnCursor()
    {
        if (nextBtn.Owner.Active) MoveCursor(nextBtn);
        else HideCursor();
    }

    public void NextBtnShow() => nextBtn.Owner.Active = true;

    public void NextBtnHide() => nextBtn.Owner.Active = false;

    public void PrevBtnShow() => prevBtn.Owner.Active = true;

    public void PrevBtnHide() => prevBtn.Owner.Active = false;

    public void SetButtonCallback(Action? next, Action? prev)
    {
        nextCallback = next;
        prevCallback = prev;
    }

    /// <param name="raceNo">Below 0 stands for the tribe that was accepted.</param>
    public void ChangeRaceIconBg(int raceNo)
    {
        var race = raceNo < 0 ? Data.RaceNo : raceNo;
        if (race >= 0) raceBgIconimage.Sprite = raceSprites[race];
    }

    public void MoonIconBgShow() => moonImage.MoveTo(moonMovePos, MoonSeconds);

    public void MoonIconBgHide() => moonImage.MoveTo(moonMovePos + MoonAway, MoonSeconds);

    protected override void OnCreated()
    {
        moonMovePos = moonImage.AnchoredPosition;
        nextBtn.Clicked.Add(() => nextCallback?.Invoke());
        prevBtn.Clicked.Add(() => prevCallback?.Invoke());
    }

    void ResetFrame()
    {
        HideCursor();
        NextBtnHide();
        PrevBtnShow();
        SetButtonCallback(null, null);
        leftButtonImage.Sprite = UICommonResourceLoader.Instance.GetControllerSprite(UICommonResourceLoader.Controller.L);
        rightButtonImage.Sprite = UICommonResourceLoader.Instance.GetControllerSprite(UICommonResourceLoader.Controller.R);
        moonImage.AnchoredPosition = moonMovePos + MoonAway;
    }
}

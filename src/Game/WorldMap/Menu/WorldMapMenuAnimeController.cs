using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Brings the menu's panel in and out: its side piece slides, its content fades. The panel starts switched off.</summary>
public sealed class WorldMapMenuAnimeController : Component
{
    const float moonTime = 0.5f;
    const float alphaTime = 0.5f;
    const float ContentDelay = 0.2f;
    const float DiaryDelay = 0.5f;
    const float SideWay = 700;

    [Setting] UiRect leftMoonTrans = null!;
    [Setting] CanvasGroup contentGroup = null!;
    [Setting] CanvasGroup diaryGroup = null!;
    [Setting] SceneObject touchObj = null!;
    [Setting] Button backButtonObj = null!;

    float defultPosX;

    float waitPosX => defultPosX - SideWay;

    public void Show(Action? callback)
    {
        Owner.Active = true;
        Move(shown: true, sideAt: 0, contentAt: ContentDelay).Then(() => End(shown: true, callback));
    }

    public void Hide(Action? callback)
    {
        SetTouchable(false);
        Move(shown: false, sideAt: 0, contentAt: ContentDelay).Then(() => End(shown: false, callback));
    }

    /// <summary>The content makes way for the diary's layer; the panel stays switched on.</summary>
    public void DiaryShow(Action? callback)
    {
        Owner.Active = true;
        SetTouchable(false);
        ShowDiary(true);
        Move(shown: false, sideAt: 0, contentAt: ContentDelay).Then(() => callback?.Invoke());
    }

    public void DiaryHide(Action? callback)
    {
        Owner.Active = true;
        Move(shown: true, sideAt: DiaryDelay, contentAt: DiaryDelay + ContentDelay).Then(() =>
        {
            ShowDiary(false);
            End(shown: true, callback);
        });
    }

    /// <summary>The content goes first, then the side piece.</summary>
    public void MenuCloseHide(Action? callback)
    {
        const float ContentGone = ContentDelay + alphaTime;
        SetTouchable(false);
        Move(shown: false, sideAt: ContentGone, contentAt: ContentDelay)
            .Call(ContentGone, static () => AudioManager.Instance?.PlaySE(SE.MENU_NEXT))
            .Then(() => End(shown: false, callback));
    }

    public void ShowNow(Action? callback) => Jump(shown: true, callback);

    public void HideNow(Action? callback) => Jump(shown: false, callback);

    protected override void OnCreated()
    {
        defultPosX = leftMoonTrans.AnchoredPosition.X;
        ShowDiary(false);
        HideNow(null);
    }

    TweenSequence Move(bool shown, float sideAt, float contentAt) => Owner.Sequence()
        .Insert(sideAt, leftMoonTrans.MoveTo(leftMoonTrans.AnchoredPosition with { X = shown ? defultPosX : waitPosX }, moonTime))
        .Insert(contentAt, contentGroup.FadeTo(shown ? 1 : 0, alphaTime));

    void Jump(bool shown, Action? callback)
    {
        contentGroup.Alpha = shown ? 1 : 0;
        leftMoonTrans.AnchoredPosition = leftMoonTrans.AnchoredPosition with { X = shown ? defultPosX : waitPosX };
        End(shown, callback);
    }

    void End(bool shown, Action? callback)
    {
        SetTouchable(shown);
        Owner.Active = shown;
        callback?.Invoke();
    }

    void SetTouchable(bool on) => touchObj.Active = backButtonObj.Enabled = on;

    void ShowDiary(bool shown)
    {
        diaryGroup.Alpha = shown ? 1 : 0;
        diaryGroup.Owner.Active = shown;
    }
}

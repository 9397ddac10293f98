using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

// The sign that friends invite the player. It comes as a bar, once, and stays as an icon.
partial class WorldMapUIController
{
    const float BarWay = 500;
    const float BarSlideSeconds = 0.3f;
    const float BarStaySeconds = 1;
    const float BarFadeSeconds = 0.5f;

    [Setting] Button noticeInvite = null!;
    [Setting] Button noticeInviteBar = null!;

    Tween? noticeAnimSeq;
    float initNoticeInviteBarX;
    bool noticeEnable;
    bool noticeVisible;
    bool noticeWaits;

    public bool NoticeInviteAnimated { get; private set; }

    /// <summary>While a window lies over the map the bar would come and go unseen.</summary>
    internal bool NoticeInviteWaits
    {
        set
        {
            noticeWaits = value;
            UpdateNotiveView();
        }
    }

    public void SetNoticeInviteEnable(bool enabled)
    {
        noticeEnable = enabled;
        UpdateNotiveView();
    }

    public void SetNoticeInviteOnClick(Action callback)
    {
        foreach (var button in (ReadOnlySpan<Button>)[noticeInvite, noticeInviteBar])
        {
            button.Clicked.Clear();
            button.Clicked.Add(callback);
        }
    }

    void UpdateNotiveView()
    {
        if (!noticeEnable) NoticeInviteAnimated = false;
        if (!noticeEnable || !noticeVisible || noticeWaits)
        {
            noticeAnimSeq?.Kill();
            ShowNotice(icon: false, bar: false);
            return;
        }
        var isNew = !NoticeInviteAnimated;
        NoticeInviteAnimated = true;
        if (noticeAnimSeq is { IsDone: false }) return;
        ShowNotice(icon: true, bar: isNew);
        if (isNew) SlideNoticeIn();
    }

    void ShowNotice(bool icon, bool bar)
    {
        noticeInvite.Owner.Active = icon;
        noticeInviteBar.Owner.Active = bar;
        BlendNotice(bar ? 0 : 1);
    }

    void BlendNotice(float towardsIcon)
    {
        noticeInviteBar.Get<CanvasGroup>()!.Alpha = 1 - towardsIcon;
        noticeInvite.Get<CanvasGroup>()!.Alpha = towardsIcon;
    }

    void SlideNoticeIn()
    {
        var bar = noticeInviteBar.Get<UiRect>()!;
        var rest = bar.AnchoredPosition with { X = initNoticeInviteBarX };
        bar.AnchoredPosition = rest - new Vector2(BarWay, 0);
        noticeAnimSeq = Owner.Sequence()
            .Append(bar.MoveTo(rest, BarSlideSeconds).With(Ease.OutQuad))
            .Wait(BarStaySeconds)
            .Append(Owner.Tween(0f, 1f, BarFadeSeconds, BlendNotice))
            .Then(() => ShowNotice(icon: true, bar: false));
    }
}

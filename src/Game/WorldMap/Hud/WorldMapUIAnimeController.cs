using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.WorldMap;

/// <summary>Brings the parts of a world-map HUD in and out by tweens, for a layout without animators. They start hidden.</summary>
public sealed class WorldMapUIAnimeController : Component
{
    const float time = 0.6f;
    const float closeTime = 0.1f;
    const float DigitsDrop = 10;

    static readonly Vector3 BarWay = new(150, 150, 0);
    static readonly Vector3 AreaWay = new(50, 0, 0);
    static readonly Vector3 waitAngle = new(0, 0, -45);

    [Setting] CanvasGroup topGroup = null!;
    [Setting] CanvasGroup bottomGroup = null!;
    [Setting] CanvasGroup areaGroup = null!;
    [Setting] CanvasGroup digitsGroup = null!;
    [Setting] CanvasGroup pitcherGroup = null!;
    [Setting] CanvasGroup mapButtonGroup = null!;
    [Setting] CanvasGroup menuButtonGroup = null!;

    Vector3 topDefultPos;
    Vector3 bottomDefultPos;
    Vector3 areaDefultPos;
    TweenSequence? sequence;

    /// <summary>0 while the bars are away, 1 when they stand.</summary>
    float bars;

    static bool IsGameLoaded => ApplicationController.Instance?.LoadSlotNo >= 0;

    /// <summary>Without a loaded game nothing happens, and nobody is called.</summary>
    public void Show(Action? callback)
    {
        if (!IsGameLoaded) return;
        var digits = digitsGroup.Transform;
        var landing = digits.LocalPosition with { Y = 0 };
        digits.LocalPosition = landing with { Y = DigitsDrop };
        Begin(1)
            .Insert(time, digits.MoveLocalTo(landing, time).With(Ease.OutBounce))
            .Insert(time, digitsGroup.FadeTo(1, time))
            .Insert(time, areaGroup.FadeTo(1, time))
            .Insert(time, pitcherGroup.FadeTo(1, time))
            .Insert(time, areaGroup.Transform.MoveLocalTo(areaDefultPos, time))
            .Then(() =>
            {
                SetButtons(1);
                callback?.Invoke();
            });
    }

    public void Hide(Action? callback)
    {
        SetButtons(0);
        Begin(0)
            .Insert(0, digitsGroup.FadeTo(0, closeTime))
            .Insert(0, areaGroup.FadeTo(0, closeTime))
            .Insert(0, pitcherGroup.FadeTo(0, closeTime))
            .Insert(0, areaGroup.Transform.MoveLocalTo(areaDefultPos + AreaWay, closeTime))
            .Then(() => callback?.Invoke());
    }

    public void ShowNow(Action? callback)
    {
        if (!IsGameLoaded) return;
        SetAll(1);
        areaGroup.Transform.LocalPosition = areaDefultPos;
        callback?.Invoke();
    }

    public void HideNow(Action? callback)
    {
        SetAll(0);
        areaGroup.Transform.LocalPosition = areaDefultPos + AreaWay;
        callback?.Invoke();
    }

    protected override void OnStarted()
    {
        topDefultPos = topGroup.Transform.LocalPosition;
        bottomDefultPos = bottomGroup.Transform.LocalPosition;
        areaDefultPos = areaGroup.Transform.LocalPosition;
        SetAll(0);
    }

    TweenSequence Begin(float barsEnd)
    {
        sequence?.Kill();
        return sequence = Owner.Sequence().Insert(0, Owner.Tween(bars, barsEnd, time, SetBars));
    }

    void SetAll(float shown)
    {
        sequence?.Kill();
        SetBars(shown);
        SetButtons(shown);
        digitsGroup.Alpha = areaGroup.Alpha = pitcherGroup.Alpha = shown;
    }

    void SetButtons(float alpha) => mapButtonGroup.Alpha = menuButtonGroup.Alpha = alpha;

    void SetBars(float shown)
    {
        bars = shown;
        var away = 1 - shown;
        var turn = Rotations.FromEuler(waitAngle * away);
        topGroup.Transform.SetLocal(topDefultPos + BarWay * away, turn);
        bottomGroup.Transform.SetLocal(bottomDefultPos - BarWay * away, turn);
        topGroup.Alpha = bottomGroup.Alpha = shown;
    }
}

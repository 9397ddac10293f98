using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Title;

// What stands around the slots: the two wheels that roll in from the sides, the line below, the buttons and the ring of light.
partial class CharaSelectController
{
    const float SlideSeconds = 0.3f;
    const float FrameAlpha = 0.2f;
    const float FrameInX = 657;
    const float FrameOutX = 1458;
    const string RingName = "eff_stg033_fp000_010";
    const int RingLayer = 11;
    const int RingTrigger = 2;

    /// <summary>The left frame and the right one.</summary>
    [Setting] Image[] MoonTranList = [];

    [Setting] CanvasGroup CaravanCanvasGroup = null!;
    [Setting] CanvasGroup BottomTextCanvasGroup = null!;

    Tween? slide;

    [Setting] public Label BottomText { get; private set; } = null!;

    [Setting] public Button BackBtn { get; private set; } = null!;

    [Setting] public Button Bg { get; private set; } = null!;

    [Setting] public Button TutorialBtn { get; private set; } = null!;

    /// <summary>Lies at the feet of the slot under the cursor. Null when the effect can't be had.</summary>
    public MorxInstance? ringEffect { get => field.OrNull(); private set; }

    internal bool IsRingLoading { get; private set; }

    internal void LoadRing()
    {
        if (ringEffect is not null || IsRingLoading) return;
        IsRingLoading = true;
        MorxInstance.CreateEffectAsync(RingName, bindTransform: null, OnRingLoaded);
    }

    /// <summary>Moves frames and slots in or out.</summary>
    internal Tween Slide(bool isIn)
    {
        slide?.Kill();
        var moves = Owner.Sequence();
        foreach (var (side, frame) in MoonTranList.Index()) moves.Insert(0, frame.Rect.MoveTo(FramePlace(side, isIn), SlideSeconds));
        moves.Insert(0, CaravanCanvasGroup.FadeTo(isIn ? 1 : 0, SlideSeconds));
        moves.Insert(0, BottomTextCanvasGroup.FadeTo(isIn ? 1 : 0, SlideSeconds));
        return slide = moves;
    }

    internal void PutOut() => Slide(isIn: false).Complete();

    internal void SetButtonsInteractable(bool isInteractable)
    {
        foreach (var button in (Button[])[BackBtn, Bg, TutorialBtn]) button.Interactable = isInteractable;
    }

    Vector2 FramePlace(int side, bool isIn) =>
        new((side == 0 ? -1 : 1) * (isIn ? FrameInX : FrameOutX), MoonTranList[0].Rect.AnchoredPosition.Y);

    void ResetFrame()
    {
        foreach (var frame in MoonTranList) frame.Color = frame.Color.WithAlpha(FrameAlpha);
        BackBtn.Owner.Active = true;
        TutorialBtn.Owner.Active = true;
        SetButtonsInteractable(false);
    }

    void OnRingLoaded(MorxInstance? ring)
    {
        IsRingLoading = false;
        if (IsDestroyed)
        {
            ring?.Owner.Destroy();
            return;
        }
        ringEffect = ring;
        ring?.Owner.SetLayer(RingLayer, needSetChildrens: true);
    }
}

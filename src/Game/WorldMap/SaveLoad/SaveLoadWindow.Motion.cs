using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.WorldMap;

// The panels slide in from the left and the moon from the right.
partial class SaveLoadWindow
{
    const float fromMoonPosX = 1300;
    const float fromSlotPosX = -1980;
    const float Dimmed = 0.6f;
    const float MoonSeconds = 0.3f;
    const float PanelSeconds = 0.5f;
    const float PanelDelay = 0.1f;

    [Setting] UiRect moonTran = null!;
    [Setting] Image bg = null!;

    float toMoonPosX;
    float toSlotPosX;

    IEnumerable<UiRect> PanelRects => saveSlotList.Select(panel => panel.Get<UiRect>()!);

    protected override void OnCreated()
    {
        toMoonPosX = moonTran.AnchoredPosition.X;
        toSlotPosX = PanelRects.First().AnchoredPosition.X;
        backBtn.Clicked.Add(BackBtnClick);
    }

    protected override void OnEnabled()
    {
        // The world map keeps its sounds off while this window is about to open by itself.
        AudioManager.Instance?.SetMute(AudioManager.SoundVolumeType.SE, false);
        mobileBottomTextObj.Active = false;
        moonTran.AnchoredPosition = moonTran.AnchoredPosition with { X = fromMoonPosX };
        foreach (var panel in PanelRects) panel.AnchoredPosition = panel.AnchoredPosition with { X = fromSlotPosX };
    }

    protected override void OnDisabled() => isInputWait = false;

    void ShowAnim(Action callback) => Slide(toMoonPosX, toSlotPosX).Insert(0, bg.FadeTo(Dimmed, MoonSeconds)).Then(callback);

    void HideAnim(Action callback, bool isAllClose)
    {
        isInputWait = false;
        backBtn.Owner.Active = false;
        var motion = Slide(fromMoonPosX, fromSlotPosX);
        if (isAllClose) motion.Insert(0, bg.FadeTo(0, MoonSeconds));
        motion.Then(() =>
        {
            foreach (var panel in saveSlotList) panel.Hide();
            callback();
        });
    }

    TweenSequence Slide(float moonX, float panelX)
    {
        var motion = Owner.Sequence().Append(moonTran.MoveTo(moonTran.AnchoredPosition with { X = moonX }, MoonSeconds));
        foreach (var panel in PanelRects) motion.Insert(PanelDelay, panel.MoveTo(panel.AnchoredPosition with { X = panelX }, PanelSeconds));
        return motion;
    }
}

using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The gauge before a member is deleted. It fills while A or the pointer is held, and is empty as soon as they let go.</summary>
public sealed class CharaDeleteController : Component, IPointerDown, IPointerUp
{
    /// <summary>The part that fills in a second.</summary>
    const float gaugeSpeed = 1 / 30f;

    [Setting] Image gaugeImg = null!;
    [Setting] Button cancelButton = null!;
    [Setting] Label secondsLeft = null!;

    Action? callback;
    Action? cancelCallback;
    bool isPress;
    int shownSeconds = -1;

    /// <summary>The gauge hides itself before it calls either.</summary>
    public void Init(Action callback, Action cancelCallback)
    {
        this.callback = callback;
        this.cancelCallback = cancelCallback;
        gaugeImg.FillAmount = 0;
        isPress = false;
    }

    public void Cancel()
    {
        if (!IsRunning) return;
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        gaugeImg.FillAmount = 0;
        End(cancelCallback);
    }

    public void PressGauge() => isPress = true;

    public void PressUpGauge() => isPress = false;

    public void OnPointerDown(PointerEvent e) => PressGauge();

    public void OnPointerUp(PointerEvent e) => PressUpGauge();

    protected override void OnCreated() => cancelButton.Clicked.Add(Cancel);

    protected override void OnFrame()
    {
        var pad = PadController.Instance;
        if (isPress || pad?.IsButton(PadStatusFlag.PAD_BUTTON_A) == true)
        {
            gaugeImg.FillAmount += World.Clock.Delta * gaugeSpeed;
            if (gaugeImg.FillAmount >= 1) End(callback);
            return;
        }
        gaugeImg.FillAmount = 0;
        if (pad is not null && pad.Cancels) Cancel();
    }

    protected override void OnLateFrame()
    {
        var seconds = (int)MathF.Ceiling((1 - gaugeImg.FillAmount) / gaugeSpeed);
        if (seconds != shownSeconds) secondsLeft.Text = $"{shownSeconds = seconds}";
    }

    // The screen below reads the pad next; the press that ended the gauge is not meant for it.
    void End(Action? then)
    {
        Owner.GetInParents<FocusObject>()?.LockUntilEndOfFrame();
        Owner.Active = false;
        then?.Invoke();
    }
}

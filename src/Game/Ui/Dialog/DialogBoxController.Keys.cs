using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

// How keys and pad reach the buttons of the dialog: one input a frame counts.
partial class DialogBoxController
{
    bool inputed;
    bool beganOnAccept;

    bool TakesInput => phase == Phase.Open && !inputed;

    SceneObject Cursor => isDecline ? declineButton.Owner : acceptButton.Owner;

    protected override void OnFrame()
    {
        if (phase != Phase.Open || !acceptButton.Owner.Active || PadController.Instance is not { } pad) return;
        if (declineButton.Owner.Active)
        {
            if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B)) OnAndroidBackKey();
            return;
        }
        // With one button there is nothing to decline: whoever wants to leave accepts.
        if (!pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK)) return;
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        Hide(acceptAction);
    }

    protected override void OnLateFrame() => inputed = false;

    void Listen(Action<MoveDirection>? moved, Action? submitted, Action? wentBack)
    {
        if (World.FindFirst<StandardInputModule>() is not { } module) return;
        module.axisEventCallback = moved;
        module.submitCallback = submitted;
        module.androidBackCallback = wentBack;
    }

    void OnMoveMoveEvent(MoveDirection direction)
    {
        if (!TakesInput || !acceptButton.Owner.Active || !declineButton.Owner.Active) return;
        var target = direction switch
        {
            MoveDirection.Right when isDecline => acceptButton.Owner,
            MoveDirection.Left when !isDecline => declineButton.Owner,
            _ => null,
        };
        if (target is not null) MoveCursor(target);
    }

    void OnSubmitEvent()
    {
        if (!TakesInput) return;
        inputed = true;
        Cursor.Get<Button>()!.Press();
    }

    // The first press shows which button is meant, the second presses it. A cursor that nobody has put on Yes needs no such warning.
    void OnAndroidBackKey()
    {
        if (!TakesInput || GetAndroidBackButtonObject() is not { } target) return;
        if (beganOnAccept) OnSelect(target);
        if (Cursor == target) OnSubmitEvent();
        else MoveCursor(target);
    }

    void MoveCursor(SceneObject button)
    {
        inputed = true;
        OnSelect(button);
        AudioManager.Instance?.PlaySE(SE.CURSOR);
    }
}

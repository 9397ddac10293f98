using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>What the steps of the transfer screen do alike.</summary>
public abstract class TransferState : UIState
{
    const PadStatusFlag Up = PadStatusFlag.PAD_BUTTON_UP | PadStatusFlag.PAD_BUTTON_DIGIT_UP;
    const PadStatusFlag Down = PadStatusFlag.PAD_BUTTON_DOWN | PadStatusFlag.PAD_BUTTON_DIGIT_DOWN;
    const PadStatusFlag Left = PadStatusFlag.PAD_BUTTON_LEFT | PadStatusFlag.PAD_BUTTON_DIGIT_LEFT;
    const PadStatusFlag Right = PadStatusFlag.PAD_BUTTON_RIGHT | PadStatusFlag.PAD_BUTTON_DIGIT_RIGHT;

    protected enum Wish
    {
        None,
        Up,
        Down,
        Left,
        Right,
        Decide,
        Back,
    }

    public abstract TransferStateRunner.Step Step { get; }

    protected static VyxData Data => VyxData.Instance;

    protected TransferController ctr => field ??= Owner.Get<TransferController>()!;

    /// <summary>The first thing that the player asks for in this frame.</summary>
    protected Wish Asked => ctr.Pad switch
    {
        null => Wish.None,
        var pad when pad.IsButtonRepeat(Up) => Wish.Up,
        var pad when pad.IsButtonRepeat(Down) => Wish.Down,
        var pad when pad.IsButtonRepeat(Left) => Wish.Left,
        var pad when pad.IsButtonRepeat(Right) => Wish.Right,
        var pad when pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A) => Wish.Decide,
        var pad when pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK) => Wish.Back,
        _ => Wish.None,
    };

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    /// <summary>Shows a message, or none, with one button, which the back key doesn't press.</summary>
    protected static void Tell(TransferText message, TextId button, Action then) =>
        DialogBoxController.EasyShow(
            TextOf(message), GameTextManager.GetText(button), then, DialogBoxController.AndroidBackButtonAssign.None);

    protected static string TextOf(TransferText id) => id == TransferText.NONE ? "" : GameTextManager.GetText(id);

    protected void GoTo(TransferStateRunner.Step step) => ctr.Fsm.ChangeState(step);

    /// <summary>Asks the platform for the network. A screen that has been taken away meanwhile hears nothing.</summary>
    protected void Connect(Action granted, Action refused) => ServiceManager.RequestNetworkConnectionAsync(
        RequestNetworkMode.NormalRequest, Owner, _ => WhileShown(granted), _ => WhileShown(refused));

    /// <summary>Leads a click to this step, for as long as it is the current one.</summary>
    protected void Listen(Button button, Action clicked) => button.Clicked.Add(() =>
    {
        if (ctr.Fsm.IsCurrentState(Step)) clicked();
    });

    void WhileShown(Action action)
    {
        if (IsRunning && ctr.Fsm.IsCurrentState(Step)) action();
    }
}

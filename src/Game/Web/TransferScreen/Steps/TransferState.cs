using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>What the steps of the transfer screen do alike.</summary>
public abstract class TransferState : UIState
{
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
        { Direction: MoveDirection.Up } => Wish.Up,
        { Direction: MoveDirection.Down } => Wish.Down,
        { Direction: MoveDirection.Left } => Wish.Left,
        { Direction: MoveDirection.Right } => Wish.Right,
        { WantsToDecide: true } => Wish.Decide,
        { WantsBack: true } => Wish.Back,
        _ => Wish.None,
    };

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    /// <summary>Shows a message, or none, with one button, which the back key doesn't press.</summary>
    protected static void Tell(TransferText message, TextId button, Action then) =>
        DialogBoxController.EasyShow(
            TextOf(message), GameTextManager.GetText(button), then, DialogBoxController.AndroidBackButtonAssign.None);

    protected static string TextOf(TransferText id) => id switch
    {
        TransferText.NONE => "",
        TransferText.Error_NetworkError => GameTextManager.GetText(NetworkManager.Unreachable),
        _ => GameTextManager.GetText(id),
    };

    protected void GoTo(TransferStateRunner.Step step) => ctr.Fsm.ChangeState(step);

    /// <summary>Lets the back key end a wait: a line that has died would keep the player for minutes.</summary>
    protected void OfferWayBack(Action giveUp)
    {
        if (Asked != Wish.Back) return;
        Play(SE.CANCEL);
        giveUp();
    }

    /// <summary>Asks the platform for the network. A screen that has been taken away meanwhile hears nothing.</summary>
    protected void Connect(Action granted, Action refused) => ServiceManager.RequestNetworkConnectionAsync(
        RequestNetworkMode.NormalRequest, Owner, _ => WhileShown(granted), _ => WhileShown(refused));

    /// <summary>Leads a click to this step, for as long as it is the current one.</summary>
    protected void Listen(Button button, Action clicked) => button.Clicked.Add(() =>
    {
        if (ctr.Fsm.IsCurrentState(Step)) clicked();
    });

    protected void WhileShown(Action action)
    {
        if (IsRunning && ctr.Fsm.IsCurrentState(Step)) action();
    }
}

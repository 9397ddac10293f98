using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A plain window with a message, a button that decides and one that cancels.</summary>
public sealed class DialogWindow : Component
{
    [Setting] Label MessageText = null!;

    /// <summary>The label of the deciding button, then that of the cancelling one.</summary>
    [Setting] List<Label> ButtonTextList = [];

    [Setting] Button decision = null!;
    [Setting] Button cancel = null!;
    Action? actDecision;
    Action? actCancel;

    public void SetButtonText(string decisionText, string cancelText) =>
        (ButtonTextList[0].Text, ButtonTextList[1].Text) = (decisionText, cancelText);

    public void SetMessageData(string msg, Action? onDecision, Action? onCancel)
    {
        MessageText.Text = msg;
        actDecision = onDecision;
        actCancel = onCancel;
    }

    public void Open() => Owner.Active = true;

    public void Close() => Owner.Active = false;

    protected override void OnCreated()
    {
        decision.Clicked.Add(() => Answer(actDecision));
        cancel.Clicked.Add(() => Answer(actCancel));
    }

    void Answer(Action? action)
    {
        action.Tell(World.Log, static call => call());
        Close();
    }
}

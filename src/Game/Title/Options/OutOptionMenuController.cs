using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The options as a screen of the world map's menu.</summary>
public sealed class OutOptionMenuController : FocusObject
{
    [Setting] OptionsMenuController ctr = null!;
    [Setting] Button backButton = null!;

    Action? closeCallback;

    public void SetCloseCallBack(Action? callback)
    {
        closeCallback = callback;
        ctr.SetCloseCallBack(Close);
    }

    public void StartInit()
    {
        Owner.Active = true;
        ctr.Owner.Active = true;
        GrabFocus();
        ctr.StartInit();
    }

    public void BackBtnClick() => ctr.Leave(ctr.CloseState);

    public void Close()
    {
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        Owner.Active = false;
        closeCallback?.Invoke();
    }

    protected override void OnCreated()
    {
        UIController.OptionsMenu = this;
        backButton.Clicked.Add(BackBtnClick);
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        base.OnDestroyed();
    }
}

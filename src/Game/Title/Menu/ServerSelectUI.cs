using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Text.GameTextManager;

namespace Velmor.Game.Title;

/// <summary>Asks for the region of the servers, while none is chosen.</summary>
public sealed class ServerSelectUI : FocusObject
{
    /// <summary>In the order of the regions, as the two lists below.</summary>
    [Setting] List<Button> serverButtons = [];

    /// <summary>How a region looks while another one is highlighted.</summary>
    [Setting] List<SceneObject> serverTexts = [];

    /// <summary>How it looks highlighted.</summary>
    [Setting] List<SceneObject> glowTexts = [];

    [Setting] Button agreeButton = null!;
    [Setting] SceneObject selectUI = null!;
    [Setting] int selectIndex;

    Action? onDecitionCallback;

    RegionType selectServer => RegionType.US + selectIndex;

    public void Init(Action onDecision) => onDecitionCallback = onDecision;

    protected override void OnCreated()
    {
        foreach (var (index, button) in serverButtons.Index()) button.Clicked.Add(() => OnCursor(index, isSe: true));
        agreeButton.Clicked.Add(OnServerDecice);
        OnCursor(selectIndex, isSe: false);
    }

    protected override void OnEnabled() => GrabFocus();

    protected override void OnFrame()
    {
        if (!CanControl() || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A)) OnServerDecice();
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_LEFT)) Move(-1);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_RIGHT)) Move(1);
    }

    void Move(int step)
    {
        var next = Math.Clamp(selectIndex + step, 0, serverButtons.Count - 1);
        if (next != selectIndex) OnCursor(next, isSe: true);
    }

    void OnCursor(int index, bool isSe)
    {
        selectIndex = index;
        if (isSe) AudioManager.Instance?.PlaySE(SE.CURSOR);
        for (var i = 0; i < serverTexts.Count; i++)
        {
            serverTexts[i].Active = i != index;
            glowTexts[i].Active = i == index;
        }
    }

    void OnServerDecice()
    {
        SetPicking(false);
        var region = GetText(TitleText.SelectServer_US + selectIndex);
        var question = $"{GetText(TitleText.SelectServer_DoneDialog, region)}\n{GetText(TitleText.SelectServer_DoneDialog_Warning)}";
        DialogBoxController.Instance?.Owner.Active = true;
        DialogBoxController.EasyShow(question, GetText(MenuText.Yes), GetText(MenuText.No), Decide, () => SetPicking(true),
            DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    void SetPicking(bool isPicking)
    {
        Enabled = isPicking;
        selectUI.Active = isPicking;
    }

    void Decide()
    {
        ApplicationController.Instance!.SetSelectServer(selectServer);
        AudioManager.Instance?.PlaySE(SE.DECISION);
        Owner.Active = false;
        onDecitionCallback?.Invoke();
    }
}

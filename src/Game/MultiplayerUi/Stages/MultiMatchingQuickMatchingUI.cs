using Velmor.Engine;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Asks which stages the player would play in whatever room is found for him.</summary>
public sealed class MultiMatchingQuickMatchingUI : LobbyScreen
{
    [Setting] StageToggles stages = null!;

    Action<List<int>>? selectedAction;
    Action? cancelAction;

    protected override PadHelpText Guide => PadHelpText.Multi_QuickMutch;

    /// <summary>One of the callbacks runs when the screen has gone.</summary>
    public void Show(StageManager.ReachableStage reachableStage, Action<List<int>> selected, Action canceled)
    {
        selectedAction = selected;
        cancelAction = canceled;
        Open();
        stages.Show(reachableStage.ListupBase, reachableStage.Listup, enabledIds: reachableStage.Listup);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        stages.Bind(Listen, chosen => Hide(() => selectedAction?.Invoke(chosen)));
    }

    protected override void OnControl(PadController pad) => stages.Control(pad, OnBack);

    protected override void OnBack()
    {
        Play(SE.CANCEL);
        Hide(cancelAction);
    }
}

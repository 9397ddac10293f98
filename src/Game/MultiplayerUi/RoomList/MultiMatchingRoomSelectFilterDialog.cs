using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Asks for the stages whose rooms the list is to show.</summary>
public sealed class MultiMatchingRoomSelectFilterDialog : GrowingDialog
{
    [Setting] StageToggles stages = null!;
    [Setting] Button backButton = null!;

    Action<bool, List<int>>? selectedAction;

    /// <param name="enableStageIDs">Those that are on at first; null for all that can be entered.</param>
    /// <param name="selected">Hears once, when the dialog has gone, whether the player has decided, and which stages are on.</param>
    public void Show(List<int> stageIds, List<int> stageBaseIds, List<int>? enableStageIDs, Action<bool, List<int>> selected)
    {
        selectedAction = selected;
        Open();
        PadHelpControllerFast.Instance?.SetText(PadHelpText.Multi_RoomSelectDungeon, isAnim: false, isMobile: true);
        stages.Show(stageBaseIds, stageIds, enableStageIDs ?? stageIds);
    }

    protected override void OnCreated()
    {
        stages.Bind(Listen, _ => Answer(isDecide: true));
        Listen(backButton, OnBack);
    }

    protected override void OnControl(PadController pad) => stages.Control(pad, OnBack);

    void OnBack()
    {
        Play(SE.CANCEL);
        Answer(isDecide: false);
    }

    void Answer(bool isDecide) => Hide(() => Callback.Take(ref selectedAction)?.Invoke(isDecide, stages.GetEnableStages()));
}

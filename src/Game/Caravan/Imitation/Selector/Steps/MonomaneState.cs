using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>A step of the selector of looks. It stands on a child of that screen.</summary>
public abstract class MonomaneState : UIState
{
    protected MonomaneUIController ctr => field ??= Owner.Parent!.Get<MonomaneUIController>()!;

    /// <summary>Null while something lies above the screen.</summary>
    protected PadController? Pad => ctr.CanControl() ? PadController.Instance : null;

    protected void GoTo(MonomaneUIStateRunner.Step step) => ctr.Get<MonomaneUIStateRunner>()!.ChangeState(step);
}

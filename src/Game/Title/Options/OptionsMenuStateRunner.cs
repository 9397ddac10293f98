using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The steps of the options menu. Their states lie on the same object.</summary>
public sealed class OptionsMenuStateRunner : UIStateRunnerBase<OptionsMenuStateRunner.Step>
{
    public enum Step
    {
        NONE = -1,
        INIT,
        PAGE01,
        PAGE02,
        PAGE03,
        PAGE04,
        CLOSE,
    }

    public void StartInit()
    {
        if (states.Count == 0)
        {
            states[Step.INIT] = Get<OptionsMenuInitState>();
            states[Step.PAGE01] = Get<OptionsMenuPage01State>();
            states[Step.PAGE02] = Get<OptionsMenuPage02State>();
            states[Step.PAGE03] = Get<OptionsMenuPage03State>();
            states[Step.PAGE04] = Get<OptionsMenuPage04State>();
            states[Step.CLOSE] = Get<OptionsMenuCloseState>();
        }
        ChangeState(Step.INIT);
    }
}

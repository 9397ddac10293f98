using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>Leads through the pages of a new member. Their states stand on its own object.</summary>
public sealed class CharaMakeStateRunner : UIStateRunnerBase<CharaMakeStateRunner.Step>
{
    public enum Step
    {
        NONE = -1,
        INIT,
        RACE,
        VOICE,
        JOB,
        INPUT_NAME,
        CONFIRM,
        CLOSE,
    }

    protected override void OnCreated()
    {
        states[Step.NONE] = null;
        states[Step.INIT] = Get<CharaMakeInitState>();
        states[Step.RACE] = Get<CharaMakeRaceState>();
        states[Step.VOICE] = Get<CharaMakeVoiceState>();
        states[Step.JOB] = Get<CharaMakeJobState>();
        states[Step.INPUT_NAME] = Get<CharaMakeInputNameState>();
        states[Step.CONFIRM] = Get<CharaMakeConfirmState>();
        states[Step.CLOSE] = Get<CharaMakeCloseState>();
        ChangeState(Step.NONE);
    }
}

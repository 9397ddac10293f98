namespace Velmor.Game.Caravan;

/// <summary>Leaves the chosen look time to be glad.</summary>
public sealed class MonomaneUIWait : MonomaneState
{
    const float wait = 3;

    public override void OnStateEnter() => OnStateSysEnter();

    public override void OnStateExecute()
    {
        if (elapsedTime >= wait) GoTo(MonomaneUIStateRunner.Step.SAVE);
    }
}

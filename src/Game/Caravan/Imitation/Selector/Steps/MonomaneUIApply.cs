namespace Velmor.Game.Caravan;

/// <summary>The member takes the chosen look.</summary>
public sealed class MonomaneUIApply : MonomaneState
{
    public override void OnStateEnter()
    {
        ctr.ApplyMonomaneModel();
        GoTo(MonomaneUIStateRunner.Step.END);
    }
}

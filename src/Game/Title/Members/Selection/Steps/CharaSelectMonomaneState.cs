namespace Velmor.Game.Title;

/// <summary>The screen makes way for the choice of whom a member imitates.</summary>
public sealed class CharaSelectMonomaneState : CharaSelectState
{
    public override void OnStateEnter() => Close(CharaSelectController.CloseType.GO_MONOMANE);
}

namespace Velmor.Game.Title;

/// <summary>The screen makes way for the creation of a member.</summary>
public sealed class CharaSelectMakeState : CharaSelectState
{
    public override void OnStateEnter() => Close(CharaSelectController.CloseType.GO_CHARA_MAKE);
}

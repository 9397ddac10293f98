using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>Names the spell that neighbouring slots would make. In the touch form a tap on it makes the spell.</summary>
public sealed class UniteHintController : Component
{
    const float OFFSET_X = 600;
    const float TripleInwards = 85;
    const float FlippedY = 45;

    [Setting] Label commandName = null!;
    [Setting] Image background = null!;
    [Setting] Button? button;

    /// <summary>The picture for three single commands.</summary>
    [Setting] Sprite? combine3Sprite;

    public int start { get; private set; }

    public int unitePos { get; private set; }

    public void Init(int start, int unitePos) => (this.start, this.unitePos) = (start, unitePos);

    public void SetCommandName(string commandName) => this.commandName.SetLiteralText(commandName);

    public void SetPosition(Component command1, Component command2, bool tripleCommand) =>
        Transform.LocalPosition = new(tripleCommand ? OFFSET_X : -OFFSET_X, SlotPlaces.Between(command1, command2).Y, 0);

    public void SetPositionMobile(Component command1, Component command2, bool tripleCommand) => Transform.LocalPosition =
        tripleCommand ? SlotPlaces.InZigzag(start, command1, command2, TripleInwards) : SlotPlaces.Between(command1, command2);

    /// <summary>Mirrors the picture, so that its tips point at the slots.</summary>
    public void SetRotationMobile(int start, bool tripleCommand)
    {
        if (int.IsOddInteger(start) && !tripleCommand) background.Transform.LocalScale = new(-1, 1, 1);
        if (int.IsOddInteger(start) || !tripleCommand) return;
        background.Transform.LocalScale = new(1, -1, 1);
        background.Transform.LocalPosition = new(0, FlippedY, 0);
        commandName.Transform.LocalPosition = background.Transform.LocalPosition;
    }

    public void SetCombine3Sprite() => background.Sprite = combine3Sprite;

    /// <param name="callbackAction">Told the first slot and the recipe, unless something is being dragged.</param>
    public void SetCallbackAction(CommandMenuMobileController commandMenuMobile, Action<int, int> callbackAction) =>
        button?.Clicked.Add(() =>
        {
            if (commandMenuMobile.IsDragging) return;
            AudioManager.Instance?.PlaySE(SE.DECISION);
            callbackAction(start, unitePos);
        });
}

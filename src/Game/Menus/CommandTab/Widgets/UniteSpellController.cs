/*
 * Keeps the first slot and the size of a combination and hands them on when its button is tapped.
 * Init has to come before SetPositionMobile, which needs start to tell the direction of the
 * zigzag. The click handler reads both values at the tap, so a later Init takes effect without a
 * new callback.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>The button that stands for a combination, with the name of its spell.</summary>
public sealed class UniteSpellController : Component
{
    const float TripleInwards = 50;

    [Setting] Image background = null!;
    [Setting] Button button = null!;
    [Setting] Label uniteCommandName = null!;
    [Setting] CanvasGroup canvasGroup = null!;

    /// <summary>By <see cref="Background"/>.</summary>
    [Setting] Sprite[] backgroundSprites = [];

    public enum Background
    {
        Normal,
        Highlighted,
    }

    public int start { get; private set; }

    public int cnt { get; private set; }

    public void Init(int start, int cnt) => (this.start, this.cnt) = (start, cnt);

    public void SetName(string uniteCommandName) => this.uniteCommandName.SetLiteralText(uniteCommandName);

    public void SetPosition(Component command1, Component command2, Component? command3) =>
        Transform.LocalPosition = new(0, SlotPlaces.MiddleY(command1, command2, command3), 0);

    /// <summary>
    /// For three, the second slot gives X and the first gives the height, moved 50 inwards: a first
    /// slot at height 200 puts the button at 150 for an even start, at 250 for an odd one. The
    /// third slot only tells the size.
    /// </summary>
    public void SetPositionMobile(Component command1, Component command2, Component? command3) => Transform.LocalPosition =
        command3 is null ? SlotPlaces.Between(command1, command2) : SlotPlaces.InZigzag(start, command1, command2, TripleInwards);

    /// <param name="callbackAction">Told the first slot and the size.</param>
    public void SetCallbackAction(Action<int, int> callbackAction)
    {
        // A new callback replaces the old one, so one tap does not report twice.
        button.Clicked.Clear();
        button.Clicked.Add(() =>
        {
            AudioManager.Instance?.PlaySE(SE.DECISION);
            callbackAction(start, cnt);
        });
    }

    /// <summary>
    /// The enum's order has to match the order of the sprites.
    /// </summary>
    public void SetBackground(Background id) => background.Sprite = backgroundSprites[(int)id];

    public bool IsInteractable() => button.Interactable;

    public void SetInteractable(bool interactable) => button.Interactable = interactable;

    public void SetAlpha(float alpha) => canvasGroup.Alpha = alpha;

    /// <summary>
    /// Runs the same handler as a tap, sound included.
    /// </summary>
    public void InvokeButtonClick() => button.Clicked.Raise();
}

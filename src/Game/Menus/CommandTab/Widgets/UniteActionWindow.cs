using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>The pad form's small window on a combination: split it, or add a neighbour to it.</summary>
public sealed class UniteActionWindow : UiComponent
{
    public const int Split = 0, CombineFurther = 1;

    const float HeightWithoutUnite = 0.75f;

    /// <summary>By option; the last one only closes the window.</summary>
    [Setting] Button[] buttons = [];

    [Setting] SceneObject actionUnite = null!;
    [Setting] ButtonGroupController group = null!;

    int cnt;
    UniteData? uniteData;
    Action<int, int, int, UniteData?>? callbackAction;

    public int start { get; private set; }

    public void Init(int start, int cnt, UniteData? uniteData)
    {
        (this.start, this.cnt, this.uniteData) = (start, cnt, uniteData);
        actionUnite.Active = GetCanUnite();
        if (!GetCanUnite()) Rect.Size = Rect.Size with { Y = Rect.Size.Y * HeightWithoutUnite };
        foreach (var (option, button) in buttons.Index()) button.Clicked.Add(() => OnClick(option));
        group.SetButtons(buttons.Where(button => button.Owner.Active), 0, 0);
        group.GrabFocus();
    }

    public void SetPosition(Component command1, Component command2, Component? command3) =>
        Transform.LocalPosition = Transform.LocalPosition with { Y = SlotPlaces.MiddleY(command1, command2, command3) };

    /// <param name="callbackAction">Told the first slot, the size, the option and what could be added.</param>
    public void SetCallbackAction(Action<int, int, int, UniteData?> callbackAction) => this.callbackAction = callbackAction;

    public bool GetCanUnite() => uniteData is not null;

    public void OnClick(int option)
    {
        callbackAction?.Invoke(start, cnt, option, uniteData);
        Close();
    }

    /// <summary>Gives the focus back at once.</summary>
    public void Close()
    {
        Owner.Active = false;
        Owner.Destroy();
    }

    // A click beside the window takes the selection away, and with it the confirm button.
    protected override void OnFrame()
    {
        if (group.CanControl() && World.Get<UserInterface>().Events.Selected is null) group.GrabFocus();
    }
}

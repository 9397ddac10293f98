using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>
/// Lets the player's hands reach the screens: pointers, moves from control to control, submit, cancel and the back key. An
/// open dialog can take moves, submit and back for itself.
/// </summary>
public sealed class StandardInputModule : InputModule
{
    public const int kDEFAULT_BACK_BUTTON_OBJECT_PRIORITY = 1000;

    const float DeadZone = 0.6f;

    static readonly string[] MoveAxes =
        [InputAlias.Axis.Horizontal, InputAlias.Axis.Vertical, InputAlias.Axis.HorizontalDigit, InputAlias.Axis.VerticalDigit];

    InputState input = null!;
    PointerTracker pointers = null!;
    MoveEvent move = null!;
    Vector2 lastMoveVector;
    Vector2 mousePosition;
    Vector2 lastMousePosition;
    double prevActionTime;
    int consecutiveMoveCount;

    /// <summary>Steps a second while a direction is held.</summary>
    [Setting] public float inputActionsPerSecond { get; set; } = 4;

    /// <summary>Seconds before the second step.</summary>
    [Setting] public float repeatDelay { get; set; } = 0.25f;

    /// <summary>Lets the module work without waiting for anything to happen.</summary>
    [Setting] public bool forceModuleActive { get; set; }

    /// <summary>Is told every move, after the selected control.</summary>
    public Action<MoveDirection>? axisEventCallback { get; set; }

    /// <summary>Takes submits while nothing is selected.</summary>
    public Action? submitCallback { get; set; }

    /// <summary>Takes the back key while there is nothing that it could press.</summary>
    public Action? androidBackCallback { get; set; }

    /// <summary>Lets the back key press a control, in place of the one with the same priority.</summary>
    public static void RegisterBackButtonObject(SceneObject button, int priority = kDEFAULT_BACK_BUTTON_OBJECT_PRIORITY) =>
        Run.Current.Get<BackTargets>().Add(button, priority);

    public static void UnregisterBackButtonObject(SceneObject button) => Run.Current.Get<BackTargets>().Remove(button);

    /// <summary>The control that the back key presses now.</summary>
    public static SceneObject? GetBackButtonObject() => Run.Current.Get<BackTargets>().Find();

    public static bool IsInteractable(SceneObject? target) =>
        target.Exists() && target.IsActive && target.Get<Selectable>() is { IsInteractable: true };

    /// <summary>The object under the mouse.</summary>
    public SceneObject? GetCurrentFocusedNodrel() => pointers.UnderMouse;

    public override bool ShouldActivateModule()
    {
        if (forceModuleActive || mousePosition != lastMousePosition || input.Touches.Count > 0 || input.IsHeld(Key.Escape)
            || input.WentDown(InputAlias.Button.Submit) || input.WentDown(InputAlias.Button.Cancel))
            return true;
        foreach (var axis in MoveAxes)
            if (input.RawAxis(axis) != 0) return true;
        return false;
    }

    public override void UpdateModule() => (lastMousePosition, mousePosition) = (mousePosition, input.MousePosition);

    public override void ActivateModule() => Events.Select(Events.Selected ?? Events.FirstSelected);

    public override void DeactivateModule()
    {
        pointers.Clear();
        Events.Select(null);
    }

    public override void Process()
    {
        var data = Events.Fresh();
        InterfaceEvents.UpdateSelected.Send(Events.Selected, data);
        if (Events.SendsNavigation && !data.Used && !SendMove()) SendButtons();
        pointers.Process();
    }

    public override bool IsPointerOver(int pointerId) => pointers.IsOverInterface(pointerId);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        input = World.Get<InputState>();
        pointers = new PointerTracker(Events, input, World.Clock);
        move = new MoveEvent(Events);
    }

    /// <summary>True when somebody has used the move.</summary>
    bool SendMove()
    {
        var vector = new Vector2(
            Read(InputAlias.Axis.Horizontal, InputAlias.Axis.HorizontalDigit),
            Read(InputAlias.Axis.Vertical, InputAlias.Axis.VerticalDigit));
        if (vector == Vector2.Zero)
        {
            consecutiveMoveCount = 0;
            return false;
        }
        var isSimilar = Vector2.Dot(vector, lastMoveVector) > 0;
        if (!IsPushedNow() && !IsDue(isSimilar)) return false;

        var direction = MoveEvent.DirectionOf(vector, DeadZone);
        if (direction == MoveDirection.None)
        {
            consecutiveMoveCount = 0;
            return false;
        }
        move.Vector = vector;
        move.Direction = direction;
        move.Used = false;
        InterfaceEvents.Move.Send(Events.Selected, move);
        if (axisEventCallback is not null) TellMove(direction); // The call takes memory, and in a stage nobody listens.
        consecutiveMoveCount = isSimilar ? consecutiveMoveCount + 1 : 1;
        prevActionTime = World.Clock.UnscaledNow;
        lastMoveVector = vector;
        return move.Used;
    }

    void TellMove(MoveDirection direction) => axisEventCallback.Tell(World.Log, taker => taker(direction));

    void SendButtons()
    {
        if (input.WentDown(InputAlias.Button.Submit))
        {
            if (Events.Selected is { } selected) InterfaceEvents.Submit.Send(selected, Events.Fresh());
            else submitCallback.Tell(World.Log, static taker => taker());
        }
        if (input.WentDown(InputAlias.Button.Cancel)) InterfaceEvents.Cancel.Send(Events.Selected, Events.Fresh());
        if (!input.WentDown(Key.Escape)) return;
        if (GetBackButtonObject() is { } target && Events.Selected is not null)
        {
            World.Log.Info($"StandardInputModule.SendSubmitEventToSelectedObject: ExecuteEvents.submitHandler(Back Key) {target.Name}");
            InterfaceEvents.Submit.Send(target, Events.Fresh());
        }
        else
        {
            androidBackCallback.Tell(World.Log, static taker => taker());
        }
    }

    // While the chat is open the stick steers the game, and only the digital pad the screens.
    float Read(string analogAxis, string digitalAxis)
    {
        var analog = PadController.Instance?.GetIsCombineDigitalAxis() == false ? 0 : input.RawAxis(analogAxis);
        return analog != 0 ? analog : Math.Clamp(input.RawAxis(digitalAxis), -1, 1);
    }

    bool IsPushedNow()
    {
        foreach (var axis in MoveAxes)
            if (input.WentDown(axis)) return true;
        return false;
    }

    bool IsDue(bool isSimilar)
    {
        var wait = isSimilar && consecutiveMoveCount == 1 ? repeatDelay : 1 / inputActionsPerSecond;
        return World.Clock.UnscaledNow > prevActionTime + wait;
    }
}

using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The prompt that floats over the spot where the player can act. A touch on it presses the button that acts there.</summary>
public sealed class ActionIndicator : SingletonSkrib<ActionIndicator>
{
    const float SHOW_DELAY = 0.1f;

    static readonly Vector3 OFFSET = new(0, 20, 0);

    /// <summary>How far to each side the two prompts of a teleporter stand.</summary>
    static readonly Vector3 OFFSET_DOUBLE = new(85, 0, 0);

    [Setting] internal Image actionIndicatorImage = null!;
    [Setting] internal Image actionIndicatorImageTwo = null!;
    [Setting] internal Sprite? actionIndicatorCarry;
    [Setting] internal Sprite? actionIndicatorOther;

    /// <summary>Rests during a press, so that the same touch doesn't act twice.</summary>
    [Setting] internal SceneObject? actionTouchArea;

    Vector3 position = new(161.74f, 0.3f, 563.17f);
    CommandType actionA;
    CommandType actionB;

    /// <summary>The main prompt presses the hand button, not the action button.</summary>
    bool bButton = true;

    bool displayingDouble;
    bool isWait;

    /// <summary>Until a single prompt shows; null while none is due.</summary>
    float? secondsToShow;

    static bool IsHudSeen => UIController.toggleHUD is not { } hud || (hud.displayed && hud.IsPlayerUI());

    /// <summary>In the core's coordinates.</summary>
    public void SetPosition(Vector3 spot) => position = spot with { X = -spot.X };

    public void SetButton(bool isHandButton) => bButton = isHandButton;

    /// <summary>A single prompt waits a moment, so that it doesn't flicker at what the member only passes.</summary>
    public void Display(bool display, bool twoDispFlag)
    {
        if (!display)
        {
            secondsToShow = null;
            actionIndicatorImage.Owner.Active = false;
        }
        else if (twoDispFlag) ShowNow();
        else secondsToShow ??= SHOW_DELAY;
    }

    public void OnClick()
    {
        if (isWait) return;
        isWait = true;
        ToggleHUD.SetVisibilityOfMobileMenuButtonOnTalkAction(false);
        StartPress(bButton ? InputAlias.Button.Hand : InputAlias.Button.Action);
    }

    public void OnClickDouble()
    {
        if (!isWait) StartPress(InputAlias.Button.Action);
    }

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        actionIndicatorImage.Get<OnTouchScreen>()?.callback.Add(OnClick);
        actionIndicatorImageTwo.Get<OnTouchScreen>()?.callback.Add(OnClickDouble);
        HideBoth();
    }

    protected override void OnFrame()
    {
        secondsToShow -= World.Clock.Delta;
        if (secondsToShow < Clock.Step / 2) ShowNow();
        CheckCommand();
    }

    // Late, because the camera has moved by then.
    protected override void OnLateFrame()
    {
        var isSeen = actionIndicatorImage.Owner.Active || displayingDouble;
        if (!isSeen || StagePicture.Find(position + OFFSET, Transform) is not { } point) return;

        var place = new Vector3(point, 0);
        actionIndicatorImage.Transform.LocalPosition = displayingDouble ? place - OFFSET_DOUBLE : place;
        actionIndicatorImageTwo.Transform.LocalPosition = place + OFFSET_DOUBLE;
    }

    // The next script switches the object on again before it has a member.
    protected override void OnDisabled() => HideBoth();

    void CheckCommand()
    {
        if (Player.GetMyPlayer() is not { } player || !player.IsReady()) return;
        actionA = player.CheckCommand(0);
        actionB = player.CheckCommand(1);
        var prompts = ContextCommands.PromptsFor(actionA, actionB);
        DisplayDouble(prompts == 2);
        Display(prompts > 0, prompts == 2);
        if (prompts == 0) return;

        bButton = !actionA.IsTalk();
        var lifts = bButton && actionB is CommandType.COMMAND_MOCHIAGERU or CommandType.COMMAND_HORU;
        actionIndicatorImage.Sprite = lifts ? actionIndicatorCarry : actionIndicatorOther;
    }

    void ShowNow()
    {
        secondsToShow = null;
        if (actionA == CommandType.COMMAND_NASHI && actionB == CommandType.COMMAND_NASHI) return;
        actionIndicatorImage.Owner.Active = IsHudSeen;
    }

    void DisplayDouble(bool display)
    {
        actionIndicatorImageTwo.Owner.Active = display && IsHudSeen;
        if (IsHudSeen) displayingDouble = display;
    }

    void HideBoth()
    {
        Display(display: false, twoDispFlag: false);
        DisplayDouble(false);
    }

    void StartPress(string button)
    {
        if (StartYieldo(Press(button), YieldoManager.DisposeMask.OnBreakPlaying) is null) isWait = false;
    }

    /// <summary>Holds a button for two frames. A load that stops this leaves nothing held or switched off.</summary>
    IEnumerator Press(string button)
    {
        var controls = World.Get<VirtualControls>();
        actionTouchArea?.Active = false;
        try
        {
            controls.Press(button);
            try
            {
                yield return Wait.FrameEnd;
                yield return Wait.FrameEnd;
            }
            finally
            {
                controls.Release(button);
                isWait = false;
            }
            yield return Wait.FrameEnd;
        }
        finally
        {
            actionTouchArea.OrNull()?.Active = true;
        }
    }
}

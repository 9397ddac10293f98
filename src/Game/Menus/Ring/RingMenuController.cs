using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>
/// Shows the local member's battle command. The core moves the selection; the ring follows it one slot at a time, the faster
/// the farther it has to go.
/// </summary>
public sealed partial class RingMenuController : SingletonSkrib<RingMenuController>
{
    const float FullTurnSpeed = 10;

    /// <summary>A step takes this many seconds, divided by the speed.</summary>
    [Setting] float moveTime = 0.5f;

    [Setting] float defaultCommandMoveSpeed = 2;

    /// <summary>The slot that the core has selected.</summary>
    int currentSlot;

    /// <summary>The player last turned towards the previous slot.</summary>
    bool moveCommandUp = true;

    /// <summary>The running step leads to the previous slot.</summary>
    bool nowMoveAnimUp = true;

    /// <summary>The direction has to be chosen anew.</summary>
    bool isReset;

    bool isKeyInput;

    /// <summary>The selection has gone a whole turn ahead of the ring, which now turns faster to catch up.</summary>
    bool isLoop;

    float nowTime;
    float commandMoveSpeed;

    /// <summary>A rebuild that waits for the member: whether it is a forced one.</summary>
    bool? awaitedRebuild;

    /// <summary>The slot that the ring shows, or that its running step began at.</summary>
    public int previousSlot { get; private set; }

    /// <summary>The attack is selected.</summary>
    public bool IsAtAttack => Member?.GetIdxComList() == AttackSlot;

    /// <summary>Reads the commands anew.</summary>
    /// <param name="isForce">Shows the selected one at once, without turning to it.</param>
    public void UpdateCommandListUI(bool isForce)
    {
        if (awaitedRebuild is not null || !Owner.IsActive) return;
        if (Member is { } member) UpdateCommandListUIChange(member, isForce);
        else awaitedRebuild = isForce;
    }

    /// <summary>Selects the previous (-1) or next (1) command in the core's record.</summary>
    public void ChangeCommand(int direction)
    {
        if (Member is not { } member || SlotCount == 0) return;
        member.GetCommandList(commandList);
        member.SetIdxComList((short)GetNearIndex(member.GetIdxComList(), isPrev: direction < 0));
        AudioManager.Instance?.PlaySE(SE.PAGE);
        Turn(up: direction < 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PrepareLabels();
    }

    // What changed while the ring was switched off has not reached it.
    protected override void OnEnabled() => awaitedRebuild = true;

    protected override void OnFrame()
    {
        Blink();
        FadeSides();
        if (Member is not { } member) return;
        if (awaitedRebuild is { } isForce)
        {
            awaitedRebuild = null;
            UpdateCommandListUIChange(member, isForce);
        }
        if (UIController.inGameMenu?.IsMenuOpen() == true) return;
        // In the dialog of a port, L and R choose between alone and together.
        if (UIController.toggleHUD?.IsWorldMapDialogInUse() != true) ReadTriggers();
        ResetUIAnim(member);
    }

    void UpdateCommandListUIChange(Player member, bool isForce)
    {
        currentSlot = member.GetIdxComList();
        if (currentSlot == previousSlot && !isForce) return;
        member.GetCommandList(commandList);
        member.GetUniteCommandList(uniteComList);
        if (!isForce) return;
        EndFade();
        ShowAlone(currentSlot);
        UpdateSlotsUI(member);
        nowTime = 0;
        previousSlot = SearchCombiTop(currentSlot);
    }

    void ReadTriggers()
    {
        // A counter's tabs have L and R while it is open, and the core doesn't hear them.
        if (PadController.Instance is not { } pad || (pad.GetControlMode() & PadController.Mode.Menu) != 0) return;
        // The wheel stands for L and R, which the core hears too.
        if (World.Get<InputState>().Wheel.Y is not 0 and var notches)
            pad.ForceButtonPress(notches > 0 ? PadStatusFlag.PAD_TRIGGER_L : PadStatusFlag.PAD_TRIGGER_R);
        var left = pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_L);
        var right = pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_R);
        if (left && right)
        {
            isReset = true;
            Turn(up: GetAutoMoveCount(previousSlot, AttackSlot) <= 0);
        }
        else if (left || right)
        {
            Turn(up: left);
        }
    }

    void Turn(bool up)
    {
        isReset |= up != moveCommandUp;
        moveCommandUp = up;
        isKeyInput = true;
        UpdateCommandListUI(isForce: false);
    }

    void ResetUIAnim(Player member)
    {
        currentSlot = member.GetIdxComList();
        if (previousSlot == currentSlot && nowTime == 0) return;
        EndFade();
        UpdateSlotsUI(member);
        var target = Aim();
        if (nowTime == 0) SetCommands(previousSlot, target);
        nowTime += World.Clock.Delta * commandMoveSpeed;
        MovePos(Math.Min(nowTime / moveTime, 1));
        if (nowTime >= moveTime) Arrive(member, target);
        isKeyInput = false;
        isReset = false;
    }

    /// <summary>Sets direction and speed, and answers the slot at which the step ends.</summary>
    int Aim()
    {
        var way = isReset ? GetAutoMoveCount(previousSlot, currentSlot) : GetMoveCount(previousSlot, currentSlot);
        if (nowTime == 0 && isReset) nowMoveAnimUp = moveCommandUp = way <= 0;
        var isCountered = isKeyInput && isReset && nowTime != 0 && (nowMoveAnimUp != moveCommandUp || previousSlot == currentSlot);
        if (isCountered) way = Reverse();
        if (isKeyInput && !isReset && way == 0)
        {
            isLoop = true;
            commandMoveSpeed = FullTurnSpeed;
        }
        if (!isLoop) commandMoveSpeed = Math.Abs(way) - 1 + defaultCommandMoveSpeed;
        return GetNearIndex(previousSlot, moveCommandUp);
    }

    /// <summary>Lets the running step go back from where it is; answers the length of that way.</summary>
    int Reverse()
    {
        previousSlot = GetNearIndex(previousSlot, nowMoveAnimUp);
        nowMoveAnimUp = !nowMoveAnimUp;
        var target = GetNearIndex(previousSlot, moveCommandUp);
        SetCommands(previousSlot, target);
        nowTime = moveTime - nowTime;
        return GetAutoMoveCount(previousSlot, target);
    }

    void Arrive(Player member, int target)
    {
        previousSlot = target;
        if (target == currentSlot) rest = 0;
        else isLoop = false;
        nowTime = 0;
        UpdateSlotsUI(member);
    }
}

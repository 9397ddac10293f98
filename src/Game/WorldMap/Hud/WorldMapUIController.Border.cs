using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

// The frame of year, area and element, which turns in while the caravan travels.
partial class WorldMapUIController
{
    const int BorderOut = 1;
    const string RotateIn = "RotateIn";
    const string RotateOut = "RotateOut";

    [Setting] Animator borderAnimator = null!;
    [Setting] SceneObject messageWindowBackground = null!;
    [Setting] Label xtalText = null!;
    [Setting] CanvasGroup? pitcherGroup;

    Routine? borderRoutine;
    Action? borderCallbacks;
    bool isBorderSentOut;

    /// <summary>The last transition that has ended brought the border in.</summary>
    public bool WorldMapUIAnimEnd { get; private set; }

    bool IsDiaryInFront => ApplicationController.Instance?.GetDiaryAutoOpenFlg() == true
        || worldMapMenuCtr is { } menu && (menu.CheckDiarySubmenuState() || menu.DiaryAutoOpen);

    /// <summary>
    /// Mode 1 takes the border out, any other brings it in. A request that is refused answers false and never calls back.
    /// </summary>
    public bool AnimateBorder(int mode, Action? callback)
    {
        if (!IsGameLoaded || IsDiaryInFront) return false;
        pitcherGroup?.Alpha = 1;
        if (MenuAutoClose) return false;

        var rotateIn = mode != BorderOut;
        Pull(borderAnimator, rotateIn ? RotateIn : RotateOut, instead: rotateIn ? RotateOut : RotateIn);
        isBorderSentOut = !rotateIn;
        noticeVisible = rotateIn;
        UpdateNotiveView();

        // A transition that is overtaken might wait for its state for good: its caller hears the end of this one.
        StopYieldo(borderRoutine);
        borderCallbacks += callback;
        borderRoutine = StartYieldo(WaitForBorderAnimation(rotateIn), WithScript);
        return true;
    }

    public unsafe void UpdateCurrentElementMessage() => xtalText.SetCrystalElement(GameProxy.gameWork->m_xtalAttrib);

    static void Pull(Animator animator, string trigger, string instead)
    {
        animator.SetTrigger(trigger);
        animator.ResetTrigger(instead);
    }

    IEnumerator WaitForBorderAnimation(bool rotateIn)
    {
        World.Log.Info($"WaitForBorderAnimation rotateIn:{rotateIn}");
        if (rotateIn) BeginRotateIn();
        else BeginRotateOut();

        var name = rotateIn ? RotateIn : RotateOut;
        var state = Animator.Hash(name);
        while (borderAnimator.CurrentState().NameHash != state) yield return null;
        // Asked for again in mid-turn, it turns only once.
        borderAnimator.ResetTrigger(name);
        while (borderAnimator.CurrentState().NameHash == state) yield return null;

        WorldMapUIAnimEnd = rotateIn;
        if (rotateIn) EndRotateIn();
        else EndRotateOut();
        var callbacks = borderCallbacks;
        borderCallbacks = null;
        callbacks?.Invoke();
        CloseShipFukidashi();
    }

    void BeginRotateIn()
    {
        messageWindowBackground.Active = true;
        UpdateCurrentElementMessage();
        yearAnimator.ResetTrigger(BounceIn);
        areaAnimator.ResetTrigger(SlideIn);
    }

    void EndRotateIn()
    {
        worldMapMenuCtr?.ShowPadHelp(true);
        if (areaSet && !isSwappingPlate) SlidePlate(isIn: true);
        if (yearSet) BounceYearIn();
        UpdateCurrentElementMessage();
    }

    void BeginRotateOut()
    {
        worldMapMenuCtr?.ShowPadHelp(false);
        messageWindowBackground.Active = false;
        SlidePlate(isIn: false);
    }

    void EndRotateOut()
    {
        areaAnimator.ResetTrigger(SlideOut);
        if (yearSet) digits.Active = false;
    }
}

using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>
/// A screen that lives from its opening to its closing. It owns what all of them do alike: it fades in and out, takes the focus
/// and the player's hands, keeps a control selected, answers the back key, and gives everything back on every way out.
/// </summary>
public abstract class MenuScreen : FocusObject
{
    const float FadeSeconds = 0.15f;
    const PadStatusFlag BackButtons = PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK;

    /// <summary>Where keys and pad begin.</summary>
    [Setting] Selectable? first;

    /// <summary>Does what the back key does.</summary>
    [Setting] Button? back;

    CanvasGroup group = null!;
    Tween? fade;
    SceneObject? selected;
    SceneObject? selectedBefore;

    /// <summary>Raised once, when the screen is gone: closed, switched off, destroyed or left behind with its scene.</summary>
    public Signal Closed { get; } = new();

    public bool IsClosing { get; private set; }

    EventSystem Events => World.Get<UserInterface>().Events;

    SceneObject? FirstControl => first.OrNull() is { IsRunning: true } ? first!.Owner : null;

    bool IsPointed => World.Get<InputState>().LastDevice == InputDevice.Pointer;

    /// <summary>Fades the screen out and destroys it.</summary>
    public void Close()
    {
        if (IsClosing) return;
        LetGo();
        Fade(0).Then(Owner.Destroy);
    }

    public override void OnLostFocus() => Deselect();

    /// <summary>Runs once, before the screen is first seen: the place to listen to its controls.</summary>
    protected virtual void OnOpening() { }

    /// <summary>Runs in every frame in which the screen may read the pad.</summary>
    protected virtual void OnControl(PadController pad) { }

    /// <summary>The player wants to go back.</summary>
    protected virtual void OnBack()
    {
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        Close();
    }

    protected sealed override void OnCreated()
    {
        group = Owner.GetOrAdd<CanvasGroup>();
        group.Alpha = 0;
        selectedBefore = Events.Selected;
        back?.Clicked.Add(OnBack);
        Run.Current.Get<OpenMenus>().Enter();
        GrabFocus();
        Events.Select(null);
        Fade(1);
    }

    protected sealed override void OnStarted() => OnOpening();

    protected sealed override void OnFrame()
    {
        if (IsClosing || !CanControl()) return;
        KeepSelection();
        if (PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(BackButtons)) OnBack();
        else OnControl(pad);
    }

    protected sealed override void OnDisabled()
    {
        if (!IsClosing) LetGo();
        Owner.Destroy();
        Run.Current.Get<OpenMenus>().Leave();
        Closed.Raise();
    }

    // A click beside all controls deselects, and so does whatever lay above the screen: keys and pad go on where they were.
    void KeepSelection()
    {
        if (!IsOwn(Events.Selected)) Events.Select(selected.OrNull() is { IsActive: true } ? selected : FirstControl);
        else if (selected.Exists() && selected != Events.Selected && !IsPointed) AudioManager.Instance?.PlaySE(SE.CURSOR);
        selected = Events.Selected;
    }

    void LetGo()
    {
        IsClosing = true;
        group.Interactable = false;
        Deselect();
        if (FocusStacker.Instance?.IsFocused(this) == true && selectedBefore.OrNull() is { IsActive: true } before) Events.Select(before);
        ReleaseFocus();
    }

    void Deselect()
    {
        if (!IsOwn(Events.Selected)) return;
        selected = Events.Selected;
        Events.Select(null);
    }

    bool IsOwn(SceneObject? control) => control?.GetInParents<MenuScreen>() == this;

    Tween Fade(float alpha)
    {
        fade?.Kill();
        return fade = group.FadeTo(alpha, FadeSeconds).On(TimeKind.Unscaled);
    }

    /// <summary>Keeps the player's hands from the core while any of these screens stands, in whatever order they go.</summary>
    sealed class OpenMenus
    {
        int count;
        bool wasInMenu;

        internal void Enter()
        {
            if (count++ == 0) wasInMenu = PadController.Instance?.GetControlMode().HasFlag(PadController.Mode.Menu) == true;
            UIController.SetInMenu(true);
        }

        internal void Leave()
        {
            if (--count == 0 && !wasInMenu) UIController.SetInMenu(false);
        }
    }
}

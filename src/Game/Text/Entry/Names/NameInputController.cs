using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>Asks for a name that the story waits for. The player can't cancel it.</summary>
public abstract class NameInputController : Component
{
    const int NameLength = 7;
    const float FadeSeconds = 0.5f;

    [Setting] KeyboardController mbKeyboardCtr = null!;
    [Setting] CanvasGroup canvasGroup = null!;

    /// <summary>What of the HUD is hidden while the core waits for the name; null when it doesn't wait.</summary>
    List<SceneObject>? hidden;
    Action? endCallback;
    Tween? fade;

    protected abstract KeyboardText Title { get; }

    protected virtual string DefaultName => "";

    /// <summary>Tells the core that the entry is over.</summary>
    protected abstract OrvelFunctionCode.OnWorldParam EndCode { get; }

    /// <param name="callback">Runs once: when the panel has faded out, or when it is taken away before.</param>
    public void Init(Action? callback)
    {
        endCallback = callback;
        hidden ??= HideHud();
        PadHelpControllerFast.Instance?.SetText(PadHelpText.InputVillageName_InputName, isAnim: false, isMobile: false);

        mbKeyboardCtr.Owner.Active = true;
        mbKeyboardCtr.isCheckNameNGWord = true;
        mbKeyboardCtr.isVillage = true;
        mbKeyboardCtr.MaxNum = NameLength;
        mbKeyboardCtr.SetTitle(GameTextManager.GetText(Title));
        mbKeyboardCtr.SetDefaultText(DefaultName);
        mbKeyboardCtr.Init(null, OnAccepted, null, ApplicationController.Instance!.GetTextLanguage());
        // The same press may come twice, and would take the proposed name before it is seen.
        canvasGroup.Interactable = false;
        Fade(1).Then(() => canvasGroup.Interactable = true);
    }

    protected abstract void Apply(string name);

    /// <summary>Shows the HUD again and tells the core, once for each opening.</summary>
    protected void LetStoryGoOn()
    {
        if (hidden is null) return;
        foreach (var part in hidden.Where(part => part.Exists())) part.Active = true;
        hidden = null;
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        if (OrvelEngine.Instance is not null) QuendPluginIF.Orvel_CallWorldParam((int)EndCode, 0, 0);
    }

    // Taken away in mid-entry, it leaves the name as it was, and nobody waiting.
    protected override void OnDisabled()
    {
        LetStoryGoOn();
        Finish();
    }

    List<SceneObject> HideHud()
    {
        SceneObject?[] parts = [UIController.toggleHUD?.actionTouchArea, World.Find("RingMenu")];
        var shown = parts.OfType<SceneObject>().Where(part => part.Exists() && part.Active).ToList();
        foreach (var part in shown) part.Active = false;
        return shown;
    }

    void OnAccepted(string name)
    {
        Apply(name);
        Fade(0).Then(Finish);
    }

    void Finish()
    {
        var callback = endCallback;
        endCallback = null;
        callback?.Invoke();
    }

    Tween Fade(float alpha)
    {
        fade?.Kill();
        return fade = canvasGroup.FadeTo(alpha, FadeSeconds);
    }
}

using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>
/// Explains a place in a few pages when the player first comes there, and again on request. It reads the pad past the focus
/// stack: the screens below it wait while <see cref="IsDisplay"/> is set.
/// </summary>
public sealed class TutorialController : Component
{
    const byte Seen = 1;

    const PadStatusFlag ClosingButtons = PadStatusFlag.PAD_BUTTON_A | PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK;

    [Setting] CanvasGroup tutorialBG = null!;
    [Setting] TutorialWindow[] tutorialWindows = [];

    /// <summary>The panel of the world map, which only <see cref="CloseTutorial"/> closes.</summary>
    [Setting] CanvasGroup worldMapTutorialMB = null!;

    bool isCloseAnim;
    TutorialKind tutorialKind = TutorialKind.NONE;
    TutorialWindow? window;
    Action? closedCallback;

    public enum TutorialKind
    {
        NONE = -1,
        ADVENTURE,
        CHARA_SELECT,
        WORLD_MAP,
        MULTI_PLAY,
        FRIEND,
        DUNGEON,
        EX_DUNGEON,
        Max,
    }

    /// <summary>A tutorial is open or closing.</summary>
    public bool IsDisplay { get; private set; }

    /// <summary>-1 for a kind without a window.</summary>
    public int GetWindowIndex(TutorialKind kind) => kind switch
    {
        TutorialKind.ADVENTURE => 0,
        TutorialKind.CHARA_SELECT => 1,
        TutorialKind.MULTI_PLAY => 2,
        TutorialKind.FRIEND => 3,
        TutorialKind.DUNGEON => 4,
        TutorialKind.EX_DUNGEON => 5,
        _ => -1,
    };

    /// <summary>While another tutorial is shown the call is ignored, and never calls back.</summary>
    /// <param name="canClose">The player has asked for it: it shows although it was seen, and can be closed on any page.</param>
    /// <param name="closedCallback">Runs when it has closed; at once when it is skipped.</param>
    public void OpenTutorial(TutorialKind kind, bool canClose, Action? closedCallback)
    {
        if (IsDisplay) return;
        if (kind is <= TutorialKind.NONE or >= TutorialKind.Max || !canClose && WasSeen(kind))
        {
            closedCallback?.Invoke();
            return;
        }
        IsDisplay = true;
        tutorialKind = kind;
        this.closedCallback = closedCallback;
        if (kind == TutorialKind.WORLD_MAP)
        {
            Show(worldMapTutorialMB, true);
            return;
        }
        AudioManager.Instance?.PlaySE(SE.WIN_OPEN);
        window = tutorialWindows[Math.Min(GetWindowIndex(kind), tutorialWindows.Length - 1)];
        Show(tutorialBG, true);
        window.Show(canClose);
    }

    public void CloseTutorial()
    {
        if (!IsDisplay || isCloseAnim) return;
        if (tutorialKind != TutorialKind.WORLD_MAP) AudioManager.Instance?.PlaySE(SE.WIN_CLOSE);
        isCloseAnim = true;
        StartRoutine(CloseAnim());
    }

    /// <summary>Closes the tutorial at once, as one that was not read. Whoever waits for it goes on.</summary>
    internal void BreakOff()
    {
        if (!IsDisplay) return;
        StopRoutines();
        HideAll();
        End();
    }

    internal static void Show(CanvasGroup group, bool shown)
    {
        group.Alpha = shown ? 1 : 0;
        group.BlocksTouches = shown;
    }

    protected override void OnCreated()
    {
        if (UIController.TutorialUI is not null) return;
        UIController.TutorialUI = this;
        foreach (var each in tutorialWindows) each.Init(CloseTutorial);
    }

    protected override void OnFrame()
    {
        if (window is null || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(ClosingButtons) && window.IsFinishRead()) CloseTutorial();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A)) window.ReadOn();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_L)) window.TurnPage(isNext: false);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_R)) window.TurnPage(isNext: true);
    }

    protected override void OnEnabled() => OrvelEngine.onChangeScript += BreakOff;

    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= BreakOff;
        BreakOff();
    }

    protected override void OnDestroyed() => UIController.Leave(this);

    static bool WasSeen(TutorialKind kind) => ApplicationController.Instance?.GetOpenedTutorialFlag((int)kind) == Seen;

    // The frame between the two halves keeps the press that closed the window from the screen below.
    IEnumerator CloseAnim()
    {
        HideAll();
        yield return null;
        End();
    }

    void HideAll()
    {
        Show(window?.CanvasGroup ?? worldMapTutorialMB, false);
        Show(tutorialBG, false);
        window = null;
    }

    void End()
    {
        var wasRead = isCloseAnim;
        IsDisplay = false;
        isCloseAnim = false;
        PadController.Instance?.SetTutorialPlayMode(false);
        if (wasRead && !WasSeen(tutorialKind)) ApplicationController.Instance?.SetOpenedTutorialFlag((int)tutorialKind, Seen);
        closedCallback?.Invoke();
    }
}

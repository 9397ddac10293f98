using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Hud.BonusUI;
using Velmor.Game.Sound;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The last page of the result, on which each player takes one of eight rewards.</summary>
public sealed partial class BonusArtifacts : Component
{
    const int DEFAULT_CURSOR_INDEX = 4;
    const int NoSlot = -1;
    const float HelpFontSize = 30;
    const PadStatusFlag BackButtons = PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK;

    static readonly Color disableColor = new(0.56f, 0.56f, 0.56f);

    [Setting] BonusArtifactSlot[] slots = [];
    [Setting] Label itemName = null!;
    [Setting] Label itemHelp = null!;
    [Setting] Button nextButton = null!;

    /// <summary>A marker that is never shown: the slot's own frame is the cursor.</summary>
    [Setting] SceneObject? cursorObj;

    [Setting] BonusArtifactsAnime artifactAnime = null!;
    [Setting] BonusMenuTalkWindow talkWindow = null!;
    [Setting] BonusMenuPlayerFrame[] playerFrames = [];

    readonly PickOffer offer = new();
    FirstLook look = null!;
    Action? closeArtifact;

    /// <summary>Null in single play.</summary>
    IMultiScoreController? syncController;

    /// <summary>Null in single play.</summary>
    PickTurns? turns;

    /// <summary>The slots have come in; no input counts before.</summary>
    bool showEnd;

    int disableSECount;

    public enum Mode
    {
        WAIT,
        /// <summary>The cursor is on the slots.</summary>
        SELECT,
        /// <summary>The cursor has gone on to the button, with a choice or without.</summary>
        NEXT,
        CLOSE_WAIT,
        CLOSE,
    }

    public Mode mode { get; private set; }

    TurnNotice notice => field ??= new(playerFrames);

    /// <summary>Raised when the page has gone, just before the core hears of it.</summary>
    internal Signal Ended { get; } = new();

    public void SetAvailableItems(Dictionary<int, bool> available) => offer.Available = available;

    public void SetHeldTreasure(int item) => offer.Held = item;

    public void SetCloseAction(Action? action) => closeArtifact = action;

    public void SetItems(int[] items) => offer.Fill(items);

    /// <param name="callback">Runs when the slots have come in.</param>
    public void ShowArtifact(Action? callback) => artifactAnime.Play(() => Begin(callback));

    public void BonusMenuReset()
    {
        showEnd = false;
        showSkipDialog = false;
        selectCancel = false;
        turns?.Reset();
        notice.Reset();
        HideCursor();
        nextButton.Owner.Active = false;
        artifactAnime.BonusArtifactReset();
        foreach (var (id, slot) in slots.Index())
        {
            slot.BonusMenuReset();
            Tint(id, isFree: true);
        }
        talkWindow.Hide();
    }

    public void DisableSE() => disableSECount++;

    public void EnableSE() => disableSECount--;

    public bool IsEnableSE() => disableSECount == 0;

    public void PlaySE(SE sound)
    {
        if (IsEnableSE()) AudioManager.Instance?.PlaySE(sound);
    }

    protected override void OnCreated()
    {
        look = new(World.Get<InputState>(), World.Clock);
        nextButton.Clicked.Add(NextClick);
    }

    protected override void OnEnabled()
    {
        HideCursor();
        mode = Mode.WAIT;
        syncController = MultiScoreController.Instance;
        // Its timer may still run.
        turns?.Reset();
        turns = syncController is { } room ? new(room, offer, this, Run.Current.Get<Random>()) : null;
        notice.Reset();
        showEnd = false;
        selectSlotId = NoSlot;
        foreach (var (id, slot) in slots.Index())
        {
            slot.onClickCallback = ArtifactOnClick;
            slot.onClickDisableCallback = ArtifactDisableOnClick;
            slot.selectionCallback = SelectCursor;
            slot.pointedCallback = PointAt;
            slot.SetID(id);
            slot.SetItemAvailable();
            slot.Init();
        }
        turns?.Listen(followsTurns: false);
        itemName.Text = "";
        itemHelp.Text = "";
        itemHelp.FontSize = HelpFontSize;
    }

    protected override void OnFrame()
    {
        look.Watch();
        if (!showEnd) return;
        if (turns is not null) FollowRoom(turns);
        if (PadController.Instance?.IsButtonDown(BackButtons) == true) ButtonBClick();
        var events = World.Get<UserInterface>().Events;
        // Whoever is at the button sees what it takes.
        if (HasChoice && shownSlotId != selectSlotId && events.Selected == nextButton.Owner) DisplayItemInformation(selectSlotId);
        // A click beside all controls deselects, and so does a dialog: keys and pad go on where they were.
        if (events.Selected is null) Silently(RestoreSelection);
    }

    protected override void OnFocusChanged(bool focused)
    {
        if (focused) RestoreSelection();
    }

    static void ShowGuide() => PadHelpControllerFast.Instance?.SetText(PadHelpText.Result_PayOff, isAnim: false, isMobile: true);

    static void HideGuide() => PadHelpControllerFast.Instance?.Hide(isAnim: false);

    void Begin(Action? callback)
    {
        for (var id = 0; id < slots.Length; id++) ChangeSlotActive(id);
        if (turns is not null)
        {
            turns.Begin();
        }
        else
        {
            mode = FirstMode;
            selectCancel = mode == Mode.SELECT;
            ShowGuide();
        }
        var first = FirstSlot;
        DisplayItemInformation(first);
        if (!showSkipDialog) PlaceCursor(slots[first]);
        look.Begin();
        callback?.Invoke();
        showEnd = true;
        DisplayItemInformation(first);
        if (turns is not null) return;
        nextButton.Owner.Active = true;
        talkWindow.ChangeParent(0);
    }

    void PlaceCursor(BonusArtifactSlot slot)
    {
        slot.SetButtonSelected();
        slot.SetSelected(mode != Mode.NEXT);
        if (mode != Mode.NEXT) return;
        SelectNext();
        ShowSkipDialog();
    }

    void SelectNext()
    {
        if (nextButton.IsRunning) nextButton.Select();
    }

    void HideCursor() => cursorObj?.Active = false;

    void Silently(Action action)
    {
        DisableSE();
        action();
        EnableSE();
    }
}

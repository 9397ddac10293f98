using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

/// <summary>
/// The dialog before a dungeon, on the world map and at the port. The core waits while its object is active and then reads
/// <see cref="OptionValue"/>, so it closes without an animation.
/// </summary>
public sealed partial class WorldMapDialog : FocusObject
{
    public const int OPTIONVALUE_CLOSE = -1;
    public const int OPTIONVALUE_NORMAL = 0;
    public const int OPTIONVALUE_FIRE = 1;
    public const int OPTIONVALUE_WATER = 2;
    public const int OPTIONVALUE_WIND = 4;
    public const int OPTIONVALUE_EARTH = 8;
    public const int OPTIONVALUE_SINGLE_SPECIAL = 10;
    public const int OPTIONVALUE_MULTI = 20;
    public const int OPTIONVALUE_MULTI_SPECIAL = 30;

    const int SINGLE_MODE = 0;
    const int MULTI_MODE = 1;

    /// <summary>The word of the core that is 1 once the game has been played through.</summary>
    const int CLEAR_FLAG = GlobalWord.Completed;

    [Setting] Label titleText = null!;
    [Setting] Button backgroundCancelButton = null!;

    /// <summary>Shows that there is a way back, and does what a click beside the dialog does.</summary>
    [Setting] Button backButton = null!;

    [Setting] Button[] modeButtons = [];
    [Setting] Label[] modeButtonTexts = [];
    [Setting] Color disableColor = new(0.5f, 0.5f, 0.5f);

    int location;
    int modeIndex;
    bool fromPort;
    Action? callback;
    Phase phase;

    enum Phase
    {
        Closed,
        Choosing,

        /// <summary>The change of the element is being confirmed, or a refusal is read.</summary>
        Asking,

        /// <summary>The pad is off meanwhile.</summary>
        MakingRoom,
    }

    /// <summary>While it is not 0, the next return to the world map takes no resume save: a ship is under way to a room.</summary>
    public static int ResumeSave_OptVAL
    {
        get => Run.Current.Get<Shared>().SkipsResumeSave;
        set => Run.Current.Get<Shared>().SkipsResumeSave = value;
    }

    /// <summary>What was chosen when it last closed.</summary>
    public static int OptionValue
    {
        get => Run.Current.Get<Shared>().OptionValue;
        internal set => Run.Current.Get<Shared>().OptionValue = value;
    }

    static bool IsGameCleared
    {
        get
        {
            Span<long> words = stackalloc long[SaveDataConst.ORVEL_GLOBAL_MAX];
            QuendPluginIF.Orvel_ReadGlobalTBL(words);
            return words[CLEAR_FLAG] == 1;
        }
    }

    EventSystem Events => World.Get<UserInterface>().Events;

    /// <param name="level">The dungeon's place on the world map; below 0 there is none.</param>
    /// <param name="attribute1">An element that the crystal can take here, or 0.</param>
    /// <param name="callback">Runs when the caravan stays where it is: after a cancel, and after a change of the element.</param>
    public void InitStart(int level, int attribute1, int attribute2, bool fromPort, Action? callback)
    {
        this.callback = callback;
        this.fromPort = fromPort;
        location = level;
        if (!fromPort) Play(SE.DECISION);
        // At the port this decides whether company can be chosen at all.
        else TryClosedServices();
        Owner.Active = true;
        OpenTutorial(GetOpenTutorial(), canClose: false, callback: null);

        SetTexts();
        GrabFocus();
        backgroundCancelButton.Owner.Active = true;
        UIController.SetInMenu(true);
        ShowMode(SINGLE_MODE);
        InitOptions(level, GetSpecialDungeonWeekday(level), attribute1, attribute2);
        SelectFirst(attribute1, attribute2);
        Enter(Phase.Choosing);
        ShowGuide();
    }

    public void Close(int optionValue)
    {
        Enter(Phase.Closed);
        Events.Select(null);
        UIController.SetInMenu(false);
        HideGuide();
        isTutorial = false;
        backgroundCancelButton.Owner.Active = false;
        Owner.Active = false;
        DestroyOptions();
        OptionValue = optionValue;
    }

    public void CloseOnClick()
    {
        if (phase != Phase.Choosing || isTutorial) return;
        Play(SE.CANCEL);
        Close(OPTIONVALUE_CLOSE);
        callback?.Invoke();
    }

    protected override void OnCreated()
    {
        backgroundCancelButton.Clicked.Add(CloseOnClick);
        backButton.Clicked.Add(CloseOnClick);
        foreach (var (mode, button) in modeButtons.Index()) button.Clicked.Add(() => SelectMode(mode));
        tutorialButton?.Owner.Active = true;
        tutorialButton?.Clicked.Add(ReopenTutorial);
    }

    protected override void OnEnabled() => OrvelEngine.onChangeScript += GoWithScript;

    protected override void OnFrame()
    {
        var takesInput = phase == Phase.Choosing && !isTutorial && CanControl();
        KeepSelection(takesInput);
        if (!takesInput || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK)) CloseOnClick();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_L)) SelectMode(SINGLE_MODE);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_R)) SelectMode(MULTI_MODE);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_START)) ReopenTutorial();
    }

    // Taken away while open, it counts as cancelled: the core must not read the answer of an earlier opening.
    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= GoWithScript;
        if (phase != Phase.Closed) Close(OPTIONVALUE_CLOSE);
        base.OnDisabled();
    }

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    static int[]? GetSpecialDungeonWeekday(int level) => IsGameCleared ? SpecialDungeonFreeWeekDays.GetFreeWeekdaysAtLevel(level) : null;

    static void TryClosedServices()
    {
        if (NetworkManager.IsClosed && NetworkManager.CheckNetwork()) NetworkManager.ServiceCheck(static _ => { });
    }

    static void ShowGuide()
    {
        var isWorldMap = OrvelEngine.Instance?.GetCurrentScriptName() == "world";
        var guide = isWorldMap ? PadHelpText.DungeonPlayConfirm : PadHelpText.Lava_EntryDialog;
        PadHelpControllerFast.Instance?.SetText(guide, isAnim: false, isMobile: true);
    }

    static void HideGuide() => PadHelpControllerFast.Instance?.Hide(isAnim: false);

    // The HUD of a stage, which holds one of these, stays for the next.
    void GoWithScript() => Owner.Active = false;

    void SetTexts()
    {
        // Odd numbers of a look are those of men.
        var isMan = NetworkManager.Database?.User.MyData is { rom_id: > 0 } profile ? profile.rom_id % 2 == 1 : IsLeaderMan();
        titleText.SetGameText(LevelEntryDialogText.DialogTitle);
        modeButtonTexts[SINGLE_MODE].SetGameText(isMan ? LevelEntryDialogText.SingleMode : LevelEntryDialogText.SingleModeWoman);
        modeButtonTexts[MULTI_MODE].SetGameText(LevelEntryDialogText.MultiMode);

        static bool IsLeaderMan() => Title.CharaData.Chosen < 0 || new Title.CharaData(Title.CharaData.Chosen).Sex == 0;
    }

    void Enter(Phase next)
    {
        if (next == Phase.MakingRoom) PadController.Instance?.DeactivateInput();
        else if (phase == Phase.MakingRoom) PadController.Instance?.ActivateInput();
        phase = next;
        var isEnabled = next == Phase.Choosing;
        backgroundCancelButton.Interactable = isEnabled;
        foreach (var button in modeButtons) button.Interactable = isEnabled;
        foreach (var option in options) option.CanDecide = isEnabled;
        if (isEnabled) UpdateLocationOptions();
    }

    void SelectMode(int index)
    {
        if (index == modeIndex) return;
        if (fromPort && index == MULTI_MODE && (!NetworkManager.CheckNetwork() || NetworkManager.IsClosed))
        {
            Play(SE.BEEP);
            // Without a word he would set out alone.
            Enter(Phase.Asking);
            WorldMapDialogs.Tell(this, NetworkManager.IsClosed ? NetworkManager.Unreachable : SystemText.A12, WhileIn(Phase.Asking, () =>
            {
                Enter(Phase.Choosing);
                TryClosedServices();
            }));
            return;
        }
        Play(SE.CURSOR);
        ShowMode(index);
        UpdateLocationOptions();
    }

    void ShowMode(int index)
    {
        modeIndex = index;
        foreach (var (mode, button) in modeButtons.Index())
        {
            var color = mode == index ? Color.White : disableColor;
            button.Target!.Color = color;
            modeButtonTexts[mode].Color = color;
        }
    }

    sealed class Shared
    {
        internal int OptionValue;
        internal int SkipsResumeSave;
    }
}

using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Decides which parts of the HUD of a stage are seen. A part that is not there is passed over.</summary>
public sealed partial class ToggleHUD : Component
{
    const int MAX_PLAYERS = 4;
    const string DebugMenu = "Debug Menu";

    static readonly Vector3 RingPosition = new(-66, 228, 0);
    static readonly Vector3 RingScale = new(1.15f, 1.15f, 1);

    /// <summary>By their positions in the HUD, not by seat.</summary>
    [Setting] HudPanel[] playerPortraits = [];
    [Setting] Transform? ringMenu;
    [Setting] CanvasGroup? ringMenuCanvasGroup;
    [Setting] SceneObject? ringMenuClickArea;
    [Setting] OffScreenNavigationController? offScreenNavigators;
    [Setting] TouchActionsController? touchActionsController;

    HudPanel? minimap;
    bool isZib;
    bool showOffScreenNavigators;
    bool showMiniMap;
    bool showRingMenu;
    bool hidingPartsOfHUD;

    /// <summary>Where touches act. Screens that lie over the stage switch it off.</summary>
    [Setting] public SceneObject? actionTouchArea { get; set; }

    public bool displayed { get; private set; }

    /// <summary>The stage is one where members fight.</summary>
    internal bool isBattle { get; private set; }

    public static bool PlayerExists(int playerId) =>
        NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, ObjUID.GetUniqueId(0, playerId))?.player is not null;

    public bool IsHUDOn() => displayed;

    /// <summary>Something of the own member's portrait is seen.</summary>
    public bool IsPlayerUI() => playerPortraits is [{ Alpha: > 0 }, ..];

    public bool IsHidePartsOfHUD() => hidingPartsOfHUD;

    public TouchActionsController? GetTouchActionsController() => touchActionsController;

    public void Show() => SetVisibility(visibility: true, ring: true, minimap: true, bonus: true, isZibLetter: false);

    public void ShowTown() => SetVisibility(visibility: true, ring: false, minimap: true, bonus: false, isZibLetter: false);

    public void Hide() => SetVisibility(visibility: false, ring: false, minimap: false, bonus: false, isZibLetter: false);

    public void OnToggleHUD()
    {
        if (displayed) Hide();
        else Show();
    }

    /// <param name="bonus">The stage is one of fights, with its buttons and its bonus condition.</param>
    /// <param name="isZibLetter">The mascot brings letters. A port asks the same way and doesn't mean it.</param>
    public void SetVisibility(bool visibility, bool ring, bool minimap, bool bonus, bool isZibLetter)
    {
        displayed = visibility;
        // All parts are laid out anew, also those that a lesson's choice has left hidden.
        hidingPartsOfHUD = false;
        isZib = HudScripts.IsZibNest;
        IsZibLetter = isZibLetter && !HudScripts.IsPort;
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        for (var seat = 0; seat < MAX_PLAYERS; seat++) DisplayPlayerUI(seat, visibility, isZibLetter);

        showRingMenu = ring;
        DisplayRingMenu(ring);
        showOffScreenNavigators = visibility && !isZibLetter;
        DisplayOffScreenNavigators();
        showMiniMap = minimap && !IsZibLetter;
        DisplayMinMap();

        isBattle = bonus;
        if (bonus && !HudScripts.IsTutorial && !HudScripts.IsStream) UIController.bonusMissionHUD?.Initialize();
        else UIController.bonusMissionHUD?.Stop();

        if (!visibility) isTalk = false;
        showMobileUI = visibility;
        DisplayMobileUI(visibility);
        ActionIndicator.Instance?.Owner.Active = visibility;
    }

    /// <summary>Makes room for the choices of a message.</summary>
    public void HidePartsOfHUD()
    {
        DisplayRingMenu(false);
        DisplayMobileUI(false);
        hidingPartsOfHUD = true;
    }

    public void RedisplayPartsOfHUD()
    {
        DisplayRingMenu(showRingMenu);
        DisplayMobileUI(showMobileUI);
        hidingPartsOfHUD = false;
    }

    /// <param name="playerId">The member's seat.</param>
    public void DisplayPlayerUI(int playerId, bool display, bool isZibLetter)
    {
        var position = PlayersUI.getPlayerUIindex(playerId);
        if (position < 0 || position >= playerPortraits.Length) return;

        // In a room the own member may come after the HUD has been shown.
        if (position == 0) chatButton?.Active = display && displayed && isBattle && !RoomManager.IsSingleMode && !IsMenuOpen;
        if (isZibLetter) DisplayMobileMenuButton(false);
        var isTaken = UIController.players[playerId].Exists() || RoomManager.IsReservationTime(playerId);
        playerPortraits[position].Displayed = displayed && display && isTaken;
    }

    public void DisplayOffScreenNavigators() => offScreenNavigators?.ActivateNavigators(
        showOffScreenNavigators && ApplicationController.Instance?.Get_OptPositionMark() == 1);

    public void DisplayMinMap()
    {
        minimap = minimap.OrNull() ?? Owner.GetInChildren<MiniMapController>()?.Panel;
        minimap?.Displayed = showMiniMap && ApplicationController.Instance?.Get_OptMiniMap() == 1;
    }

    protected override void OnCreated()
    {
        UIController.toggleHUD = this;
        PrepareButtons();
        ShowLetterWaitGauge(false);
        RemoveDebugMenu(Owner);
    }

    protected override void OnDestroyed() => UIController.Leave(this);

    static void RemoveDebugMenu(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            if (child.Name == DebugMenu) child.Destroy();
            else RemoveDebugMenu(child);
        }
    }

    void DisplayRingMenu(bool display)
    {
        ringMenu?.LocalPosition = Vector3.Zero;
        ringMenuCanvasGroup?.Transform.SetLocal(RingPosition, Quaternion.Identity, RingScale);
        ringMenuCanvasGroup?.Alpha = display ? 1 : 0;
        ringMenuClickArea?.Active = display;
    }
}

using System.Collections;
using System.Globalization;
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.Hud;

/// <summary>
/// The portraits of the party. A member's seat is the same on every device; the position of its portrait is not, since the own
/// member comes first.
/// </summary>
public sealed partial class PlayersUI : Component
{
    const int MAX_PLAYERS = 4;
    const string LogPrefix = "<color=red>[PlayerUI]</color>";

    /// <summary>By seat.</summary>
    readonly ObjectAdapter?[] playerRefs = new ObjectAdapter?[MAX_PLAYERS];

    /// <summary>By seat: the portrait is that of its member, or of who has just left it.</summary>
    readonly bool[] hasPortrait = new bool[MAX_PLAYERS];

    /// <summary>By position.</summary>
    [Setting] internal PartyPortrait[] portraits = [];

    /// <summary>By seat.</summary>
    [Setting] Sprite[] decorationImages = [];

    public static PlayersUI? Instance => Run.Current.Get<Slot>().Party.OrNull();

    /// <summary>The hearts follow the hit points only while this is set.</summary>
    public bool IsHpUpdate { get; set; } = true;

    /// <summary>The position of a seat's portrait; -1 while there is no own member, or for no seat.</summary>
    public static int getPlayerUIindex(int playerId) => Player.GetMyPlayer() is { } own ? PositionOf(playerId, own.PlayerId) : -1;

    public static bool IsPlayerConnected(int playerId) => StageManager.IsSyncCaravanWork(playerId);

    /// <summary>Gives a member its portrait, as soon as its record can be read.</summary>
    public IEnumerator AddPlayer(ObjectAdapter adapter)
    {
        while (adapter.player?.IsReady() != true) yield return null;

        var seat = adapter.OrvelObjId;
        if (!this.Exists() || PortraitOf(seat) is not { } portrait) yield break;
        if (NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, ObjUID.GetUniqueId(0, seat)) is not { } member) yield break;

        playerRefs[seat] = member;
        hasPortrait[seat] = true;
        portrait.SetMember(decorationImages.ElementAtOrDefault(seat), FaceOf(member), NameOf(member, seat));
        InitializeHearts(seat);
        UIController.AddPlayer(seat, member);
        portrait.SetConnected(true);
        UIController.toggleHUD?.DisplayPlayerUI(seat, display: true, isZibLetter: false);
        UIController.OffScreenNavigation?.AddNavigator(seat, member);
        UIController.OffScreenNavigation?.SetConnected(seat, true);
        portrait.platformParts?.SetPlatformIcon(seat, getPlayerUIindex(seat));
        NoteArrival(seat, member);
    }

    public void DeletePlayer(ObjectAdapter adapter)
    {
        var seat = adapter.OrvelObjId;
        if (seat is < 0 or >= MAX_PLAYERS) return;
        // A model ends late in its frame: the member may have its next one by now.
        if (playerRefs[seat].OrNull() is { } present && present != adapter) return;

        playerRefs[seat] = null;
        UIController.RemovePlayer(seat);
        UIController.OffScreenNavigation?.DeleteNavigator(seat);
        UIController.OffScreenNavigation?.SetConnected(seat, false);
        World.Log.Info($"{LogPrefix} DeletePlayer playerId:{seat}");
        NoteLeave(seat);
        if (getPlayerUIindex(seat) != 0) return;

        World.Log.Info($"{LogPrefix} DeletePlayer Hide PlayerUI");
        for (var each = 0; each < MAX_PLAYERS; each++) HidePortrait(each);
    }

    /// <summary>Lets the member's hearts jump to its hit points instead of running there.</summary>
    public void ResetHearts(ObjectAdapter adapter) => PortraitOf(adapter.OrvelObjId)?.hearts.Reset();

    /// <summary>Draws all hearts anew in the next frame.</summary>
    public void UpdateHearts() => StartRoutine(RebuildHearts());

    public string GetPlayerViewName(int pos) => portraits[pos].ViewName;

    /// <summary>The name in a seat's portrait; null while its member has no body here.</summary>
    internal string? NameAt(int seat) => playerRefs[seat].OrNull() is null ? null : PortraitOf(seat)?.ViewName;

    /// <summary>Where a portrait's hearts end in the scene; null while it has none.</summary>
    internal Vector3? EndOfHearts(int posId) => portraits.ElementAtOrDefault(posId)?.hearts.End;

    public void ShowZibLetterWait(int posId) => portraits.ElementAtOrDefault(posId)?.ShowLetterWait(true);

    public void HideZibLetterWait()
    {
        foreach (var portrait in portraits) portrait.ShowLetterWait(false);
    }

    internal static int PositionOf(int seat, int ownSeat)
    {
        if (seat is < 0 or >= MAX_PLAYERS) return -1;
        if (seat == ownSeat) return 0;
        return seat < ownSeat ? seat + 1 : seat;
    }

    protected override void OnCreated()
    {
        Instance?.Destroy();
        Run.Current.Get<Slot>().Party = this;
    }

    protected override void OnStarted()
    {
        standByUI?.ChgState(StandByUI.EnmStandBy_State.Wait);
        if (!RoomManager.IsSingleMode) return;
        foreach (var portrait in portraits) portrait.platformParts?.ResetPlatformIcon();
    }

    protected override void OnFrame()
    {
        if (IsPlayerStandByMode() && !RoomManager.IsSingleMode) UpdateStandBy();
        LendStick();
        for (var seat = 0; seat < MAX_PLAYERS; seat++) UpdateSeat(seat);
    }

    // In a room the stick walks on behind chat and menu. Who can't walk chooses with it there, as everywhere else.
    void LendStick()
    {
        const PadController.Mode Aside = PadController.Mode.Chat | PadController.Mode.MultiplayMenu;
        if (PadController.Instance is not { } pad || (pad.GetControlMode() & Aside) == 0) return;
        pad.SetIsCombineDigitalAxis(IsPlayerStandByMode() || FallenNotice.IsFallen);
    }

    static void HidePortrait(int seat) => UIController.toggleHUD?.DisplayPlayerUI(seat, display: false, isZibLetter: false);

    static UserProperty? RoomMember(int seat) =>
        RoomManager.GetParser()?.CurrentMember?.members.ElementAtOrDefault(seat) is { user_id: not 0 } member ? member : null;

    PartyPortrait? PortraitOf(int seat) => getPlayerUIindex(seat) is >= 0 and var at && at < portraits.Length ? portraits[at] : null;

    // Who has lost the link keeps the portrait as it was for as long as the seat is held. Who has left by his own wish doesn't.
    void UpdateSeat(int seat)
    {
        var isHeld = RoomManager.IsReservationTime(seat) && !StageManager.HasSaidGoodbye(seat);
        var player = playerRefs[seat].OrNull()?.player;
        hasPortrait[seat] &= player is not null || isHeld;
        if (!hasPortrait[seat])
        {
            HidePortrait(seat);
            return;
        }
        if (PortraitOf(seat) is not { } portrait) return;

        var isConnected = player is not null && IsPlayerConnected(seat);
        portrait.SetConnected(isConnected);
        UIController.OffScreenNavigation?.SetConnected(seat, isConnected);
        if (isConnected) FollowMember(portrait, player!);
        // A change of zone hides all portraits, and shows only those of who comes along.
        else UIController.toggleHUD?.DisplayPlayerUI(seat, display: isHeld, isZibLetter: false);
    }

    void FollowMember(PartyPortrait portrait, Player player)
    {
        var changes = IsHpUpdate && portrait.hearts.Follow(player.GetNowHp(), player.GetMaxHp());
        portrait.ShowCondition(player.IsPoisoned());

        // The others play on behind the menu: a member who falls there is taken out of it.
        var falls = changes && player.GetNowHp() == 0 && portrait == portraits[0];
        if (falls && !RoomManager.IsSingleMode && UIController.inGameMenu?.IsMenuOpen() == true)
            PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);
    }

    IEnumerator RebuildHearts()
    {
        yield return null;
        for (var seat = 0; seat < MAX_PLAYERS; seat++) InitializeHearts(seat);
    }

    void InitializeHearts(int seat)
    {
        if (playerRefs[seat].OrNull()?.player is { } player) PortraitOf(seat)?.hearts.Rebuild(player.GetNowHp(), player.GetMaxHp());
    }

    internal static Sprite? FaceOf(ObjectAdapter member)
    {
        var model = member.actor!.ModelName;
        var number = model.Length > 3 && int.TryParse(model.AsSpan(1, 3), CultureInfo.InvariantCulture, out var read) ? read : -1;
        var face = UICommonResourceLoader.Instance.GetPlayerCharaFaceSpriteFromModel(number);
        if (face is null) member.World.Log.Error($"Face Sprite Not found. Unknown modelNumber {number}: {model}, {member.Owner.Name}");
        return face;
    }

    string NameOf(ObjectAdapter member, int seat)
    {
        var application = ApplicationController.Instance;
        if (application?.Get_OptBattleName() == 1)
        {
            member.player!.GetCharacterName(out var name);
            return name;
        }
        if (RoomManager.IsSingleMode)
            return NetworkManager.UserName is { Length: > 0 } user ? user : application?.Get_LocalPlayerName() ?? "";
        if (RoomMember(seat) is { } guest) return guest.user_name;

        World.Log.Warning($"currentMembers is null playerId:{seat} pos:{getPlayerUIindex(seat)}");
        return "";
    }

    sealed class Slot
    {
        internal PlayersUI? Party;
    }
}

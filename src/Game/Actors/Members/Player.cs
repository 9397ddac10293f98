using System.Numerics;
using R3;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

/// <summary>A member of the party, whichever device leads it. Screens read the member's record in the core through it.</summary>
public sealed partial class Player : Actor
{
    /// <summary>The layer of the members' models, by which reflections pick them out.</summary>
    public const int Layer = 12;

    readonly ReactiveProperty<int> rxBonusID = new(-1);
    readonly ReactiveProperty<bool> rxNetworkWaiting = new();
    readonly ReactiveProperty<PlayerVisibleWatcher?> playerVisibleWatcher = new();
    bool remotePlayer = true;
    bool isItemStorageInitialized;
    bool waitsForPartyHud;

    /// <summary>The tribes.</summary>
    public enum Race
    {
        Dovran,
        Pimsy,
        Oska,
        Varlin,
    }

    /// <summary>Led on this device.</summary>
    public bool isLocal => !remotePlayer && !IsDummyPlayer;

    /// <summary>Led by nobody, here or elsewhere.</summary>
    public bool IsDummyPlayer { get; set; }

    /// <summary>The seat in the party.</summary>
    public int PlayerId => RoomManager.IsSingleMode ? 0 : ObjAdapter.OrvelObjId;

    public short OrvelObjNo => ObjAdapter.orvelObjNo;

    public bool AutoRunMode { get; set; }

    /// <summary>The member is gathering a spell that others can join.</summary>
    public bool IsChargeing { get; set; }

    /// <summary>What the member earns a bonus for in this stage; -1 until the core has told.</summary>
    public int BonusID
    {
        get => rxBonusID.Value;
        set => rxBonusID.Value = value;
    }

    public ReadOnlyReactiveProperty<int> RxBonusID => rxBonusID;

    public bool NetworkWaiting
    {
        get => rxNetworkWaiting.Value;
        set => rxNetworkWaiting.Value = value;
    }

    public ReadOnlyReactiveProperty<bool> RxNetworkWaiting => rxNetworkWaiting;

    public override bool CanWorkLocalAnimation => true;

    /// <summary>The member that this device leads, from the moment the core has made it until its model goes.</summary>
    public static Player? GetMyPlayer() => Run.Current.Get<Local>().localMyPlayer.OrNull();

    /// <summary>The same, once its record can be read.</summary>
    public static Player? GetReadyPlayer() => GetMyPlayer() is { } player && player.IsReady() ? player : null;

    public static void SetPlayer(Player? player)
    {
        Run.Current.Get<Local>().localMyPlayer = player;
        if (player is null || RoomManager.IsSingleMode) return;
        player.playerVisibleWatcher.Value = player.modelChild?.Find("obj")?.Add<PlayerVisibleWatcher>();
    }

    public override bool IsRemote() => remotePlayer;

    public override void SetRemote(bool flag) => remotePlayer = flag;

    public override void InitializedOrvel()
    {
        base.InitializedOrvel();
        StageManager.SetPlayerDead(PlayerId, false);
        if (isLocal)
        {
            SetPlayer(this);
            NotifyItemStorageInitialized();
        }
        MiniMapController.Instance?.AddPlayer(ObjAdapter);
        waitsForPartyHud = PlayersUI.Instance is not null;
        JoinPartyHud();
        OnChangeStatMessage.Send(OrvelObjNo, (int)Stat.Free, 0, 0);
    }

    /// <summary>What the member owns is known now; only then the party's display shows it.</summary>
    public void NotifyItemStorageInitialized()
    {
        isItemStorageInitialized = true;
        JoinPartyHud();
    }

    /// <summary>Has the member's hearts drawn anew in the next frame, when the core has taken over the new value.</summary>
    public void ResetHearts() =>
        Observable.NextFrame(World.Frames).Subscribe(_ => PlayersUI.Instance?.ResetHearts(ObjAdapter)).EndWith(this);

    /// <summary>Only in the core's states in which a member is free to move.</summary>
    public override void ResetSyncTranslation(Vector3 position, Vector3 velocity, Quaternion rotation)
    {
        if ((Stat)ObjAdapter.orvelStat is Stat.Free or Stat.Strike or Stat.Magic or Stat.Charge or (Stat)21)
            ObjAdapter.Network?.MovementSync.ResetPosition(position, velocity, rotation);
    }

    public override void UpdateWhiteFlash(float flash)
    {
        var isStone = IsRock();
        ObjAdapter.ShowStone(isStone, ObjAdapter.isTranslucent);
        dynController?.Enabled = !isStone && !KeepsHairStill();
        base.UpdateWhiteFlash(flash);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        UpdateDrawStatus(false);
        ArbitrateAnimations();
        RescueWhenOffScreen();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // A spell is gathered until step 2 lets it go.
        if ((Stat)ObjAdapter.orvelStat is not (Stat.Magic or Stat.Charge) || ObjAdapter.orvelSubStat == 2) IsChargeing = false;
    }

    protected override void OnDestroyed()
    {
        PlayersUI.Instance?.DeletePlayer(ObjAdapter);
        if (isLocal) RemoveTargetRing();
        if (GetMyPlayer() == this) SetPlayer(null);
        base.OnDestroyed();
    }

    void JoinPartyHud()
    {
        if (!waitsForPartyHud || !isItemStorageInitialized) return;
        waitsForPartyHud = false;
        if (PlayersUI.Instance is { } hud) StartRoutine(hud.AddPlayer(ObjAdapter));
    }

    /// <summary>Two looks don't bear the wind of two places.</summary>
    bool KeepsHairStill() =>
        CharacterId is 120 or 121 && OrvelEngine.Instance is { CurrentBattleStage: 13, CurrentBattleZone: 2 } or { CurrentBattleStage: 14 };

    sealed class Local
    {
        internal Player? localMyPlayer;
    }
}

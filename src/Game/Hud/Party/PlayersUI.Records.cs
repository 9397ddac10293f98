using R3;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Session;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// What the result of a stage in a room needs to know of each seat, also of members who have left.
partial class PlayersUI
{
    readonly BonusMenu.PlayerUIData?[] bonusPlayerDatas = new BonusMenu.PlayerUIData?[MAX_PLAYERS];
    readonly bool[] bonusPlayerBossFlgs = new bool[MAX_PLAYERS];

    bool hasBossBattleBegun;

    /// <summary>By seat.</summary>
    public BonusMenu.PlayerUIData?[] GetBonusPlayerDatas() => bonusPlayerDatas;

    /// <summary>By seat: who was there when the battle with the boss began, or has joined it since.</summary>
    public bool[] GetPlayerBossFlgCounts() => bonusPlayerBossFlgs;

    public void SetBonusPlayerBossFlgs()
    {
        for (var seat = 0; seat < MAX_PLAYERS; seat++) SetBossFlag(seat);
        hasBossBattleBegun = true;
    }

    void SetBossFlag(int seat)
    {
        var record = bonusPlayerDatas[seat];
        bonusPlayerBossFlgs[seat] = record is { Disconect: false };
        if (bonusPlayerBossFlgs[seat] && UIController.players[seat].OrNull()?.player is { } player) record!.BonusID = player.BonusID;
    }

    void NoteArrival(int seat, ObjectAdapter member)
    {
        var record = bonusPlayerDatas[seat] ?? new();
        record.Disconect = false;
        record.ViewName = GetPlayerViewName(getPlayerUIindex(seat));
        record.PlayerID = seat;
        record.CharacterID = member.CharacterId;
        if (RoomManager.GetParser()?.CurrentMember is null) return;

        NoteUser(record, seat);
        bonusPlayerDatas[seat] = record;
        if (hasBossBattleBegun) member.player?.RxBonusID.Where(id => id >= 0).Take(1).Subscribe(_ => SetBossFlag(seat)).EndWith(this);
    }

    void NoteUser(BonusMenu.PlayerUIData record, int seat)
    {
        if (RoomMember(seat) is not { } user)
        {
            World.Log.Warning($"{LogPrefix} Member UserProperty is Null, playerId:{seat}");
            return;
        }
        record.UserId = user.user_id;
        record.UserAccount = user.user_account;
        record.Platform = user.platform;
        World.Log.Info($"{LogPrefix} AddBonusUIData UserId:{record.UserId} UserAccount:{record.UserAccount} Platform:{record.Platform}");
    }

    void NoteLeave(int seat)
    {
        var record = bonusPlayerDatas[seat] ??= new();
        record.Disconect = true;
    }
}

/*
 * Fills the result rows for a room. CalculateScoresForMulti reads a score for each seat that was
 * there for the boss, lets Ranking settle the places, and then shows the members from row 0 down.
 * Rows and seats are different numbers here: checkBonusDatas goes by row, uiDatas by seat, and a
 * member's PartyId leads from the one to the other. MarkTheAbsent walks the same list, so it marks
 * nobody until the scores have been read.
 */
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Hud;

// Points and ranks in a room: those who were there when the boss came fill the rows from the top.
partial class BonusMenu
{
    /// <summary>By row.</summary>
    readonly List<CheckBonusData> checkBonusDatas = [];

    /// <summary>By seat.</summary>
    PlayerUIData?[] uiDatas = [];

    int connectCount => checkBonusDatas.Count;

    void CalculateScoresForMulti(IMultiScoreController room)
    {
        uiDatas = PlayersUI.Instance?.GetBonusPlayerDatas() ?? new PlayerUIData?[Seats];
        var present = PlayersUI.Instance?.GetPlayerBossFlgCounts() ?? [];
        Array.Fill(memberCharacterIds, -1);
        checkBonusDatas.Clear();
        // Absent seats leave no gap: with seats 0 and 2 present, seat 2 lands in row 1.
        for (var seat = 0; seat < present.Length; seat++)
            if (present[seat]) checkBonusDatas.Add(ReadScore(room, seat));
        // Settling writes NewRank into these same objects, so it comes before the places are
        // registered and shown. Sent places 0, 0 and -1 become 0, 1 and 2.
        Ranking.Settle(checkBonusDatas);

        foreach (var (row, member) in checkBonusDatas.Index())
        {
            room.RegisterOrderId(member.PartyId, member.NewRank);
            ShowMember(row, member);
        }
        for (var row = connectCount; row < Seats; row++) HideRow(row);
    }

    /// <summary>Marks also who has gone since the result opened.</summary>
    void MarkTheAbsent()
    {
        if (syncController is null || RoomManager.IsSingleMode) return;
        for (var row = 0; row < connectCount; row++)
        {
            var member = checkBonusDatas[row];
            playerFrames[row].SetConnectIcon(member.Disconnect || Sync.Seats.At(member.PartyId) is null);
        }
    }

    PlayerUIData RecordOf(CheckBonusData member) => uiDatas[member.PartyId] ?? new() { PlayerID = member.PartyId };

    CheckBonusData ReadScore(IMultiScoreController room, int seat)
    {
        // Without an active score the member still gets a row with 0 points, and its NewRank of -1
        // lets Settle give it a free place.
        if (room.GetScoreData(seat) is not { active: true } score)
            return new() { PartyId = seat, BonusText = BonusTextOf(uiDatas[seat]?.BonusID ?? -1), Disconnect = true };

        score.UpdateTotalBonus();
        return new()
        {
            PartyId = seat,
            BonusPoint = score.totalBonus,
            BonusPoint1 = score.bonus1,
            BonusPoint2 = score.bonus2,
            BonusText = BonusTextOf(score.bonusId),
            // The host sends the place in a spare field of the counters.
            NewRank = score.property.padding2,
        };
    }

    void ShowMember(int row, CheckBonusData member)
    {
        var (frame, record) = (playerFrames[row], RecordOf(member));
        ShowRow(row, true);
        ShowScore(row, new(member.BonusPoint, member.BonusPoint1, member.BonusPoint2, member.NewRank, member.BonusText), member.Disconnect);
        frame.SetName(record.ViewName);
        frame.SetPartyId(member.PartyId);
        frame.SetID(row);
        frame.SetBg(record.PlayerID);
        if (record.UserId != 0) frame.SetPlatformId(record.UserId, record.Platform, record.UserAccount);
        else frame.ResetPlatformId();
        memberCharacterIds[row] = record.CharacterID;
    }
}

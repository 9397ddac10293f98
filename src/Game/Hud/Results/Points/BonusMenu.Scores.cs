/*
 * Reads points and ranks in single play and writes them into the rows. CalculateScores must run
 * first: it stores each member's points in playerScoreValues and counts the members, and
 * CalculateRanks orders those stored values and shows them. ShowScore, ShowRow and HideRow take a
 * row and serve the room's scores as well; they keep the stored values, the score row and the
 * player frame in step.
 */
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// Points and ranks in single play, where a member's row is that of its seat.
partial class BonusMenu
{
    readonly PlayerScoreInfo[] playerScoreValues = new PlayerScoreInfo[Seats];

    /// <summary>By row. Only a number above 0 is a model.</summary>
    readonly int[] memberCharacterIds = new int[Seats];

    /// <summary>
    /// How many members the last CalculateScores has found; CalculateRanks goes by it.
    /// </summary>
    int playerMaxNum;
    int total;

    /// <summary>The core keeps two names for each condition; the second is the Japanese one.</summary>
    static string BonusTextOf(int bonusId) => bonusId < 0
        ? ""
        : OrvelEngine.Instance?.GetName(OrvelEngine.NameType.Bonus, 2 * bonusId + (LanguageManager.IsJapanese ? 1 : 0), noCapitalize: true)
            ?? "";

    static ObjectAdapter? FindMember(int seat) =>
        NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, ObjUID.GetUniqueId(0, seat));

    /// <summary>
    /// The character's own name is used only when the option is 1; any other value, or no
    /// controller, leads to the name by seat.
    /// </summary>
    static string NameOf(Player member, int seat)
    {
        if (ApplicationController.Instance?.Get_OptBattleName() != 1) return MessageNames.GetPlayerName(seat);
        member.GetCharacterName(out var name);
        return name;
    }

    void CalculateScores()
    {
        playerMaxNum = 0;
        total = 0;
        Array.Clear(memberCharacterIds);
        for (var seat = 0; seat < Seats; seat++)
        {
            if (UIController.players[seat].OrNull()?.player is not { } player)
            {
                HideRow(seat);
                continue;
            }
            ShowRow(seat, true);
            // Counts of 120 and -30 with 5 deeds give a bonus of 90 and 95 points. The rank in it
            // is only 0 by default until CalculateRanks sets it.
            playerScoreValues[seat] = PlayerScoreInfo.Of(player.GetBonusCounter(), BonusTextOf(player.BonusID));
            deeds?.Fill(player.GetBonusCounter(), playerScoreValues[seat].BonusPoint1);
            total += playerScoreValues[seat].BonusPoint;
            playerMaxNum++;
            FillFrame(seat);
        }
    }

    /// <summary>
    /// Without an adapter the row stays visible and its points stay in the total, but the frame is
    /// not filled and the character id remains 0, which is no model.
    /// </summary>
    void FillFrame(int seat)
    {
        if (FindMember(seat) is not { player: { } player } member)
        {
            World.Log.Warning("No ObjectAdapter");
            return;
        }
        memberCharacterIds[seat] = member.CharacterId;
        var frame = playerFrames[seat];
        frame.ResetPlatformId();
        frame.SetName(NameOf(player, seat));
        frame.SetBg(seat);
        frame.SetPartyId(seat);
        frame.SetID(seat);
    }

    /// <summary>
    /// Relies on the members sitting in seats 0 to playerMaxNum - 1. Order lists seats by place, so
    /// a seat's rank is its position there: in 2, 0, 1 seat 0 has rank 1.
    /// </summary>
    void CalculateRanks()
    {
        var rank = Ranking.Order(playerScoreValues, playerMaxNum, Run.Current.Get<Random>());
        for (var seat = 0; seat < playerMaxNum; seat++)
            ShowScore(seat, playerScoreValues[seat] with { rank = Array.IndexOf(rank, seat) }, disconnect: false);
    }

    /// <summary>
    /// Stores the value too, so that playerScoreValues holds the final rank afterwards.
    /// </summary>
    void ShowScore(int row, PlayerScoreInfo info, bool disconnect)
    {
        playerScoreValues[row] = info;
        scores[row].SetScoreInfo(info);
        playerFrames[row].SetRank(info.rank);
        playerFrames[row].SetConnectIcon(disconnect);
    }

    void ShowRow(int row, bool show)
    {
        scores[row].Owner.Active = show;
        playerFrames[row].Owner.Active = show;
    }

    void HideRow(int row)
    {
        ShowRow(row, false);
        playerScoreValues[row] = PlayerScoreInfo.Cleared;
        // A hidden row counts up too, and would tick with what an earlier result has left in it.
        scores[row].Clear();
    }
}

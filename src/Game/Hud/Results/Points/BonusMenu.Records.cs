using Velmor.Boundary.Core;

namespace Velmor.Game.Hud;

partial class BonusMenu
{
    /// <summary>What a row shows.</summary>
    /// <param name="BonusPoint">The points: both parts together, from 0 to 999.</param>
    /// <param name="BonusPoint1">The part for the bonus condition, from 0 to 100.</param>
    /// <param name="BonusPoint2">The part for deeds: finds and kills, less deaths.</param>
    /// <param name="rank">0 is the first place, -1 none.</param>
    public readonly record struct PlayerScoreInfo(int BonusPoint, int BonusPoint1, int BonusPoint2, int rank, string? bonusText)
    {
        public const int MostPoints = 999;

        const int MostBonus = 100;

        public static PlayerScoreInfo Cleared => new(0, 0, 0, -1, null);

        public static PlayerScoreInfo Of(in CBonusCounter counter, string bonusText)
        {
            var bonus = Math.Clamp(counter.m_cntBonusUp + counter.m_cntBonusDown, 0, MostBonus);
            var deeds = counter.m_cntGetItem + counter.m_cntKillMonster - counter.m_cntDie;
            return new(Math.Clamp(bonus + deeds, 0, MostPoints), bonus, deeds, 0, bonusText);
        }
    }

    /// <summary>A member of a room while the places are being settled.</summary>
    public sealed class CheckBonusData
    {
        /// <summary>The seat.</summary>
        public int PartyId;

        public int BonusPoint;
        public int BonusPoint1;
        public int BonusPoint2;
        public string BonusText = "";

        /// <summary>-1 while it is unknown.</summary>
        public int NewRank = -1;

        public bool Disconnect;
    }
}

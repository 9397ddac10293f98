using Velmor.Game.Sync;
using static Velmor.Game.Sync.BcalcType;

namespace Velmor.Game.Hud;

/// <summary>Several cores see the same event. This tells whose word counts, so that it is counted once.</summary>
static class ScoreRoutes
{
    internal enum Counter
    {
        /// <summary>The member's client counts it, and tells the host.</summary>
        Member,
        /// <summary>The host counts it, and tells the member.</summary>
        Host,
        /// <summary>Each of the two counts what its own core reports.</summary>
        Both,
    }

    internal static Counter CounterOf(BcalcType bcalc, int up, int down) => bcalc switch
    {
        BCALC_DIE or BCALC_GET_ITEM or BCALC_USE_ITEM => Counter.Member,
        BCALC_CHARGE_FINISH or BCALC_MAGIC_FINISH or BCALC_COMBI_FINISH when up + down > 0 => Counter.Host,
        _ => Counter.Both,
    };

    /// <summary>What a client does with an event from its own core: whether it counts it, and whether it tells the other side.</summary>
    internal static (bool Counts, bool Tells) Of(BcalcType bcalc, int up, int down, bool isHost, bool isOwnMember) =>
        CounterOf(bcalc, up, down) switch
        {
            Counter.Member => (isOwnMember, isOwnMember && !isHost),
            Counter.Host => (isHost, isHost && !isOwnMember),
            _ => (isHost || isOwnMember, false),
        };
}

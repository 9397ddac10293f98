namespace Velmor.Game.Sync;

/// <summary>The core's events that count for a score. It has others, which bring bonus points only.</summary>
public enum BcalcType
{
    BCALC_DIE = 0,
    BCALC_KILL_MONSTER = 1,
    BCALC_GET_ITEM = 4,
    BCALC_USE_ITEM = 5,
    BCALC_CHARGE_FINISH = 10,
    BCALC_MAGIC_FINISH = 11,
    BCALC_COMBI_FINISH = 12,
}

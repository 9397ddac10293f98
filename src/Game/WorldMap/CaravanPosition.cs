/*
 * Reads the caravan's place number from the core's global words and tells which numbers are ships.
 * Each read asks the core anew, so a caller that needs one steady value must keep it.
 */
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Game.WorldMap;

/// <summary>Where on the world map the core has the caravan.</summary>
public static class CaravanPosition
{
    const int SCRIPT_NOW_POSITION = GlobalWord.StandsAt;

    const int WORLD_POS_ID_PORT_SHIP_1 = 73;
    const int WORLD_POS_ID_PORT_SHIP_2 = 83;
    const int WORLD_POS_ID_PORT_SHIP_3 = 97;
    const int WORLD_POS_ID_PORT_SHIP_4 = 98;
    const int WORLD_POS_ID_PORT_SHIP_5 = 91;
    const int WORLD_POS_ID_PORT_SHIP_A = 96;
    const int WORLD_POS_ID_VOLCANO_SHIP_1 = 74;
    const int WORLD_POS_ID_VOLCANO_SHIP_4 = 77;
    const int WORLD_POS_ID_COPELLE_SHIP_1 = 82;
    const int WORLD_POS_ID_COPELLE_SHIP_2 = 84;
    const int WORLD_POS_ID_COPELLE_SHIP_4 = 86;

    /// <summary>Counts as a ship for the balloon, but not for the daily notice.</summary>
    public const int WORLD_POS_ID_COPELLE_SHIP_5 = 100;

    /// <summary>
    /// The buffer has room for the whole table, although one word of it is used.
    /// </summary>
    public static int Read()
    {
        Span<long> words = stackalloc long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(words);
        return (int)words[SCRIPT_NOW_POSITION];
    }

    /// <summary>
    /// The ranges include both ends and the numbers between them that have no constant: 75 and 92
    /// are ships, 78 is not. For 100 this is false, so whoever counts it as a ship must test it
    /// separately.
    /// </summary>
    public static bool IsShip(int position) => position
        is WORLD_POS_ID_PORT_SHIP_1 or WORLD_POS_ID_PORT_SHIP_2 or WORLD_POS_ID_PORT_SHIP_3 or WORLD_POS_ID_PORT_SHIP_4
        or >= WORLD_POS_ID_PORT_SHIP_5 and <= WORLD_POS_ID_PORT_SHIP_A
        or >= WORLD_POS_ID_VOLCANO_SHIP_1 and <= WORLD_POS_ID_VOLCANO_SHIP_4
        or WORLD_POS_ID_COPELLE_SHIP_1
        or >= WORLD_POS_ID_COPELLE_SHIP_2 and <= WORLD_POS_ID_COPELLE_SHIP_4;
}

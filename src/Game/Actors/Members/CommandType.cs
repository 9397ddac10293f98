namespace Velmor.Game.Actors;

/// <summary>What one of a member's two buttons would do now.</summary>
public enum CommandType
{
    /// <summary>Nothing.</summary>
    COMMAND_NASHI = -1,
    COMMAND_TATAKAU = 1, // attack
    COMMAND_TABERU, // eat
    COMMAND_NOMU, // drink
    COMMAND_MOCHIAGERU, // lift
    COMMAND_OKU, // put down
    COMMAND_AKERU, // open
    COMMAND_MIZUTSUBO, // throw water
    COMMAND_ABURATSUBO, // throw oil
    COMMAND_MAMORU, // defend
    COMMAND_YOMU, // read
    COMMAND_HANASU, // talk
    COMMAND_TEREPO, // teleport
    COMMAND_OMOIDE, // remember
    COMMAND_FIRE,
    COMMAND_FROST,
    COMMAND_THUNDER,
    COMMAND_HASTE,
    COMMAND_SLOW,
    COMMAND_HEAL,
    COMMAND_CLEAR,
    COMMAND_REIZU,
    COMMAND_HORI,
    COMMAND_HORU, // pick up
    COMMAND_GURABIDE,
    COMMAND_BAIO,
    COMMAND_OWARU, // end
    COMMAND_TEWOFURU, // wave
    COMMAND_SHIRABERU, // examine
    COMMAND_JUNBI, // ready
    COMMAND_ZIB_RED,
    COMMAND_ZIB_BLUE,
    COMMAND_ZIB_GREEN,
    COMMAND_ZIB_ERASE,
    COMMAND_ZIB_CUT,
    COMMAND_ALL_JUNBI, // all ready
    COMMAND_SET_HOTSPOT,
    COMMAND_MOCHIAGERARENAI, // can't be lifted
    COMMAND_MAX,
}

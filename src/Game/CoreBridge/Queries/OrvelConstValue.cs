/*
 * Holds compile-time numbers only, with no state or logic. The object limits have to agree with
 * the ranges in ObjectHandles, and the stage ids steer GetPlaceName in OrvelEngine. Because they
 * are constants, code that uses them carries a copy of the value and must be rebuilt after a
 * change.
 */
namespace Velmor.Game.CoreBridge;

/// <summary>The limits and numbers that the client shares with the core.</summary>
public static class OrvelConstValue
{
    /// <summary>
    /// The object limits add up to the handle ranges in ObjectHandles, which start at 1: 1 + 40 =
    /// 41 for the quad objects, + 24 = 65, + 56 = 121 for the party, + 4 = 125, + 64 = 189 for
    /// items, + 32 = 221, + 42 = 263, its End.
    /// </summary>
    public const int ORVEL_BASE_OBJ_MAX = 40;
    public const int ORVEL_QUAD_OBJ_MAX = 24;
    public const int ORVEL_GOBJ_MAX = 56;
    public const int ORVEL_ITEM_OBJ_MAX = 32;
    public const int WM_OBJ_MAX = 42;
    public const int CARAVAN_MAX = 8;
    public const int PARTY_MAX = 4;
    public const int MON_MAX = 64;
    public const int DROP_ITEM_MAX = 4;
    public const int EQUIP_POS_MAX = 4;
    public const int ITEM_PACK_MAX = 1000;
    public const int ARTIFACT_MAX = 96;
    public const int ARTIFACT_RESERVE = 1;
    public const int INVENTORY_MAX = 1100;
    public const int ITEM_STACK_MAX = 99;
    public const int COMMAND_MAX = 8;
    public const int CARAVAN_NAME_MAX = 8;
    public const int SHOP_DATA_MAX = 16;
    public const int FOOD_MAX = 8;
    public const int LETTER_PACK_MAX = 999;
    public const int DIARY_MAX = 999;
    public const int ANIM_SLOT_MAX = 64;
    public const int SWITCH_SPHERE_MAX = 24;
    public const int TREASURE_BOX_MAX = 64;
    public const int SYS_EVT_FLAG_MAX = 2048;
    public const int SYS_EVT_WORD_MAX = 256;
    public const int CLASS_EVT_FLAG_MAX = 2048;
    public const int CLASS_EVT_WORD_MAX = 256;
    public const int FAMILY_MAX = 8;

    public const int ON_HIT_RESULT_CONTINUE = 0;
    public const int ON_HIT_RESULT_CANCEL1 = 1;
    public const int ON_HIT_RESULT_CANCEL2 = 2;

    public const int ITEM_MAGIC_TOP = 1019;
    public const int WUZ_MAX = 99_999_999;

    /// <summary>
    /// These ids have a gap at 443, so they can't be walked as one range.
    /// </summary>
    public const int MAGIC_STONE_FIRE = 439;
    public const int MAGIC_STONE_FROST = 440;
    public const int MAGIC_STONE_THUNDER = 441;
    public const int MAGIC_STORE_MEMORY = 442;
    public const int MAGIC_STONE_CURE = 444;
    public const int MAGIC_STORE_CLEAR = 445;
    public const int MAGIC_STONE_LIFE = 446;

    public const int ARTIFACT_FIRE_RING = 422;
    public const int ARTIFACT_FROST_RING = 423;
    public const int ARTIFACT_THUNDER_RING = 424;
    public const int ARTIFACT_CURE_RING = 425;
    public const int ARTIFACT_LIFE_RING = 426;

    /// <summary>
    /// One bit each, so that attributes can be combined: fire and wind give 1 | 4 = 5.
    /// </summary>
    public const int ATTRIB_FIRE = 1;
    public const int ATTRIB_ICE = 2;
    public const int ATTRIB_WIND = 4;
    public const int ATTRIB_EARTH = 8;
    public const int ATTRIB_SPECIAL = 16;

    public const float SCREEN_WIDTH = 640f;
    public const float SCREEN_HEIGHT = 480f;

    /// <summary>
    /// GetPlaceName doesn't look up a text of its own for 31 or 38 but builds the name from the
    /// village's.
    /// </summary>
    public const int STAGE_VILLAGE = 31;
    public const int STAGE_PORT_1 = 38;
    public const int STAGE_TITLE = 99;
}

namespace Velmor.Game.Save;

/// <summary>The sizes, names and event words of the save format.</summary>
public static class SaveDataConst
{
    public const int SAVE_DATA_VER = 7;

    /// <summary>The largest body of a save file, in bytes.</summary>
    public const int SAVE_DATA_MAX = 0xF00000;

    public const int SAVE_SLOT_NUM = 4;
    public const int RESUME_SLOT_NO = 4;
    public const int SlotCount = RESUME_SLOT_NO + 1;

    /// <summary>Stands as the script name of a co-op auto-save.</summary>
    public const string MULTI_SAVE_NAME = "MultiModeSave";

    public const int CARAVAN_MAX = 8;
    public const int CARAVAN_DAT_MAX = 9;
    public const int VILLAGE_NAME_LEN = 17;
    public const int CHAR_NAME_LEN = 17;
    public const int CLR_FLG_LEN = 16;
    public const int LETTER_VAL_LEN = 4;
    public const int SOUND_TYPE_NUM = 3;
    public const int AREA_UNLOCK_SIZE = 9;
    public const int ZONE_MAX = 9;
    public const int MAX_PATH = 260;
    public const int LIKE_TBL_SZ = 4096;
    public const int EV_FLG_LEN = 256;
    public const int ORVEL_GLOBAL_MAX = 3072;
    public const int ITEM_TBL_SZ = 1100;
    public const int PartySeats = 4;
    public const int StorageSize = 1000;
    public const int ImitationCount = 35;
    public const int TutorialCount = 16;
    public const int FurTexels = 4096;
    public const int FoodCount = 8;
    public const int EquipCount = 4;
    public const int CommandCount = 8;
    public const int LetterCount = 999;

    /// <summary>A member's share of the like table. Eight fit into it; the ninth record has none.</summary>
    public const int LikeBlockSize = 520;

    public const string MAKER = "VELTRANE";
    public const string TITLE = "QARN_RM";
    public const string VERSION = "0.0.0";

    public const string MC_EDITOR = "PC";
    public const string MC_PS4 = "PS4";
    public const string MC_SWITCH = "SWITCH";
    public const string MC_IOS = "IOS";
    public const string MC_ANDROID = "ANDROID";

    public const string C_JP = "JP";
    public const string C_US = "US";
    public const string C_UK = "UK";
    public const string C_FR = "FR";
    public const string C_GR = "GR";
    public const string C_IT = "IT";
    public const string C_SP = "SP";

    public const int EVsW_PORT_0_STATUS = 1;
    public const int EVsW_SHIP_STATUS = 2;
    public const int EVsW_LOG_BRIDGE = 3;
    public const int EVsW_CLEAR = 9;
    public const int EVsW_PRINCESS_NOW = 30;
    public const int EVsW_PRINCESS_NEXT = 31;
    public const int EVsW_SP_HotSpot = 40;
    public const int EVsW_CORVALD_SS = 110;

    /// <summary>The event words that co-op play in the owner's own world leaves as they were saved.</summary>
    public static ReadOnlySpan<int> IgnoreOwnerWorldData => [EVsW_PORT_0_STATUS, EVsW_SHIP_STATUS, EVsW_CORVALD_SS];

    /// <summary>The event words that co-op play in another world never lowers.</summary>
    public static ReadOnlySpan<int> SafeOwnerWordData => [EVsW_PORT_0_STATUS, EVsW_LOG_BRIDGE, EVsW_CLEAR, EVsW_SP_HotSpot];
}

namespace Velmor.Game.Text;

/// <summary>Notices of the program itself.</summary>
public enum SystemText
{
    NONE = -1,
    A5 = 5,
    A12 = 12,
    A13 = 13,
    ConnectionRecovery_Body = 21,
    AutoSave_ERROR = 23,
    AutoSave_CANCEL = 24,
    Load_LoadSaveFileFailed = 25,
    Save_NewSaveSpaceError = 27,
    Save_SaveSpaceError = 28,
    Save_AutoSaveSpaceError = 29,
    Load_NoSaveDataFile = 34,
    AutoSaving_ACCOUNT = 35,
    A15 = 37,
    MAX = 38,
    GameDataDamaged = 100,
    AutoSave_Failed = 101,
    Room_Idle = 102,
    Room_TooSlow = 103,
    Room_Lost = 104,
    ServerIsNew = 105,
    CoreFailed = 106,
    Indicator_Loading = 140,
    Indicator_Saving = 141,
    Indicator_Connecting = 142,
    PSNID = 150,
}

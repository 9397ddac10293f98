namespace Velmor.Game.Save;

/// <summary>How an operation on the save file has ended.</summary>
public enum SaveLoadErrCode
{
    OK = 0,
    SaveDirCreateError = -1001,
    SaveVerUnMatch = -1002,
    UserID_UnMatch = -1003,
    GameDataGetError = -1004, // the core has no game work
    SaveDataError = -1005, // the data are damaged or cannot be encoded
    SaveSlotError = -1006, // no such slot, or an empty one
    SaveDataNoFile = -1007,
    Uninitialized = -1008, // no data are held
    SaveModeError = -1009,
    UserID_Error = -1010,
    DataWriteError = -2001,
    DataReadError = -2002,
    FileDeleteError = -2003,
    FileInitError = -2004,
    FileOpenError = -2005,
    FileCloseError = -2006,
    FileCreateError = -2007,
    SaveSpaceError = -2008, // the disk is full
    SaveLibError = -2009,
    BackupBusyError = -2010,
    PS4SaveDataBroken = -2011,
    BackUpCheckError = -3001,
    BackUpRestoreError = -3002,
    DeleteSaveError = -3003,
    UnKnownError = -9999, // an auto-save is under way or was cancelled
}

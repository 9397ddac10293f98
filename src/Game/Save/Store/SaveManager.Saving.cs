using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Web;
using static Velmor.Boundary.Core.GlobalWord;
using static Velmor.Game.Save.SaveDataConst;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

// From the core and the application into a slot. The copy is taken at once; only the write takes frames.
partial class SaveManager
{
    readonly SaveDataBackup backup = new();

    /// <summary>The running game as a resume save would hold it now. Null when there is none.</summary>
    public static unsafe SaveSlot? TakeResumeRecord() =>
        GameProxy.gameWork != null && ApplicationController.Instance is { } application ? TakeRecord(application, isResume: true) : null;

    /// <param name="taken">Is saved in place of what the game has now.</param>
    IEnumerator SaveGameData(SaveData saved, int slot, SaveSlot? taken = null)
    {
        backup.Backup(saved, slot);
        SetErCode(SaveGameData_SetUp(saved, slot, taken));
        if (m_iLastErrorCode == OK) yield return SaveGameData_Fileput();
        if (m_iLastErrorCode != OK) backup.Restore(saved, slot);
        backup.Clear();
    }

    unsafe SaveLoadErrCode SaveGameData_SetUp(SaveData saved, int slot, SaveSlot? taken)
    {
        if (saved.slot is null) return SaveDataError;
        if (GameProxy.gameWork == null || ApplicationController.Instance is not { } application) return GameDataGetError;
        // Older data end before the resume slot.
        if (saved.slot.Length < SlotCount) Array.Resize(ref saved.slot, SlotCount);

        OptionCopy.ToSaveData(application, saved);
        saved.AchievementTBL = null;
        saved.MatchHistory = SavedAccount.MetPlayers();
        if (m_iMode == SaveLoadMode.MultiPlay && !m_Multi1stFlg) return SaveGameData_SetUpMulti();

        var isResume = slot == RESUME_SLOT_NO;
        var record = taken ?? TakeRecord(application, isResume);
        // They may have been changed since.
        if (taken is not null) OptionCopy.OptionsToRecord(application, record.game!);
        if (isResume) SaveGameData_Save2Game_Resume(record);
        saved.slot[slot] = record;
        return OK;
    }

    static SaveSlot TakeRecord(ApplicationController application, bool isResume)
    {
        var record = SaveGameData_SetUpSaveSlot();
        SaveGameData_Game2Save(record, application, isResume);
        return record;
    }

    static SaveSlot SaveGameData_SetUpSaveSlot() => new()
    {
        head = new SaveHead { Maker = MAKER, Title = TITLE, Machine = MC_ANDROID, Version = VERSION, Country = C_US },
        game = GameDat.Blank(),
        caravan = [.. Enumerable.Range(0, CARAVAN_DAT_MAX).Select(_ => CaravanDat.Blank())],
        script = new long[ORVEL_GLOBAL_MAX],
        texture = new ushort[FurTexels],
        SaveTime = DateTime.UtcNow,
    };

    static unsafe void SaveGameData_Game2Save(SaveSlot record, ApplicationController application, bool isResume)
    {
        var game = record.game!;
        WorldCopy.ToRecord(ref *GameProxy.gameWork, game);
        if (application.GetClearSaveCaravanNo() is >= 0 and var leader) game.Player![0] = leader;
        for (var index = 0; index < CARAVAN_DAT_MAX; index++)
            MemberCopy.ToRecord(ref *QuendPluginIF.Orvel_GetCaravanWorkPtr(index), record.caravan![index]!, withBonus: isResume);
        QuendPluginIF.Orvel_ReadGlobalTBL(record.script);
        QuendPluginIF.Orvel_GetZibFurTexture(record.texture);
        OptionCopy.ToRecord(application, game);
        if (!isResume) return;
        record.bitSpawn = new ulong[ZONE_MAX];
        record.beforeScript = new byte[MAX_PATH];
        QuendPluginIF.Orvel_ReadBitSpawnTBL(MemoryMarshal.Cast<ulong, long>(record.bitSpawn.AsSpan()));
        QuendPluginIF.Orvel_ReadBeforeScriptName(record.beforeScript);
    }

    unsafe void SaveGameData_Save2Game_Resume(SaveSlot record)
    {
        // The caravan may be elsewhere: still on the map, or at the fair, from where it comes back.
        var stage = QuendPluginIF.Orvel_GetStageInfo(-1, m_iStageID / PartsOfAStage);
        if (stage != null && m_ScriptName != OrvelScriptFile.world) record.game!.Location = stage->m_stageId;
        record.scriptName = m_ScriptName;
        record.isNewGame = m_isNewGame;
        record.stageId = m_iStageID;
        record.musicId = m_iMusicID;
        if (m_ScriptName != MULTI_SAVE_NAME) return;
        record.bitSpawn = null;
        record.beforeScript = null;
    }

    SaveLoadErrCode SaveGameData_SetUpMulti()
    {
        if (GetMultiAutoSaveSlotData() is not { } record) return SaveSlotError;
        var played = new long[ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(played);
        // Who has made the room may be a guest by now, and between two stages everybody has his own world.
        var role = played[IsAway] != 0 ? CoopRole.Guest : CoopRole.OwnerInOwnWorld;
        var member = NetworkManager.Sequencer?.UserUpdate.ActiveCaravanSlotId ?? -1;
        var result = CoopUpdate.SaveGameData_Save2Game_Multi(record, OwnRecordNo(), member, role);
        if (result == OK) TakeVictory(record.script!, played, takesClears: role == CoopRole.OwnerInOwnWorld);
        return result;
    }

    // A record that takes no clears gathers the fights as some to be credited, also when their results are over.
    static void TakeVictory(long[] saved, long[] played, bool takesClears)
    {
        if (takesClears) saved[WonDungeons] = saved[MoreWins] = 0;

        // One fight is saved several times.
        var wonAgain = played[WonRun] == saved[WonRun] ? 0 : played[WonDungeons] & saved[WonDungeons];
        if (wonAgain != 0) saved[MoreWins] = WinCounts.Add(saved[MoreWins], BitOperations.TrailingZeroCount(wonAgain));
        saved[WonDungeons] |= played[WonDungeons];
        saved[OwedTreasure] = played[OwedTreasure];
        saved[WonRun] = played[WonRun];
        saved[TakenTreasure] = played[TakenTreasure];
        saved[LetterRun] = played[LetterRun];
        saved[UnheardSplinters] = played[UnheardSplinters];
    }

    // The core tells which record plays at each seat. After the room only the first seat is left, and before anybody leads, none.
    static unsafe int OwnRecordNo()
    {
        var players = GameProxy.gameWork->m_player_top;
        var seat = RoomManager.LastPartyId;
        if (players[seat] >= 0) return players[seat];
        return players[0] >= 0 ? players[0] : seat;
    }
}

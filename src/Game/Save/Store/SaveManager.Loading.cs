using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.WorldMap;
using static Velmor.Game.Save.SaveDataConst;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

// From a slot into the core and the application, at once and between two steps of the core.
unsafe partial class SaveManager
{
    /// <summary>The tutorial is over once this page has been opened.</summary>
    const int ClosingTutorialPage = 2;

    /// <summary>Opened where the player first stands at a dungeon's entrance.</summary>
    const int EntranceTutorialPage = 5;

    /// <summary>1 or 0 for an event flag of the game; -1 when the core has no game work.</summary>
    public static int GetEventFlagValue(int flag)
    {
        if (GameProxy.gameWork == null) return -1;
        return (GameProxy.gameWork->m_evtFlag_top[flag / 8] >> (flag % 8)) & 1;
    }

    public static void SetEventFlagValue(int flag, int value)
    {
        if (GameProxy.gameWork == null) return;
        ref var bits = ref GameProxy.gameWork->m_evtFlag_top[flag / 8];
        var bit = 1 << (flag % 8);
        bits = (byte)(value != 0 ? bits | bit : bits & ~bit);
    }

    int LoadGameData(int slot) => LoadGameData_Save2Game(data!, RecordOf(slot)!, isResume: slot == RESUME_SLOT_NO);

    int LoadGameData_Save2Game(SaveData saved, SaveSlot record, bool isResume)
    {
        if (GameProxy.gameWork == null || ApplicationController.Instance is not { } application) return SetErCode(GameDataGetError);
        if (!SlotShape.IsWhole(record)) return SetErCode(SaveDataError);
        if (isResume && record.scriptName != MULTI_SAVE_NAME && !OrvelEngine.IsScriptName(record.scriptName))
            return SetErCode(SaveDataError);

        var game = record.game!;
        WorldCopy.ToCore(game, ref *GameProxy.gameWork);
        for (var index = 0; index < CARAVAN_DAT_MAX; index++) LoadGameData_Save2Game_Caravan(record.caravan![index]!, index);
        QuendPluginIF.Orvel_WriteGlobalTBL(record.script);
        // A resumed stage shows the drawn map before the world map has told it.
        application.SetLastCaravanPosition(CaravanPosition.Read());

        OptionCopy.ToApplication(saved, game, application);
        SavedAccount.HandOverAcquaintances(saved);
        if (isResume) LoadGameData_Save2Game_Resume(record, application);
        // A copy, or pages opened later would show up in the held slot.
        application.SetOpenedTutorialFlag(game.TutorialFlg?[..TutorialCount]);

        if (record.texture is { } fur) QuendPluginIF.Orvel_ApplyZibFurTexture(fur);
        else Current.Log.Warning("The mascot's paint texture could not be loaded: the slot has none.");

        DiaryRepair.LoadGameData_Save2Game_DungeonFirstDiary_Recovery(ref *GameProxy.gameWork);
        LoadRepairs.LoadGameData_Save2Game_Recovery_HotSpotVAL(ref *GameProxy.gameWork);
        LoadRepairs.LoadGameData_Save2Game_FixLetter();
        return SetErCode(OK);
    }

    static void LoadGameData_Save2Game_Caravan(CaravanDat member, int index)
    {
        ref var work = ref *QuendPluginIF.Orvel_GetCaravanWorkPtr(index);
        MemberCopy.ToCore(member, ref work);
        LoadRepairs.LoadGameData_Save2Game_Caravan_FamiryLikeReCovery(work, index, ref *GameProxy.gameWork);
        LoadRepairs.LoadGameData_Save2Game_Caravan_FoodReCovery(ref work);
    }

    void LoadGameData_Save2Game_Resume(SaveSlot record, ApplicationController application)
    {
        if (record.scriptName == MULTI_SAVE_NAME) return;
        m_ScriptName = record.scriptName!;
        m_isNewGame = record.isNewGame;
        m_iStageID = record.stageId;
        m_iMusicID = record.musicId;
        if (record.bitSpawn is { } spawned) QuendPluginIF.Orvel_WriteBitSpawnTBL(MemoryMarshal.Cast<ulong, long>(spawned));
        if (record.beforeScript is { } before) QuendPluginIF.Orvel_WriteBeforeScriptName(before);

        // The tutorial leads to the weir. Who stands there, has read of dungeons, or got further in friends' rooms, needs it no more.
        // A victory counts among the clears only once he is home, where the thieves would find his input off.
        var game = record.game!;
        var isNewcomer = game.Year <= 1 && record.script![GlobalWord.WonDungeons] == 0 && game.Clear!.All(static times => times == 0);
        var isGuided = game.TutorialFlg is not { } opened || opened[ClosingTutorialPage] == 0 && opened[EntranceTutorialPage] == 0;
        application.SetTutorialFlag(isNewcomer && isGuided && CaravanPosition.Read() != WorldMapUIController.Weir);
    }
}

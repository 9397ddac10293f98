using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using static Velmor.Game.Save.SaveDataConst;

namespace Velmor.Game.Save;

/// <summary>Whose world a player has been in during co-op play.</summary>
enum CoopRole
{
    Guest,
    OwnerInOwnWorld,
    OwnerInOtherWorld,
}

/// <summary>Brings the co-op auto-save up to date in place, with only that share of the room's game which is the player's own.</summary>
static unsafe class CoopUpdate
{
    /// <summary>The bytes at the head of a like block, which are the member's family.</summary>
    const int FamilyLikes = 8;

    /// <param name="readIndex">The member's place in the core.</param>
    /// <param name="writeIndex">The member's place in the saved caravan.</param>
    public static SaveLoadErrCode SaveGameData_Save2Game_Multi(SaveSlot record, int readIndex, int writeIndex, CoopRole role)
    {
        if (readIndex is < 0 or >= CARAVAN_MAX || writeIndex is < 0 or >= CARAVAN_MAX) return SaveLoadErrCode.SaveSlotError;
        if (!SlotShape.IsWhole(record)) return SaveLoadErrCode.SaveDataError;

        ref var world = ref *GameProxy.gameWork;
        ref var work = ref *QuendPluginIF.Orvel_GetCaravanWorkPtr(readIndex);
        var game = record.game!;
        var member = record.caravan![writeIndex]!;
        game.PlayTime = world.m_playTime;
        MemberCopy.BelongingsToRecord(ref work, member);
        // Letters are answered in a room too.
        world.m_like_top[..].Slice(readIndex * LikeBlockSize, FamilyLikes).CopyTo(game.Like.AsSpan(writeIndex * LikeBlockSize));
        if (role == CoopRole.Guest) return SaveLoadErrCode.OK;

        if (role == CoopRole.OwnerInOwnWorld) TakeOwnWorld(ref world, record);
        world.m_evtFlag_top[..].CopyTo(game.EvtFlag);
        for (var word = 0; word < EV_FLG_LEN; word++)
            game.EvtWord![word] = Merge(word, game.EvtWord[word], world.m_evtWord_top[word], role);
        MemberCopy.StoryToRecord(ref work, member);
        return SaveLoadErrCode.OK;
    }

    static void TakeOwnWorld(ref CGameWork world, SaveSlot record)
    {
        var game = record.game!;
        world.m_clear_top[..].CopyTo(game.Clear);
        world.m_water_top[..].CopyTo(game.Water);
        world.m_areaUnlockFlag[..].CopyTo(game.AreaUnlockFlag);
        game.Year = world.m_year;
        game.Mana = world.m_mana;
        game.XtalAttrib = world.m_xtalAttrib;

        var globals = new long[ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(globals);
        globals.AsSpan(GlobalWord.FirstDiaryEntry..(GlobalWord.DiaryCount + 1)).CopyTo(record.script.AsSpan(GlobalWord.FirstDiaryEntry));
    }

    static short Merge(int word, short saved, short played, CoopRole role)
    {
        if (role == CoopRole.OwnerInOwnWorld) return IgnoreOwnerWorldData.Contains(word) ? saved : played;
        if (word is EVsW_PRINCESS_NOW or EVsW_PRINCESS_NEXT) return saved;
        return SafeOwnerWordData.Contains(word) ? Math.Max(saved, played) : played;
    }
}

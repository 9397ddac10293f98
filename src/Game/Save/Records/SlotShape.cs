using System.Diagnostics.CodeAnalysis;
using Velmor.Game.CoreBridge;
using static Velmor.Game.Save.SaveDataConst;

namespace Velmor.Game.Save;

/// <summary>
/// The decoder takes tables of any length and any number; the core's tables have fixed lengths, and some numbers are places in
/// tables. Nothing is copied until a slot has passed here.
/// </summary>
static class SlotShape
{
    const int None = -1;
    const int Trades = 8, Tribes = 4, Sexes = 2;

    /// <summary>A bag holds a count for each item that there is, and behind them the numbers of its artifacts.</summary>
    const int BagCounts = OrvelConstValue.ITEM_PACK_MAX;

    public static bool IsWhole([NotNullWhen(true)] SaveSlot? slot) =>
        slot is { game: { } game, caravan: { Length: >= CARAVAN_DAT_MAX } members, script.Length: >= ORVEL_GLOBAL_MAX }
        && slot.texture is null or { Length: >= FurTexels }
        && slot.bitSpawn is null or { Length: >= ZONE_MAX }
        && slot.beforeScript is null or { Length: >= MAX_PATH }
        && IsWhole(game)
        && members.Take(CARAVAN_DAT_MAX).All(IsWhole)
        && members.Take(CARAVAN_MAX).All(HasSoundNumbers);

    static bool IsWhole(GameDat game) => game is
    {
        Year: >= 0,
        Village.Length: >= VILLAGE_NAME_LEN,
        Player: { Length: >= PartySeats } and [>= None and < CARAVAN_MAX, ..],
        Clear.Length: >= CLR_FLG_LEN,
        Water.Length: >= CLR_FLG_LEN,
        AreaUnlockFlag.Length: >= AREA_UNLOCK_SIZE,
        Like.Length: >= LIKE_TBL_SZ,
        EvtFlag.Length: >= EV_FLG_LEN,
        EvtWord.Length: >= EV_FLG_LEN,
        ItemStorage.Length: >= StorageSize,
        ImitationTBL.Length: >= ImitationCount,
        SoundVolOpt: null or { Length: >= SOUND_TYPE_NUM },
        TutorialFlg: null or { Length: >= TutorialCount },
    };

    static bool IsWhole(CaravanDat? member) => member is
    {
        Name.Length: >= CHAR_NAME_LEN,
        EvtFlag.Length: >= EV_FLG_LEN,
        EvtWord.Length: >= EV_FLG_LEN,
        Food.Length: >= FoodCount,
        EquipPos.Length: >= EquipCount,
        Item.Length: >= ITEM_TBL_SZ,
        CmdList.Length: >= CommandCount,
        UniteCmdList.Length: >= CommandCount,
        Letter: { Length: >= LetterCount } letters,
    } && letters.Take(LetterCount).All(letter => letter != null);

    static bool HasSoundNumbers(CaravanDat? member) => member is { Job: >= 0 and < Trades, Family: < Tribes, Sex: < Sexes }
        && AreItems(member.EquipPos.AsSpan(0, EquipCount))
        && AreItems(member.CmdList.AsSpan(0, CommandCount))
        && AreItems(member.Item.AsSpan(BagCounts..ITEM_TBL_SZ));

    static bool AreItems(Span<short> ids) => !ids.ContainsAnyExceptInRange<short>(None, BagCounts - 1);
}

using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sync;
using Velmor.Game.Text;

namespace Velmor.Game.Actors;

// The member's record lies in the core, and is read and written there at every call. Where nothing else is said, the member
// has to be ready. Lists are copied to the beginning of the caller's array; the rest of it is cleared.
unsafe partial class Player
{
    const int Items = 1000;
    const int MostOfAnItem = 99;
    const int CaravanSlots = 8;
    const int Poison = 2;
    const int Stone = 3;

    CaravanWork* workPtr;

    public override int NowHp => IsReady() ? GetNowHp() : -1;

    public override int MaxHp => IsReady() ? GetMaxHp() : -1;

    ref CaravanWork Work
    {
        get
        {
            if (!IsReady()) throw new InvalidOperationException($"The core has not yet told where the record of {name} is");
            return ref *workPtr;
        }
    }

    public bool IsReady() => workPtr != null;

    public override void ParseWork(nint work)
    {
        if (work == 0) return;
        workPtr = (CaravanWork*)work;
        BonusID = Work.m_bonus;
        ScoreSynchronizer.Instance?.GetScore(PlayerId)?.SyncUpdateScore(ref Work.m_bonusCounter);
    }

    public int GetNo() => Work.m_base.m_no;

    public int GetNowHp() => Work.m_base.m_hpNow;

    public int GetMaxHp() => Work.m_base.m_hpMax;

    /// <summary>The tribe, as a number of <see cref="Race"/>.</summary>
    public int GetRace() => Work.m_family;

    public int GetGender() => Work.m_sex;

    public int GetJob() => Work.m_job;

    public int GetMemoryCount() => Work.m_numMemory;

    public int GetWuz() => Work.m_wuz;

    public int GetPlayerWuz() => GetWuz();

    public void SetWuz(int wuz) => Work.m_wuz = wuz;

    public bool IsPoisoned() => Work.m_base.m_sta_array[Poison] != 0;

    /// <summary>False while not ready.</summary>
    public bool IsRock() => IsReady() && Work.m_base.m_sta_array[Stone] != 0;

    public bool IsCarryingItem() => Work.m_carryId != 0;

    public bool IsCarryingCrystal() => Work.m_carryId == (int)CarryItemType.CARRY_XTAL;

    public void GetCharacterName(out string characterName) => characterName = CoreNames.Read(Work.m_name_array);

    /// <summary>Money, strength, defence, magic and memories.</summary>
    public void GetPlayerMenuInfo(Span<int> playerInfo) =>
        Fill(playerInfo, [Work.m_wuz, Work.m_base.m_str, Work.m_base.m_vit, Work.m_base.m_iq, Work.m_numMemory]);

    public void GetFavoriteFoods(Dictionary<int, ushort> favoriteFoodList)
    {
        favoriteFoodList.Clear();
        ReadOnlySpan<ushort> foods = Work.m_food_array;
        for (var food = 0; food < foods.Length; food++) favoriteFoodList.Add(food, foods[food]);
    }

    public ushort GetEvtWord(int pos) => (ushort)Work.m_evtWord_array[pos];

    public CBonusCounter GetBonusCounter() => Work.m_bonusCounter;

    /// <summary>1 for each trade that a slot of the caravan has, used or not.</summary>
    public int[] GetCaravanProfessions()
    {
        var professions = new int[CaravanSlots];
        for (var slot = 0; slot < CaravanSlots; slot++) professions[((CaravanWork*)QuendPluginIF.Orvel_GetCaravanWorkPtr(slot))->m_job] = 1;
        return professions;
    }

    /// <summary>Leaves the array alone while not ready.</summary>
    public void GetCommandList(Span<short> commandList)
    {
        if (IsReady()) Fill(commandList, Work.m_comlist_array);
    }

    /// <summary>Leaves the array alone while not ready.</summary>
    public void GetUniteCommandList(Span<short> uniteCommandList)
    {
        if (IsReady()) Fill(uniteCommandList, Work.m_UniteComList_array);
    }

    /// <summary>0 while not ready.</summary>
    public short GetNumCommandSlots() => IsReady() ? Work.m_numComList : default;

    /// <summary>The selected slot; 0 while not ready.</summary>
    public short GetIdxComList() => IsReady() ? Work.m_idxComList : default;

    public void SetIdxComList(short id)
    {
        if (IsReady()) Work.m_idxComList = id;
    }

    /// <summary>What the first (0) or the second button would do now; nothing for another's member, or while not ready.</summary>
    public CommandType CheckCommand(int commandButton)
    {
        if (!isLocal || !IsReady()) return CommandType.COMMAND_NASHI;
        return (CommandType)(commandButton == 0 ? Work.m_commandA : Work.m_commandB);
    }

    /// <summary>The counts of the 1,000 items by their ids, -1 for none.</summary>
    public void GetItemArray(Span<short> inventoryItems) => Fill(inventoryItems, Work.m_item_array[..Items]);

    /// <summary>The same with the 100 entries behind them.</summary>
    public void GetFullItemArray(Span<short> items) => Fill(items, Work.m_item_array);

    public int GetItemNum(int iItemIDX) => iItemIDX is >= 0 and < Items ? Math.Max(0, (int)Work.m_item_array[iItemIDX]) : 0;

    /// <summary>Refuses items and counts that can't be.</summary>
    public void SetItemNum(int iItemIDX, int iNum)
    {
        if (iItemIDX is >= 0 and < Items && iNum is >= 0 and <= MostOfAnItem) Work.m_item_array[iItemIDX] = (short)(iNum == 0 ? -1 : iNum);
    }

    public void GetEquipmentArray(Span<short> equipPosList) => Fill(equipPosList, Work.m_equipPos_array);

    public bool CheckEquipped(int id)
    {
        foreach (var worn in Work.m_equipPos_array)
            if (worn == id) return true;
        return false;
    }

    public int GetLetterNumber() => Work.m_numLetter;

    public uint[] GetLetterFlags(int pos)
    {
        var letter = Work.m_letter_array[pos];
        return
        [
            letter.m_flags, letter.m_replyFlags, letter.m_bSentWuz, letter.m_sentItem, letter.m_response, letter.m_item_EXT,
            letter.m_sentItem_EXT,
        ];
    }

    public void SetLetterFlags(int pos, uint flags) => Work.m_letter_array[pos].m_flags = flags;

    public void SetLetterSendFlags(int pos, uint flags) => Work.m_letter_array[pos].m_replyFlags = flags;

    public int GetShopMode() => Work.m_shopData.m_mode;

    public int GetShopRatio() => Work.m_shopData.m_raito;

    /// <summary>16 entries: the goods, then -1.</summary>
    public void GetShopItems(Span<short> shopItems)
    {
        ReadOnlySpan<short> goods = Work.m_shopData.m_item_array;
        Fill(shopItems, goods);
        shopItems[Math.Clamp(Work.m_shopData.m_item_cnt, 0, goods.Length)..goods.Length].Fill(-1);
    }

    public void GetSmithRecipes(Span<int> smithRecipes) => Fill(smithRecipes, Work.m_shopData.m_recipe_array);

    static void Fill<T>(Span<T> into, ReadOnlySpan<T> values)
    {
        into.Clear();
        values.CopyTo(into);
    }
}

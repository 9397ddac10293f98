using System.Collections;
using static Velmor.Game.Save.SaveDataConst;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

// The four slots that the player saves to.
partial class SaveManager
{
    /// <summary>Also answers for the resume slot.</summary>
    public bool IsSaveDataSlot(int iSlot) => RecordOf(iSlot) != null;

    /// <summary>Null for an empty slot; with an error code when there is no such slot or no data are held.</summary>
    public SaveSlot? GetSaveSlotData(int iSlot)
    {
        if (!IsManual(iSlot)) SetErCode(SaveSlotError);
        else if (data is null) SetErCode(Uninitialized);
        else return RecordOf(iSlot);
        return null;
    }

    /// <summary>Copies a slot into the core and the options, and answers the result code.</summary>
    public int Load(int iSlot)
    {
        if (data is null) return SetErCode(Uninitialized);
        if (GetSaveSlotData(iSlot) is null) return SetErCode(SaveSlotError);
        if (LoadGameData(iSlot) == 0) Shared.m_iLastSlot = iSlot;
        return GetLastErrorCode();
    }

    /// <summary>Saves the running game. After a read that failed it does nothing, and the code of that read stays.</summary>
    public IEnumerator Save(int iSlot)
    {
        if (data is null)
        {
            if (m_iLastErrorCode == OK) SetErCode(Uninitialized);
            yield break;
        }
        if (!IsManual(iSlot))
        {
            SetErCode(SaveSlotError);
            yield break;
        }
        // No other layout is migrated.
        if (IsOfOtherVersion)
        {
            yield return WhileBusy(KeepOldFile(data.save_data_ver));
            if (m_iLastErrorCode != OK) yield break;
            InitSaveData();
        }
        yield return SaveGameData(data, iSlot);
        if (m_iLastErrorCode == OK) Shared.m_iLastSlot = iSlot;
    }

    public IEnumerator DeleteSlot(int iSlot)
    {
        if (data is null) SetErCode(Uninitialized);
        else if (!IsManual(iSlot) || !IsSaveDataSlot(iSlot)) SetErCode(SaveSlotError);
        else yield return EmptySlot(iSlot);
    }

    static bool IsManual(int slot) => slot is >= 0 and < SAVE_SLOT_NUM;

    SaveSlot? RecordOf(int slot) => data?.slot?.ElementAtOrDefault(slot);

    IEnumerator EmptySlot(int slot)
    {
        var slots = data!.slot!;
        var record = slots[slot];
        slots[slot] = null;
        yield return SaveGameData_Fileput();
        // The file still has it; so must the held data, or the next write would delete it after all.
        if (m_iLastErrorCode != OK) slots[slot] = record;
    }
}

namespace Velmor.Game.Save;

/// <summary>What saving a slot replaces in the held data, kept by reference so that a failed save can be undone.</summary>
public sealed class SaveDataBackup
{
    public byte[]? AchievementTBL;
    public byte[]? FixedFormChat_TBL;
    public long[]? MatchHistory;
    public LanguageType DspLangType;
    public RegionType SelectServer;
    public SaveSlot? slot;
    public bool isBackup;

    public void Backup(SaveData data, int slotId)
    {
        AchievementTBL = data.AchievementTBL;
        FixedFormChat_TBL = data.FixedFormChat_TBL;
        MatchHistory = data.MatchHistory;
        DspLangType = data.DspLangType;
        SelectServer = data.SelectServer;
        slot = data.slot?.ElementAtOrDefault(slotId);
        isBackup = true;
    }

    public void Restore(SaveData data, int slotId)
    {
        data.AchievementTBL = AchievementTBL;
        data.FixedFormChat_TBL = FixedFormChat_TBL;
        data.MatchHistory = MatchHistory;
        data.DspLangType = DspLangType;
        data.SelectServer = SelectServer;
        if (slotId >= 0 && slotId < data.slot?.Length) data.slot[slotId] = slot;
    }

    public void Clear()
    {
        AchievementTBL = null;
        FixedFormChat_TBL = null;
        MatchHistory = null;
        DspLangType = LanguageType.US;
        SelectServer = RegionType.US;
        slot = null;
        isBackup = false;
    }
}

namespace Velmor.Game.Text;

/// <summary>The end of a stage.</summary>
public enum ResultText
{
    NONE = -1,
    SkipLootSelection = 0,
    SelectingItem = 1,
    FinishItemSelection = 2,
    Title = 3,
    PickTitle = 4,
    Next = 5,
    Points = 6,
    BonusCondition = 7,
    ArtifactSelectMessage_1 = 10,
    MemoriesCrystal = 11,
    ArtifactSelect_Skip = 21,
    RandomGet = 28,
    MultiContinue_Title = 29,
    MultiContinue_Decide = 30,
    MultiContinue_Follow = 31,
    MultiContinue_Disband = 32,
    MultiContinue_Exit = 33,
    MultiContinue_Close = 34,
    MultiContinue_SelStg = 35,
    MultiContinue_NotSelStg_Stage = 36,
    MultiContinue_NotSelStg_Player = 37,
    MultiContinue_Disband_Host_Dialog_Check = 38,
    MultiContinue_Exit_Dialog_Check = 39,
    MultiContinue_Disband_Host_Dialog = 40,
    MultiContinue_Exit_Dialog = 41,
    MultiContinue_Disband_Dialog = 42,
    MAX = 43,
}

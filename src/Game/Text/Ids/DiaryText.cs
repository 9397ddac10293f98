namespace Velmor.Game.Text;

/// <summary>The diary. Episodes, people and titles count on from their first id.</summary>
public enum DiaryText
{
    NONE = -1,
    Episode_0 = 0,
    CharaInfo_Name0 = 500,
    CharaInfo_Info0 = 1000,
    EntryInfo_Title0 = 1500,
    Diary_Years = 2000,
    Diary_Page = 2001,
    Diary_Count = 2002,
    Diary_EventSelection = 2003,
    Diary_NewDiaryRead = 2004,
    MAX = 2005,
}

using Velmor.Game.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Title;

/// <summary>The choices for a member who is being created.</summary>
public sealed class CharaMakeData(int saveSlotNo)
{
    public const int CHARA_NAME_LEN = 18;
    public const int CHARA_PARM_NUM = 5;

    const int Unset = -1;

    public int SaveSlotNo { get; } = saveSlotNo;

    public string CharaName { get; set; } = "";

    public int Gender { get; set; } = Unset;

    public int RaceNo { get; set; } = Unset;

    public int FeatureNo { get; set; } = Unset;

    public int JobNo { get; set; } = Unset;

    public int VoiceNo { get; set; }

    public bool HasLook => Gender >= 0 && RaceNo >= 0 && FeatureNo >= 0;

    public int ModelNo => MemberLooks.ModelOf(RaceNo, Gender, FeatureNo);

    /// <summary>What the core makes a member from: the name in the encoding of the text language, then a byte for each choice.</summary>
    public static byte[] Record(string playerName, int sex, int tribe, int tribeType, int job, int voice)
    {
        var record = new byte[CHARA_NAME_LEN + CHARA_PARM_NUM];
        if (LanguageManager.IsJapanese) ConvertUtils.UnicodeToSJIS(playerName, record);
        else ConvertUtils.UnicodeToLatin(playerName, record);
        ReadOnlySpan<byte> choices = [(byte)sex, (byte)tribe, (byte)tribeType, (byte)job, (byte)voice];
        choices.CopyTo(record.AsSpan(CHARA_NAME_LEN));
        return record;
    }

    /// <summary>Creates the member in the core.</summary>
    public void SetPlayerInfo()
    {
        SetPlayerInfo(CharaName, Gender, RaceNo, FeatureNo, JobNo, SaveSlotNo, VoiceNo);
        SetMonomaneData();
    }

    public void SetPlayerInfo(string playerName, int sex, int tribe, int tribeType, int job, int no, int voice) =>
        OrvelEngine.Instance?.SetPlayerStatus(Record(playerName, sex, tribe, tribeType, job, voice), no);

    /// <summary>A new member never inherits the imitation of the one who had the slot before.</summary>
    public unsafe void SetMonomaneData()
    {
        var work = QuendPluginIF.Orvel_GetCaravanWorkPtr(SaveSlotNo);
        work->m_model_VAL = 0;
        work->m_tex_VAL = 0;
        work->m_voiceType_VAL = 0;
    }
}

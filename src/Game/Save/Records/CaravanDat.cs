using MessagePack;
using static Velmor.Game.Save.SaveDataConst;

namespace Velmor.Game.Save;

/// <summary>One caravan member, as the core's work block holds it.</summary>
[MessagePackObject]
public sealed class CaravanDat
{
    [Key(0)] public int Use;
    [Key(1)] public byte[]? Name; // in the core's encoding, zero-terminated
    [Key(2)] public int IdxParty;
    [Key(3)] public int Wuz; // money
    [Key(4)] public int Birthday;
    [Key(5)] public int Job;
    [Key(6)] public byte[]? EvtFlag;
    [Key(7)] public short[]? EvtWord;
    [Key(8)] public ushort Model;
    [Key(9)] public ushort Tex;
    [Key(10)] public ushort Anim;
    [Key(11)] public ushort HpMax;
    [Key(12)] public ushort HpNow;
    [Key(13)] public ushort Str;
    [Key(14)] public ushort Iq;
    [Key(15)] public ushort Vit;
    [Key(16)] public ushort Wis; // always 0
    [Key(17)] public byte[]? Food;
    [Key(18)] public ushort Exp;
    [Key(19)] public ushort NumEquip; // always 0
    [Key(20)] public ushort NumItem;
    [Key(21)] public ushort Offense;
    [Key(22)] public ushort NumMemory;
    [Key(23)] public ushort Family;
    [Key(24)] public ushort Sex;
    [Key(25)] public ushort Hair;
    [Key(26)] public short[]? EquipPos;
    [Key(27)] public short[]? Item; // by item id
    [Key(28)] public short[]? CmdList;
    [Key(29)] public short[]? UniteCmdList;
    [Key(30)] public int NumLetter;
    [Key(31)] public LetterDat?[]? Letter;
    [Key(32)] public byte Odekake;
    [Key(33)] public byte Guest;
    [Key(34)] public byte SetCharaDataIdFlg;
    [Key(35)] public uint CharaDataId;
    [Key(36)] public ulong OdekakeMcFormatId;
    [Key(37)] public uint OdekakeDataId;
    [Key(38)] public int RomNo;
    [Key(39)] public ushort m_voiceType;
    [Key(40)] public ushort m_ImitationModel;
    [Key(41)] public ushort m_ImitationTex;
    [Key(42)] public ushort m_ImitationAnim;
    [Key(43)] public ushort m_ImitationVoice;
    [Key(44)] public byte Bonus; // this field and those below are only filled in the resume slot
    [Key(45)] public ushort BonusCounter_CntKillMonster;
    [Key(46)] public ushort BonusCounter_CntGetItem;
    [Key(47)] public ushort BonusCounter_CntDie;
    [Key(48)] public ushort BonusCounter_CntBonusUp;
    [Key(49)] public ushort BonusCounter_CntBonusDown;

    /// <summary>A record with zeroed tables. The constructor leaves them absent, as a shorter stored record must.</summary>
    public static CaravanDat Blank() => new()
    {
        Name = new byte[CHAR_NAME_LEN],
        EvtFlag = new byte[EV_FLG_LEN],
        EvtWord = new short[EV_FLG_LEN],
        Food = new byte[FoodCount],
        EquipPos = new short[EquipCount],
        Item = new short[ITEM_TBL_SZ],
        CmdList = new short[CommandCount],
        UniteCmdList = new short[CommandCount],
        Letter = [.. Enumerable.Range(0, LetterCount).Select(_ => new LetterDat())],
    };
}

using MessagePack;
using static Velmor.Game.Save.SaveDataConst;

namespace Velmor.Game.Save;

/// <summary>The world of a saved game, as the core's game work holds it, and the options that go with it.</summary>
[MessagePackObject]
public sealed class GameDat
{
    [Key(0)] public byte[]? Village; // in the core's encoding, zero-terminated
    [Key(1)] public int Year;
    [Key(2)] public int Mana;
    [Key(3)] public int Location;
    [Key(4)] public int PlayTime; // frames
    [Key(5)] public int[]? Player; // the caravan member of each party seat
    [Key(6)] public int[]? Clear;
    [Key(7)] public int[]? Water;
    [Key(8)] public int XtalAttrib;
    [Key(9)] public int[]? AreaUnlockFlag;
    [Key(10)] public byte[]? Like;
    [Key(11)] public byte[]? EvtFlag;
    [Key(12)] public short[]? EvtWord;
    [Key(13)] public ulong McFormatId;
    [Key(14)] public uint DataId;
    [Key(15)] public byte SetDataIdFlg;
    [Key(16)] public byte PcMark;
    [Key(17)] public byte[]? LegacySP; // always zeros
    [Key(18)] public byte[]? SoundVolOpt; // music, effects, voices
    [Key(19)] public byte[]? ItemStorage;
    [Key(20)] public bool[]? ImitationTBL; // by imitation id
    [Key(21)] public byte[]? TutorialFlg; // non-zero for each page that was opened
    [Key(22)] public VoiceType VoiceLanguage;
    [Key(23)] public byte DrawingQuality;
    [Key(24)] public byte BattleName;
    [Key(25)] public byte InvitationNotice;
    [Key(26)] public byte MiniMap;
    [Key(27)] public byte CrossPlatformPlay;
    [Key(28)] public byte BattleVoice;

    /// <summary>A record with zeroed tables. The constructor leaves them absent, as a shorter stored record must.</summary>
    public static GameDat Blank() => new()
    {
        Village = new byte[VILLAGE_NAME_LEN],
        Player = new int[PartySeats],
        Clear = new int[CLR_FLG_LEN],
        Water = new int[CLR_FLG_LEN],
        AreaUnlockFlag = new int[AREA_UNLOCK_SIZE],
        Like = new byte[LIKE_TBL_SZ],
        EvtFlag = new byte[EV_FLG_LEN],
        EvtWord = new short[EV_FLG_LEN],
        LegacySP = new byte[4],
        SoundVolOpt = new byte[SOUND_TYPE_NUM],
        ItemStorage = new byte[StorageSize],
        ImitationTBL = new bool[ImitationCount],
    };
}

using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using Velmor.Game.Foundation;
using Velmor.Game.Map;
using Velmor.Game.Menus;

namespace Velmor.Game;

/// <summary>The game's fixed data that the core doesn't keep.</summary>
public sealed class MasterDataManager : SingletonSkribFast<MasterDataManager>
{
    const string maplistJsonFile = "develop/maplist.json";

    [Setting] DLCInfoAsset? m_DLCInfoAsset;
    [Setting] AnimInterpDictAsset? animInterpDict;

    /// <summary>What extra content grants.</summary>
    public enum DLC_Attribute
    {
        Item,
        /// <summary>Imitations.</summary>
        Monomane,
        /// <summary>Other rows of the table.</summary>
        Set,
        NewMap,
        Voice,
        UnLockKey,
    }

    /// <summary>The packages of extra content.</summary>
    public enum DLC_TypeDEF
    {
        DLC_Type_01,
        DLC_Type_02,
        DLC_Type_03,
        DLC_Type_04,
        DLC_Type_05,
        DLC_Type_06,
        DLC_Type_07,
        DLC_Type_08,
        DLC_Type_09,
        DLC_Type_10,
        DLC_Type_11,
        DLC_Type_12,
        DLC_Type_13,
        DLC_Type_14,
        DLC_Type_15,
        DLC_Type_16,
        DLC_Type_17,
        DLC_Type_NUM,
    }

    /// <summary>The phrase that stands at each place of the chat until the player chooses others.</summary>
    public static ReadOnlySpan<byte> m_Default_FixedFormChatTBL =>
        [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29];

    [Setting]
    public ImitationInfoAsset? imitationInfoAsset { get; set; }

    public MapListAsset DebugMapList { get; set; } = new();

    /// <summary>Null until the world map has loaded the rows.</summary>
    public Dictionary<int, DiaryController.DiaryEntryMasterData>? DiaryEntryData { get; set; }

    [Setting]
    public Debug.DebugInformationData? debugInformation { get; set; }

    /// <summary>Null once the effects system has taken it over.</summary>
    [Setting]
    public Effects.ScriptablePreloadMonEffectData? scriptablePreloadMonEffectData { get; set; }

    public DLC_InfoData GetDlcInfo() => new(m_DLCInfoAsset?.GetDLCInfoList() ?? []);

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        DebugMapList.Load(maplistJsonFile);
        if (animInterpDict is not null) DynamicAnimationController.InitializeInterpDict(animInterpDict);
    }

    /// <summary>The table of extra content.</summary>
    public sealed record DLC_InfoData(DLC_Info[] DATA);

    /// <summary>A row of the table of extra content.</summary>
    public sealed class DLC_Info
    {
        [Setting] internal DLC_TypeDEF ID;
        [Setting] internal DLC_Attribute ATTR;
        [Setting] internal int[] CONTENT = [];

        public DLC_TypeDEF GetID() => ID;

        public DLC_Attribute GetATTR() => ATTR;

        public int GetContentNum() => CONTENT.Length;

        /// <summary>-1 when there is no such content.</summary>
        public int GetContentID(int iNo) => iNo >= 0 && iNo < CONTENT.Length ? CONTENT[iNo] : -1;
    }
}

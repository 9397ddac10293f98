using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Save;

// Which looks the player may take. The flags go by the place in the table; callers name a look by its id.
unsafe partial class ApplicationController
{
    const int EventFlagCount = 8 * SaveDataConst.EV_FLG_LEN;
    const int ItemIdCount = 1000;

    readonly bool[] m_ImitationOpenFlgTBL = new bool[SaveDataConst.ImitationCount];
    ImitationInfoData m_ImitationINFO = new([]);

    public void InitializeImitation()
    {
        m_ImitationINFO = new(MasterDataManager.Instance?.imitationInfoAsset?.GetImitationInfoList() ?? []);
        ResetImitation();
    }

    public void ResetImitation() => Array.Clear(m_ImitationOpenFlgTBL);

    public bool GetImitationOpenFlg(int id) => PlaceOfImitation(id) is >= 0 and var place && m_ImitationOpenFlgTBL[place];

    public void SetImitationOpenFlg(int id, bool flag)
    {
        if (PlaceOfImitation(id) is >= 0 and var place) m_ImitationOpenFlgTBL[place] = flag;
    }

    public ImitationInfo? GetImitationINFO(int id) => m_ImitationINFO.DATA.ElementAtOrDefault(PlaceOfImitation(id));

    /// <summary>Opens every look whose rule holds by now. None is ever closed again.</summary>
    public void UpdateImitationOpenFlg() => OpenImitations(static info => info.GetTYPE() switch
    {
        Imitation_GetType.STAMP => RoomManager.IsSingleMode && UpdateImitationOpenFlg_STAMP(info),
        Imitation_GetType.ITEM => UpdateImitationOpenFlg_ITEM(info),
        Imitation_GetType.DLC_ITEM => true,
        _ => false,
    });

    /// <summary>The same for the looks that items open.</summary>
    public void ChkImitationOpenFlg_Item() =>
        OpenImitations(static info => info.GetTYPE() == Imitation_GetType.ITEM && UpdateImitationOpenFlg_ITEM(info));

    /// <summary>Whether the look that belongs to an item is open already.</summary>
    public bool ChkOpen_ImitationItem(int itemId) => m_ImitationINFO.DATA
        .Where((_, place) => m_ImitationOpenFlgTBL[place])
        .Any(info => info.GetTYPE() == Imitation_GetType.ITEM && info.GetVal() == itemId);

    static bool UpdateImitationOpenFlg_STAMP(ImitationInfo info) =>
        AllConditionsHold(info, EventFlagCount, static flag => SaveManager.GetEventFlagValue(flag) == 1);

    static bool UpdateImitationOpenFlg_ITEM(ImitationInfo info) => AllConditionsHold(info, ItemIdCount, static item => IsHeld(item));

    /// <summary>A value outside 0 to limit - 1 is no condition.</summary>
    static bool AllConditionsHold(ImitationInfo info, int limit, Func<int, bool> holds)
    {
        foreach (var value in (ReadOnlySpan<int>)[info.GetVal(), info.GetOpt_00(), info.GetOpt_01(), info.GetOpt_02()])
            if (value >= 0 && value < limit && !holds(value)) return false;
        return true;
    }

    /// <summary>Alone the whole caravan counts, in a room only the player's own member.</summary>
    static bool IsHeld(int item)
    {
        if (!RoomManager.IsSingleMode)
            return Player.GetMyPlayer() is not null && LetterUtils.Record().m_item_array[item] > 0;
        for (var index = 0; index < SaveDataConst.CARAVAN_MAX; index++)
        {
            var member = QuendPluginIF.Orvel_GetCaravanWorkPtr(index);
            if (member->m_bUse != 0 && member->m_item_array[item] > 0) return true;
        }
        return false;
    }

    void OpenImitations(Func<ImitationInfo, bool> opens)
    {
        for (var place = 0; place < m_ImitationINFO.DATA.Length; place++)
            if (!m_ImitationOpenFlgTBL[place]) m_ImitationOpenFlgTBL[place] = opens(m_ImitationINFO.DATA[place]);
    }

    int PlaceOfImitation(int id) => Array.FindIndex(m_ImitationINFO.DATA, info => (int)info.GetID() == id);
}

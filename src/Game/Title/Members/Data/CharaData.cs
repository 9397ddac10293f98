using Velmor.Game.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Title;

/// <summary>One slot of the caravan as it was when this was made. It doesn't follow the core.</summary>
public sealed unsafe class CharaData
{
    const int Nobody = -1;

    /// <summary>The member's words of the story that the next one in the slot must not inherit.</summary>
    static readonly int[] ForgottenWords = [21, 22, 23, 24, 31, 34];

    public CharaData(int idx)
    {
        IDX = idx;
        var work = QuendPluginIF.Orvel_GetCaravanWorkPtr(idx);
        Use = work->m_bUse;
        if (Use == 0) return;
        Model = work->m_base.m_model;
        Tex = work->m_base.m_tex;
        MaxHp = work->m_base.m_hpMax;
        NowHp = work->m_base.m_hpNow;
        VoiceType = work->m_voiceType;
        ModelVal = work->m_model_VAL;
        TexVal = work->m_tex_VAL;
        VoiceTypeVal = work->m_voiceType_VAL;
        PartyIdx = work->m_idxParty;
        Job = work->m_job;
        Race = MemberLooks.TribeOf(Model);
        Sex = work->m_sex;
        Hair = work->m_hair;
        CharaName = CoreNames.Read(work->m_name_array);
    }

    /// <summary>The slot of the member whom the player leads, as the core has it now; below 0 when none is chosen.</summary>
    public static int Chosen
    {
        get => GameProxy.gameWork == null ? 0 : GameProxy.gameWork->m_player_top[0];
        set => GameProxy.gameWork->m_player_top[0] = value;
    }

    public int IDX { get; }

    /// <summary>0 for an empty slot; nothing else is read of that.</summary>
    public int Use { get; private set; }

    public int Model { get; }

    public int Tex { get; }

    public int MaxHp { get; }

    public int NowHp { get; }

    public int VoiceType { get; }

    /// <summary>The model that the member imitates, or 0.</summary>
    public int ModelVal { get; set; }

    public int TexVal { get; }

    public int VoiceTypeVal { get; }

    public int PartyIdx { get; }

    public int Job { get; }

    public int Race { get; }

    public int Sex { get; }

    public int Hair { get; }

    public string CharaName { get; } = "";

    public bool IsMonomane => ModelVal != 0;

    public bool IsInUse => Use != 0;

    /// <summary>All eight slots.</summary>
    public static List<CharaData> ReadAll() => [.. Enumerable.Range(0, OrvelConstValue.CARAVAN_MAX).Select(slot => new CharaData(slot))];

    /// <summary>Empties a slot in the core. If its member was the chosen one, none is chosen afterwards.</summary>
    public void DeleteCaravan(int caravanNo)
    {
        var work = QuendPluginIF.Orvel_GetCaravanWorkPtr(caravanNo);
        work->m_bUse = 0;
        foreach (var word in ForgottenWords) work->m_evtWord_array[word] = 0;
        Use = work->m_bUse;
        if (Chosen == caravanNo) Chosen = Nobody;
    }

    /// <summary>Gives the member its own look back, in the core too.</summary>
    public void StopMonomane()
    {
        QuendPluginIF.Orvel_GetCaravanWorkPtr(IDX)->m_model_VAL = 0;
        ModelVal = 0;
    }
}

using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>The number of a look, 0 to 34. Looks have no names in code.</summary>
public enum ImitationID
{
    IMITATION_NUM = 35,
}

/// <summary>How a look is opened.</summary>
public enum Imitation_GetType
{
    /// <summary>By event flags.</summary>
    STAMP = 0,

    /// <summary>By holding items.</summary>
    ITEM = 1,

    /// <summary>Without any condition.</summary>
    DLC_ITEM = 2,
    GET_TYPE_NUM = 3,
}

/// <summary>A look that a member can take, and the four conditions that open it.</summary>
public sealed class ImitationInfo
{
    [Setting] internal int ID;
    [Setting] internal int OrderJp;
    [Setting] internal int OrderRace;
    [Setting] internal int MODEL;
    [Setting] internal int TEX;
    [Setting] internal int ANIM;
    [Setting] internal Imitation_GetType TYPE;
    [Setting] internal int Val = -1;
    [Setting] internal int Opt_00 = -1;
    [Setting] internal int Opt_01 = -1;
    [Setting] internal int Opt_02 = -1;

    public ImitationID GetID() => (ImitationID)ID;

    public int GetOrderJp() => OrderJp;

    public int GetOrderRace() => OrderRace;

    public int GetMODEL() => MODEL;

    public int GetTEX() => TEX;

    public int GetANIM() => ANIM;

    public Imitation_GetType GetTYPE() => TYPE;

    public int GetVal() => Val;

    public int GetOpt_00() => Opt_00;

    public int GetOpt_01() => Opt_01;

    public int GetOpt_02() => Opt_02;
}

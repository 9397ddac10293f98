using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>A change of an object's life or state.</summary>
public sealed class SyncCharaParam
{
    public ParamType paramType;
    [NeverAbsent] public ObjUID owner = new();
    [NeverAbsent] public ObjUID other = new();

    /// <summary>The change of the HP, or the state.</summary>
    public int param1;

    /// <summary>The HP, or the sub-state.</summary>
    public int param2;

    /// <summary>What else the core says of the HP, or the flags of the state.</summary>
    public int param3;

    public enum ParamType
    {
        Hp,
        Stat,
    }

    public void Clear()
    {
        owner.Reset();
        other.Reset();
        paramType = ParamType.Hp;
        param1 = param2 = param3 = 0;
    }
}

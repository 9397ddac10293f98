using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>What map objects write into their materials.</summary>
public static class ShaderPropertyToID
{
    public static readonly int MainTex = ShaderProperty.Id("_MainTex");
    public static readonly int RangeSta = ShaderProperty.Id("_RangeSta");
    public static readonly int RangeEnd = ShaderProperty.Id("_RangeEnd");
    public static readonly int NoDrawSta = ShaderProperty.Id("_NoDrawSta");
    public static readonly int NoDrawEnd = ShaderProperty.Id("_NoDrawEnd");
    public static readonly int CosAngle = ShaderProperty.Id("_CosAngle");
    public static readonly int PowTrans = ShaderProperty.Id("_PowTrans");

    /// <summary>From the eye to the player's member, for all materials.</summary>
    public static readonly int Player = ShaderProperty.Id("_Player");
}

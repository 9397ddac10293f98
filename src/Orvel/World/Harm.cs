namespace Velmor.Orvel.World;

/// <summary>What a blow or a spell brings, before the defence of whom it strikes.</summary>
readonly record struct Harm(int Strength, Ailment Ailment = Ailment.None, int ExtraFrames = 0, bool IsParried = false)
{
    /// <summary>It crosses to the other members in a byte.</summary>
    public const int Most = byte.MaxValue;

    public const int MostExtraFrames = 900;
}

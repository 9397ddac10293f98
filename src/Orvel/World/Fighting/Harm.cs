namespace Velmor.Orvel.World;

/// <summary>What a blow or a spell brings, before the defence of whom it strikes.</summary>
readonly record struct Harm(int Strength, Ailment Ailment = Ailment.None, int ExtraFrames = 0, bool IsParried = false)
{
    /// <summary>The magic that it is made of; null for a plain blow.</summary>
    public School? School { get; init; }

    /// <summary>It crosses to the other members in a byte.</summary>
    public const int Most = byte.MaxValue;

    public const int MostExtraFrames = 900;
}

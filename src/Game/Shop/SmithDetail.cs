namespace Velmor.Game.Shop;

/// <summary>What a smith tells of the chosen recipe.</summary>
/// <param name="Result">The item for the member's tribe; 0 when there is none.</param>
/// <param name="Attribute">With the tags of <see cref="SetTextAlpha"/>.</param>
public sealed record SmithDetail(int Result, string Attribute, SmithDetail.Wearers Race, SmithDetail.Material[] Materials)
{
    /// <summary>Who can wear an item.</summary>
    /// <param name="RaceType">A bit for each tribe.</param>
    /// <param name="Sex">-1 for either.</param>
    public readonly record struct Wearers(string Label, int RaceType, int Sex)
    {
        public const int EitherSex = -1;
    }

    /// <summary>A place that the recipe doesn't use has no texts.</summary>
    public readonly record struct Material(string? Name, string? Count, bool HasEnough);
}

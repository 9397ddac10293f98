using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>The package that holds an effect.</summary>
/// <param name="Key">Whose package it is; null for the current scene's.</param>
public readonly record struct EffectPackages(string Bundle, string? Key = null)
{
    public const string General = "eff_flurrin", Preloaded = "eff_flurrin_p";

    const int NumberLength = 4;

    /// <summary>The last number of each family of the small effects, and those that it lacks.</summary>
    static readonly (int Last, int[] Gaps)[] Families =
    [
        (132, []),
        (111, [100, 103, 104, 105, 106, 107, 108, 109, 110]),
        (107, [59, 95, 96]),
        (55, []),
        (120, [1, 2, 3, 4, 15, 29, 30, 49, 58, 59]),
    ];

    /// <summary>The small effects that are loaded at launch.</summary>
    public static IEnumerable<string> PreloadSet =>
        from family in Families.Index()
        from number in Enumerable.Range(0, family.Item.Last + 1).Except(family.Item.Gaps)
        select $"wisp_{family.Index}_{number:000}";

    public static EffectPackages Of(string name, bool preload)
    {
        if (name.Contains("_title_")) return new($"{General}_{name.Replace("eff_", "")[..^NumberLength]}");
        if (name.Contains("eff_stg012_fp002_044") || name.Contains("eff_stg012_fp002_045")) return new($"{General}_stg012_the_end");
        return preload || name is ['w', 'i', 's', 'p', '_', >= '0' and <= '4', '_', ..] ? new(Preloaded, Preloaded) : new(General);
    }

    public AssetBundleLoadAssetOperation Load<T>(string asset) where T : Asset =>
        AssetBundleManager.LoadAssetAsync(Bundle, asset, typeof(T), Key);
}

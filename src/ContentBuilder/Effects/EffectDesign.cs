using System.Numerics;
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.ContentBuilder.Effects;

/// <summary>One effect as its source describes it: what goes into its file, and what into its template.</summary>
sealed record EffectDesign(string Name)
{
    public EffectScore Score { get; init; } = new();

    public float Scale { get; init; } = 1;

    /// <summary>How far above its object it stands.</summary>
    public float Lift { get; init; }

    public MorxInstance.EffectType Kind { get; init; }

    public eDrawLayer Layer { get; init; } = MorxSystem.DrawLayerStandard;

    public MorxInstanceBase.eTransformType Follows { get; init; }

    /// <summary>The seconds that have passed already when it appears.</summary>
    public float Head { get; init; }

    /// <summary>When the picture is blurred around it, and for how long.</summary>
    public (float Delay, float Seconds) Blur { get; init; }

    /// <summary>It removes its object when it has ended.</summary>
    public bool IsOnce { get; init; }

    /// <summary>Triggers 2 and 3 are its quick and its fine form.</summary>
    public bool HasQualities { get; init; }

    /// <summary>Adds the template and the effect file.</summary>
    /// <param name="bundle">Where they go.</param>
    /// <param name="folder">What stands before their names there.</param>
    public MorxInstance Pack(BundleMaker bundle, string folder = "")
    {
        var root = bundle.World.AddTemplate(Name);
        var effect = root.Add<MorxInstance>();
        var file = new DataFile(Score.Write());
        bundle.Add($"{folder}{Name}.vfxb", file);
        // Stored with the template, the file is there at once, and no trigger is kicked before it.
        effect.SetVfxbTextAsset(file.Name, file);
        effect.LoadBinaryInformation(file);
        effect.effectType = Kind;
        effect.DrawLayer = Layer;
        effect.TransformType = Follows;
        effect.StartFrame = (int)(Head * EffectScore.FrameRate);
        effect.IsAutoRelease = effect.doNotCache = IsOnce;
        effect.timeUpdateMode = Kind == MorxInstance.EffectType.UI ? eTimeUpdateMode.FixedTime : eTimeUpdateMode.DeltaTime;
        effect.FogInfluence = Kind == MorxInstance.EffectType.UI ? 0 : 1;
        effect.IsAdditionalTransform = Scale != 1 || Lift != 0;
        effect.AdditionalScale = new Vector3(Scale);
        effect.AdditionalToraslate = new Vector3(0, Lift, 0);
        if (HasQualities) root.Add<MorxQualityChange>();
        if (Blur.Seconds > 0)
        {
            var blur = root.Add<MorxRadialBlurObject>();
            (blur.BlurDelay, blur.BlurTime) = Blur;
            blur.BlurQuality = MorxRadialBlur.BlurQualityType.High;
        }
        bundle.Add(folder + Name, new Template(root));
        return effect;
    }

    public EffectDesign Tinted(Color32 tint, Color32 light) =>
        this with { Score = Score with { First = Score.First with { Tint = Rgb(tint), Light = Rgb(light) } } };

    internal static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);
}

using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Map;

namespace Velmor.ContentBuilder.Places;

/// <summary>The object by which a place's scene hands the image effects of its air to the main camera.</summary>
static class EffectProfile
{
    public static SceneObject Of(BundleMaker bundle, Air air)
    {
        var attachment = bundle.World.AddTemplate("Profile").Add<PPSProfileAttachment>();
        attachment.profile = new PostProcessProfile { Name = "profile", BloomIntensity = air.Bloom, Vignette = air.Vignette };
        if (air.Clouds <= 0) return attachment.Owner;

        var clouds = attachment.Owner.AddChild("Clouds").Add<ScreenSpaceCloudShadow>();
        clouds.cloudTexture = bundle.Get<Picture>("resources:Clouds");
        clouds.cloudWindSpeed = new Vector2(0.016f, 0.01f);
        clouds.shadowIntensity = air.Clouds;
        attachment.screenSpaceCloudShadow = clouds;
        return attachment.Owner;
    }
}

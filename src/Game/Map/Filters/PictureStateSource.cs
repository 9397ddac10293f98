/*
 * Reports by name which picture effects are at work right now. Tell looks them up afresh on each
 * call, five through the main camera's effect controller and two in the current world, and Works
 * judges the camera's five.
 */
using System.Text.Json.Nodes;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Tells what shapes the picture of the scene.</summary>
sealed class PictureStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        var effects = Current.MainCamera?.Get<CameraEffectController>();
        (string Name, bool IsOn)[] looks =
        [
            ("finish", Works(effects?.PostProcessingMin)),
            ("clouds", Works(effects?.ScreenSpaceCloudShadow)),
            ("tilt", Works(effects?.Blur)),
            ("focus", Works(effects?.Dof)),
            ("sepia", Works(effects?.SepiaFilter)),
            ("lamp", Current.World.FindFirst<TextureShadowManager>() is { IsLit: true }),
            ("reflection", Current.World.FindFirst<ReflectionCubeRenderer>() is { IsReady: true }),
        ];
        // Names keep the order of the table; when nothing is on, "looks" is an empty array.
        state["looks"] = new JsonArray([.. looks.Where(look => look.IsOn).Select(look => JsonValue.Create(look.Name))]);
    }

    /// <summary>
    /// Null fails the pattern, so a missing camera, controller or effect counts as off.
    /// </summary>
    static bool Works(Component? effect) => effect is { IsRunning: true } and IImageStep { HasWork: true };
}

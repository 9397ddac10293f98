/*
 * Gathers what the runtime must know to draw effects for one camera, then raises the device event
 * that makes it draw. A camera can first ask TryRenderingAll whether its layers hold anything;
 * RenderingAll then fills one shared parameter block, sends it under an event id and raises the
 * event with that id. The overloads that take a layer list turn it into a bit mask and pass it on.
 * The block, the id counter and the two intensities live in the DrawState of the current run.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

// What cameras call to have effects drawn into the target that is set.
partial class MorxSystem
{
    /// <summary>
    /// Returned by reference, so assigning to it changes the factor for later draws of this run.
    /// </summary>
    public static ref float LightColorIntensity => ref Draws.LightColorIntensity;

    public static ref float AmbientIntensity => ref Draws.AmbientIntensity;

    static DrawState Draws => Run.Current.Get<DrawState>();

    /// <summary>
    /// Each layer sets the bit of its enum value: _01 is 0 and _03 is 2, so the two give 1 | 4 = 5.
    /// Duplicates change nothing, and an empty list gives 0.
    /// </summary>
    public static int GetDrawLayerFlag(List<eDrawLayer> drawLayers)
    {
        var flags = 0;
        foreach (var layer in drawLayers) flags |= 1 << (int)layer;
        return flags;
    }

    /// <summary>Whether the camera would see anything of these layers.</summary>
    public static bool TryRenderingAll(Camera camera, int drawLayerFlags, bool isProjectionRendering) =>
        Plugin.IsTryRendering(drawLayerFlags, camera.CullingMask, isProjectionRendering);

    public static bool TryRenderingAll(Camera camera, List<eDrawLayer> drawLayers, bool isProjectionRendering) =>
        TryRenderingAll(camera, GetDrawLayerFlag(drawLayers), isProjectionRendering);

    public static void RenderingAll(Camera camera, Light? light, nint renderTexture, nint depthTexture, bool isVerticalRotation,
        List<eDrawLayer> drawLayers, eDebugInfoType debugInfoType, bool isProjectionRendering, float sceneLightScale,
        float sceneAmbientScale) =>
        RenderingAll(camera, light, renderTexture, depthTexture, isVerticalRotation, GetDrawLayerFlag(drawLayers), debugInfoType,
            isProjectionRendering, sceneLightScale, sceneAmbientScale);

    public static void RenderingAll(Camera camera, Light? light, nint renderTexture, nint depthTexture, bool isVerticalRotation,
        int drawLayerFlags, eDebugInfoType debugInfoType, bool isProjectionRendering, float sceneLightScale, float sceneAmbientScale)
    {
        if (Started.Usable is not { } plugin) return;
        var (draws, drawing) = (Draws, DrawingSystem.Of(camera.World));
        // The offset goes round from 0 to CameraEvents - 1, so an id comes back only after
        // CameraEvents draws. With four events it would run 0, 1, 2, 3, 0.
        var id = MorxEntries.FirstCameraEvent + draws.PluginCameraIDOffset;
        draws.PluginCameraIDOffset = (draws.PluginCameraIDOffset + 1) % MorxEntries.CameraEvents;

        // This refers to the shared block itself, not to a copy. A field not assigned during a
        // call keeps its earlier value, so a newly added field has to be set here or in Describe.
        ref var draw = ref draws.DrawParameter;
        draw.ColorBufferNativePtr = draw.DepthBufferNativePtr = drawing.Device.TargetHandle;
        draw.RenderTexturePtr = renderTexture;
        draw.DepthTexturePtr = depthTexture;
        draw.DrawLayerFlags = drawLayerFlags;
        draw.DebugInfoType = debugInfoType;
        // This assignment also clears the flags of the previous camera, so it has to stay ahead of
        // the |= below.
        draw.Flags = isVerticalRotation || camera.Target.Exists() ? DRAWPARAMETER.Flipped : 0;
        if (isProjectionRendering) draw.Flags |= DRAWPARAMETER.ProjectionRendering;
        Describe(camera, ref draw);
        var air = drawing.Surroundings;
        // Alpha is dropped, and the three factors multiply: 0.5 from the surroundings, 1 from the
        // setting and 2 from the scene leave the colour as it is.
        draw.AmbientColor = ((Vector4)air.Ambient).AsVector3() * (air.AmbientIntensity * AmbientIntensity * sceneAmbientScale);
        // Without a light the colour stays at plain white, and neither LightColorIntensity nor the
        // scene's scale touches it.
        draw.LightColor = Vector3.One;
        if (light.Exists())
        {
            draw.LightDirection = light.Transform.Forward;
            draw.LightColor = ((Vector4)light.Color).AsVector3() * (light.Intensity * LightColorIntensity * sceneLightScale);
        }
        // The parameters have to be in place before the event is raised, since the event itself
        // carries only the id.
        plugin.SetDrawParameter(id, draw);
        drawing.Device.RaisePluginEvent(State.RenderingCallbackPtr, id);
    }

    /// <summary>
    /// Fills in what depends on the camera alone. The pixel sizes are cut, not rounded, so 1279.9
    /// becomes 1279.
    /// </summary>
    static void Describe(Camera camera, ref DRAWPARAMETER draw)
    {
        draw.ViewMatrix = camera.View;
        draw.ProjectionMatrix = camera.Projection;
        draw.CullingMask = camera.CullingMask;
        draw.PixelWidth = (int)camera.PixelArea.Width;
        draw.PixelHeight = (int)camera.PixelArea.Height;
        // The runtime takes the planes in the engine's order, whatever its fields are called.
        var frustum = camera.Frustum;
        draw.FrustumL = Outwards(frustum.Left);
        draw.FrustumR = Outwards(frustum.Right);
        draw.FrustumT = Outwards(frustum.Bottom);
        draw.FrustumB = Outwards(frustum.Top);
        draw.FrustumN = Outwards(frustum.Near);
        draw.FrustumF = Outwards(frustum.Far);
    }

    /// <summary>
    /// Turns the normal and keeps D: ((1, 0, 0), 5) becomes ((-1, 0, 0), 5). The first is x = -5 in
    /// the form normal·p + D = 0; the second is that same plane in the form normal·p = D.
    /// </summary>
    static Plane Outwards(Plane plane) => new(-plane.Normal, plane.D);

    sealed class DrawState
    {
        /// <summary>
        /// Kept between draws and overwritten in place by RenderingAll.
        /// </summary>
        internal DRAWPARAMETER DrawParameter;
        internal int PluginCameraIDOffset;
        /// <summary>
        /// At 1 they leave the colours of the light and the surroundings unscaled.
        /// </summary>
        internal float LightColorIntensity = 1, AmbientIntensity = 1;
    }
}

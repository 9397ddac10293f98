/*
 * Edits drawing values while the program runs. OnGui shows the values in force and passes each
 * setter as the callback for its control, so a changed control writes straight through to the
 * DrawingSystem of this panel's world. Samples, shadow size, softness, cascades and lights travel
 * together in one Quality value; shadow distance belongs to the surroundings, and the upload
 * limits to the drawing system and its device.
 */
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Tries out values of the drawing quality, beyond the levels that the options offer.</summary>
public sealed class DebugQualitySetting : GuiPanel
{
    const float DistanceStep = 20;
    const float FarthestShadow = 1000;
    const float LongestUpload = 33;
    const float LargestUpload = 16;
    /// <summary>
    /// 262,144 pixels, which make one megabyte at four bytes a pixel.
    /// </summary>
    const int PixelsAMegabyte = 1 << 18;

    static readonly int[] SampleCounts = [1, 2, 4];
    static readonly int[] ShadowSizes = [0, 512, 1024, 2048];

    Quality Quality
    {
        // Reading and writing go to different members: a setter copies the quality in force,
        // changes one value in it and stores the whole as OwnQuality. The other values are
        // therefore carried along as they were read.
        get => Drawing.Quality;
        set => Drawing.OwnQuality = value;
    }

    DrawingSystem Drawing => DrawingSystem.Of(World);

    public void SetAniAliasing(int samples) => Quality = Quality with { Samples = samples };

    public void SetIsSoftShadow(bool isSoft) => Quality = Quality with { HasSoftShadows = isSoft };

    public void SetShadowResolution(int pixels) => Quality = Quality with { ShadowSize = pixels };

    public void SetShadowDistance(float distance) => Drawing.Surroundings.ShadowDistance = distance;

    public void SetShadowCascades(int count) => Quality = Quality with { ShadowCascades = count };

    public void SetPixelLightCount(int count) => Quality = Quality with { Lights = count };

    /// <param name="milliseconds">How much of a frame may go into bringing new pictures and meshes to the drawing device.</param>
    public void SetAsyncUploadTimeSlice(float milliseconds) => Drawing.PreparationTime = milliseconds;

    /// <param name="megabytes">How much of a picture goes there at once; the time counts only between two such parts.</param>
    public void SetAsyncUploadBufferSize(float megabytes) => Drawing.Device.PixelsAPart = (int)(megabytes * PixelsAMegabyte);

    protected override void OnGui(Gui gui)
    {
        gui.Label("Samples at edges");
        gui.Choice(SampleCounts, Quality.Samples, SetAniAliasing, SampleCounts.Length);
        gui.Label("Shadow resolution");
        gui.Choice(ShadowSizes, Quality.ShadowSize, SetShadowResolution, ShadowSizes.Length);
        gui.Toggle("Soft shadows", Quality.HasSoftShadows, SetIsSoftShadow);
        gui.Number("Shadow distance", Drawing.Surroundings.ShadowDistance, DistanceStep, 0, FarthestShadow, SetShadowDistance);
        // Number hands back a float, so counts are cast to int. At least one cascade stays, while
        // lights may go down to zero.
        gui.Number("Cascades", Quality.ShadowCascades, 1, 1, ViewConstants.MostCascades, count => SetShadowCascades((int)count));
        gui.Number("Lights", Quality.Lights, 1, 0, ViewConstants.LightCount, count => SetPixelLightCount((int)count));
        gui.Number("Upload ms", Drawing.PreparationTime, 1, 1, LongestUpload, SetAsyncUploadTimeSlice);
        // The cast to float comes before the division, or parts of a megabyte would be cut off:
        // 393,216 pixels show as 1.5.
        gui.Number(
            "Upload MB", (float)Drawing.Device.PixelsAPart / PixelsAMegabyte, 1, 1, LargestUpload, SetAsyncUploadBufferSize);
    }
}

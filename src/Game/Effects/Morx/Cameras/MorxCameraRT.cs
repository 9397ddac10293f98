/*
 * Runs the main camera's effects as one image step, in a fixed order: copy the depth, draw the
 * layers before, copy the colours, draw the layers after, draw the listed meshes, then take and
 * show the snapshot. Other code sends its wishes ahead through the request methods, and Process
 * clears them once served, so a lasting wish must be repeated for each pass. The three textures
 * are made and destroyed together and follow the picture's size. A MorxCameraSub on the same
 * object gets its textures from here and is switched on and off here.
 */
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>
/// Draws the effects that need the scene's depth or colours, of which it keeps copies. It must be its camera's first image step,
/// since only that one is given the depth.
/// </summary>
public sealed partial class MorxCameraRT : MorxCameraBase, IImageStep
{
    static readonly int BlueNoiseTex = ShaderProperty.Id("_BlueNoiseTex");
    static readonly int BlueNoiseTexelSize = ShaderProperty.Id("_BlueNoiseTex_TexelSize");
    static readonly int CameraDepthTexture = ShaderProperty.Id("_CameraDepthTexture");

    [Setting] public List<eDrawLayer> DrawLayersBefore = [eDrawLayer._04];

    /// <summary>These can show the picture so far, bent.</summary>
    [Setting] public List<eDrawLayer> DrawLayersAfter = [eDrawLayer._05];

    /// <summary>These show the picture as it was when a snapshot was last asked for.</summary>
    [Setting] public List<eDrawLayer> DrawLayersSnapshot = [eDrawLayer._01];
    [Setting] public Texture? BlueNoiseTexture;

    /// <summary>
    /// Drawn in the order in which they were added. The renderers put themselves on the list and
    /// take themselves off.
    /// </summary>
    readonly List<MorxMeshRenderer> MeshRendererList = [];
    MorxCameraSub? SubMorxCamera;
    bool ColorSnapshotRequested;
    /// <summary>
    /// False until a snapshot is taken, and again whenever the textures are released, because new
    /// textures hold no picture yet.
    /// </summary>
    bool hasSnapshot;
    bool NeedsDrawColorSnapshotEffects;
    /// <summary>
    /// Counts the requests since the last Process; only whether it is zero matters.
    /// </summary>
    int NeedsDrawBeforeTransparent;

    public static MorxCameraRT? MainCameraAttachedInstance => Run.Current.Get<Shared>().Main.OrNull();

    public RenderTexture? ColorTextureCopy { get; private set; }

    public RenderTexture? ColorTextureSnapshot { get; private set; }

    public RenderTexture? DepthTextureCopy { get; private set; }

    /// <summary>Copies of the whole picture are dear, so a frame without effects goes without them.</summary>
    public bool HasWork => ColorSnapshotRequested || NeedsDrawColorSnapshotEffects || MeshRendererList.Count > 0
        || SubMorxCamera is { Enabled: true } || Sees(DrawLayersBefore) || Sees(DrawLayersAfter);

    public bool WorksInPlace => true;

    public void PushMeshRenderer(MorxMeshRenderer renderer) => MeshRendererList.Add(renderer);

    public void RemoveMeshRenderer(MorxMeshRenderer renderer) => MeshRendererList.Remove(renderer);

    public void RequestColorSnapshot() => ColorSnapshotRequested = true;

    public void SetNeedsDrawColorSnapshotEffects(bool isNeeded) => NeedsDrawColorSnapshotEffects = isNeeded;

    /// <summary>Switches the sub camera on for this frame.</summary>
    public void SetNeedsBeforeTransparentLayer()
    {
        NeedsDrawBeforeTransparent++;
        SubMorxCamera.OrNull()?.Enabled = true;
    }

    public void SetRenderTexture(int width, int height)
    {
        // Comparing one texture is enough, since all three are made with the same size and
        // released together.
        if (ColorTextureCopy is { } copy && (copy.Width, copy.Height) == (width, height)) return;
        ReleaseRenderTexture();
        ColorTextureCopy = new(width, height, hasDepth: false) { Name = "MorxCameraRT:ColorTextureCopy" };
        ColorTextureSnapshot = new(width, height, hasDepth: false) { Name = "MorxCameraRT:ColorTextureSnapshot" };
        DepthTextureCopy = new(width, height, RenderTextureFormat.Depth) { Name = "MorxCameraRT:DepthTextureCopy" };
        // The sub camera may hold these very textures, so it must be given the new ones as soon as
        // the old ones are destroyed.
        SubMorxCamera.OrNull()?.SetRenderTexture(ColorTextureCopy, DepthTextureCopy);
    }

    public void ReleaseRenderTexture()
    {
        ColorTextureCopy?.Destroy();
        ColorTextureSnapshot?.Destroy();
        DepthTextureCopy?.Destroy();
        ColorTextureCopy = ColorTextureSnapshot = DepthTextureCopy = null;
        hasSnapshot = false;
    }

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        SetRenderTexture(source.Width, source.Height);
        // The depth is copied before anything is drawn, and the copy is what effects read, so that
        // they do not sample the depth of the picture they are drawing into.
        drawing.Device.CopyDepth(source, DepthTextureCopy!);
        drawing.Globals.SetTexture(CameraDepthTexture, DepthTextureCopy);
        if (Sees(DrawLayersBefore)) Draw(drawing, source, DrawLayersBefore, null);
        // Taken after the layers before and ahead of the layers after, so bent effects show the
        // former but not themselves. A sub camera that shares the colours needs the copy even when
        // this camera sees no layers after.
        if (Sees(DrawLayersAfter) || SubMorxCamera is { SharesColor: true }) drawing.Copy(source, ColorTextureCopy!);
        if (Sees(DrawLayersAfter)) Draw(drawing, source, DrawLayersAfter, ColorTextureCopy);

        // The renderers do not choose a target themselves, and the copy above may have changed it,
        // so it is set again here.
        drawing.SetTarget(source);
        foreach (var renderer in MeshRendererList) renderer.Render();

        // Where nobody has asked, and after a change of size, this picture serves.
        if (ColorSnapshotRequested || NeedsDrawColorSnapshotEffects && !hasSnapshot)
        {
            // The snapshot holds the effects and meshes drawn so far. If it is requested in frame
            // 1 and its effects are wanted in frames 1 to 3, all three frames show the picture of
            // frame 1, unless the size changes or another request comes.
            drawing.Copy(source, ColorTextureSnapshot!);
            hasSnapshot = true;
        }
        ColorSnapshotRequested = false;
        if (NeedsDrawColorSnapshotEffects && DrawLayersSnapshot.Count > 0) Draw(drawing, source, DrawLayersSnapshot, ColorTextureSnapshot);
        NeedsDrawColorSnapshotEffects = false;

        // A request keeps the sub camera on through this pass, and the count then returns to 0. If
        // the next pass still finds 0, it switches the sub camera off.
        if (NeedsDrawBeforeTransparent == 0) SubMorxCamera.OrNull()?.Enabled = false;
        NeedsDrawBeforeTransparent = 0;
        drawing.Copy(source, target);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubMorxCamera = Get<MorxCameraSub>();
        SubMorxCamera?.Join(this);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Mesh renderers look up this instance when they are enabled or disabled. The main camera
        // is checked only here, so one that becomes the main camera later is not registered until
        // this component is enabled again.
        if (RefCamera == Current.MainCamera) Run.Current.Get<Shared>().Main = this;
        RefCamera.BeforeDrawing += PublishNoise;
    }

    protected override void OnDisabled()
    {
        RefCamera.BeforeDrawing -= PublishNoise;
        base.OnDisabled();
    }

    protected override void OnDestroyed() => ReleaseRenderTexture();

    void Draw(DrawingSystem drawing, RenderTexture into, List<eDrawLayer> layers, RenderTexture? colors)
    {
        // A handle of 0 tells the runtime that there is no colour texture. The depth copy must
        // exist by now, which SetRenderTexture at the start of Process sees to.
        var color = colors is null ? 0 : drawing.Device.HandleOf(colors);
        var depth = drawing.Device.HandleOf(DepthTextureCopy!);
        drawing.SetTarget(into);
        Draw(layers, isFlipped: true, color, depth, isProjection: true);
    }

    void PublishNoise(Camera camera)
    {
        if (BlueNoiseTexture is not { } noise) return;
        var globals = DrawingSystem.Of(World).Globals;
        globals.SetTexture(BlueNoiseTex, noise);
        // The size goes in as one over width, one over height, width, height: a texture of 64 by
        // 64 gives 0.015625, 0.015625, 64, 64. The float 1f matters, as whole-number division
        // would give 0.
        globals.SetVector(BlueNoiseTexelSize, new(1f / noise.Width, 1f / noise.Height, noise.Width, noise.Height));
    }

    sealed class Shared
    {
        internal MorxCameraRT? Main;
    }
}

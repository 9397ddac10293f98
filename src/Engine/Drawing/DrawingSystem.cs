using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The world's drawing: it knows all cameras, renderers, lights and canvases, lets cameras find out what they see, and draws
/// it. Without a window it does all but the drawing.
/// </summary>
public sealed class DrawingSystem : IDisposable
{
    readonly World world;
    readonly IWindow window;
    readonly CameraDrawer drawer;
    readonly List<Camera> ordered = [];
    readonly Preparation preparation;
    readonly TemporaryTextures temporary = new();
    RenderTexture screen;

    public DrawingSystem(World world, IWindow window, IDrawingDevice device)
    {
        this.world = world;
        this.window = window;
        Device = device;
        Shaders = new ShaderLibrary(world.Log);
        screen = MakeScreen();
        drawer = new CameraDrawer(this, world);
        preparation = new Preparation(device, world.Work);
        world.Join(FramePhase.Culling, preparation.GoOn);
        world.Join(FramePhase.Culling, Cull);
        world.Join(FramePhase.Drawing, Draw);
    }

    public IDrawingDevice Device { get; }

    public ShaderLibrary Shaders { get; }

    /// <summary>Values that all shaders see where neither object nor material has its own.</summary>
    public PropertyBlock Globals { get; } = new();

    public Surroundings Surroundings { get; } = new();

    /// <summary>A number of <see cref="Quality.Levels"/>.</summary>
    public int QualityLevel
    {
        get;
        set => (field, OwnQuality) = (value, null);
    } = Quality.High;

    /// <summary>Takes the place of the level until one is chosen again, for developers who try values out.</summary>
    public Quality? OwnQuality { get; set; }

    public Quality Quality => OwnQuality ?? Quality.Levels[QualityLevel];

    /// <summary>The most lines that the picture of the scene should have, where it is drawn apart from the interface.</summary>
    public int SceneLinesLimit { get; set; } = int.MaxValue;

    /// <summary>False asks to leave out what only adorns the scene and costs much: passes over the whole picture, reflections.</summary>
    public bool AffordsOrnaments { get; set; } = true;

    /// <summary>The pixels of the picture that the game draws, whatever the window's size.</summary>
    public PixelSize ScreenSize { get => window.DrawingSize; set => window.DrawingSize = value; }

    /// <summary>The picture that cameras without a target draw, and that the window shows.</summary>
    public RenderTexture Screen =>
        ScreenSize == new PixelSize(screen.Width, screen.Height) && Quality.Samples == screen.Samples ? screen : screen = MakeScreen();

    /// <summary>The canvases to draw; whoever owns one adds and removes it.</summary>
    public List<CanvasSheet> Canvases { get; } = [];

    internal List<Camera> Cameras { get; } = [];

    internal List<Renderer> Renderers { get; } = [];

    internal List<Light> Lights { get; } = [];

    /// <summary>The world's drawing; a world that was given none has one without a window.</summary>
    public static DrawingSystem Of(World world) =>
        world.GetOrAdd(static w => new DrawingSystem(w, new HeadlessWindow(new PixelSize(1280, 720)), new HeadlessDevice()));

    /// <summary>Lets everything that is drawn next go into a texture.</summary>
    public void SetTarget(RenderTexture target) => Device.SetTarget(target, new Rect(0, 0, target.Width, target.Height));

    /// <summary>Copies a texture into another, stretched to its size; with a material, through one of its shader's passes.</summary>
    public void Copy(Texture source, RenderTexture target, Material? material = null, int pass = 0)
    {
        if (source == target && material is null) return;
        Device.Copy(source, target, FindPass(material.OrNull(), pass), material.OrNull());
    }

    /// <summary>Draws a mesh at once, as the camera sees it that draws now. For the events and image steps of cameras.</summary>
    public void Draw(Mesh mesh, in Matrix4x4 placement, Material material, int pass = 0) =>
        drawer.Draw(mesh, placement, material, FindPass(material, pass));

    /// <summary>A texture for use within this frame only; its content is undefined.</summary>
    public RenderTexture TakeTemporary(
        int width, int height, RenderTextureFormat format = RenderTextureFormat.Color, bool hasDepth = false, int samples = 1) =>
        temporary.Take(width, height, format, hasDepth, samples);

    /// <summary>Gives a texture from <see cref="TakeTemporary"/> back.</summary>
    public void Return(RenderTexture texture) => temporary.Return(texture);

    /// <summary>True while assets are on their way to the drawing device.</summary>
    public bool IsPreparing => preparation.IsBusy;

    /// <summary>The milliseconds that a frame may spend on that.</summary>
    public float PreparationTime { get => preparation.MillisecondsAFrame; set => preparation.MillisecondsAFrame = value; }

    /// <summary>Brings an asset to the drawing device within the next frames, so that its first use holds up none.</summary>
    public void Prepare(DrawingAsset asset) => preparation.Add(asset);

    /// <summary>The latest frame as the screen shows it, with smooth edges in any case, and also if it has not been drawn.</summary>
    public Picture ReadScreen()
    {
        var smoothsEdges = Device.SmoothsEdges;
        Device.SmoothsEdges = true;
        Draw();
        Device.SmoothsEdges = smoothsEdges;
        return Device.Read(Screen);
    }

    public void Dispose()
    {
        screen.Destroy();
        Device.Dispose();
    }

    internal void DrawNow(Camera camera)
    {
        camera.Visible.Find(this, camera);
        drawer.RenewPoses();
        drawer.Draw(camera);
    }

    /// <summary>Calls handlers, and logs what they throw.</summary>
    internal void Guard(Camera camera, Action<Camera>? handlers)
    {
        if (handlers is null) return;
        try
        {
            handlers(camera);
        }
        catch (Exception e)
        {
            world.Log.Error($"{camera.Owner.Name}: {e}");
        }
    }

    void Cull()
    {
        ordered.Clear();
        foreach (var camera in Cameras)
        {
            var at = ordered.Count;
            while (at > 0 && ordered[at - 1].Order > camera.Order) at--;
            ordered.Insert(at, camera);
        }
        foreach (var camera in ordered) camera.Visible.Find(this, camera);
    }

    void Draw()
    {
        Device.BeginFrame(Globals);
        drawer.BeginFrame();
        SetTarget(Screen);
        if (!ordered.Exists(static camera => camera.IsRunning && camera.WipesScreen)) Device.Clear(Color.Black);
        foreach (var camera in ordered)
            if (camera.IsRunning && !camera.HasStill) drawer.Draw(camera);
        drawer.DrawOverlays();
        drawer.EndFrame();
        Device.Show(Screen);
        temporary.EndFrame();
    }

    ShaderPass FindPass(Material? material, int pass)
    {
        var name = material?.Shader ?? "Copy";
        var passes = Shaders.Find(name)?.Passes ?? [];
        return pass < passes.Length ? passes[pass] : throw new ArgumentException($"There is no pass {pass} of the shader '{name}'");
    }

    RenderTexture MakeScreen()
    {
        screen?.Destroy();
        return new RenderTexture(ScreenSize.Width, ScreenSize.Height) { Name = "Screen", Samples = Quality.Samples };
    }
}

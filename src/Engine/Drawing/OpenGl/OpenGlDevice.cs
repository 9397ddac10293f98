using System.Numerics;
using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>Draws with OpenGL 3.3 into the textures of one window, and shows them there.</summary>
public sealed unsafe class OpenGlDevice : IDrawingDevice
{
    /// <summary>OpenGL has no question for it: software drivers are known by these words in their names.</summary>
    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swiftshader", "software", "basic render"];

    readonly SdlWindow window;
    readonly Log log;
    readonly GL gl;
    readonly GlGarbage garbage = new();
    readonly GlState state;
    readonly GlTextures textures;
    readonly GlPrograms programs;
    readonly GlPoses poses;
    readonly GlLights lights = new();
    readonly GlPassEnds? passEnds;
    readonly uint view;
    readonly uint emptyVertexArray;
    PropertyBlock globals = new();
    int shadowCascades;
    bool hasShadowLamp;
    int fogPower;

    public OpenGlDevice(SdlWindow window, Log log)
    {
        this.window = window;
        this.log = log;
        window.MakeCurrent();
        gl = GL.GetApi(SdlWindow.FindDrawingFunction);
        var renderer = gl.GetStringS(StringName.Renderer) ?? "";
        IsSoftware = SoftwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (IsSoftware)
        {
            SoftwareHeap.KeepFreedMemory();
            passEnds = new GlPassEnds(gl);
        }
        state = new GlState(gl);
        textures = new GlTextures(this, gl, garbage, passEnds);
        programs = new GlPrograms(gl, log);
        poses = new GlPoses(gl);
        emptyVertexArray = gl.GenVertexArray();
        view = gl.GenBuffer();
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, view);
        // What vertices hold whose mesh has no such array.
        gl.VertexAttrib3(GlAttribute.Normal, 0f, 1f, 0f);
        gl.VertexAttrib4(GlAttribute.Color, 1f, 1f, 1f, 1f);
    }

    public DrawingDeviceKind Kind => DrawingDeviceKind.OpenGl;

    public bool IsSoftware { get; }

    public bool SmoothsEdges { get; set; } = true;

    public int PixelsAPart { get => textures.PixelsAPart; set => textures.PixelsAPart = value; }

    public nint TargetHandle => (nint)textures.Framebuffer;

    public void BeginFrame(PropertyBlock globals)
    {
        this.globals = globals;
        window.MakeCurrent();
        passEnds?.Release();
        garbage.Delete(gl);
        textures.Forget();
        state.Forget();
    }

    public void SetTarget(RenderTexture target, Rect area)
    {
        window.MakeCurrent();
        textures.SetTarget(target, SmoothsEdges);
        gl.Viewport((int)area.X, (int)area.Y, (uint)area.Width, (uint)area.Height);
        gl.Scissor((int)area.X, (int)area.Y, (uint)area.Width, (uint)area.Height);
        gl.Enable(EnableCap.ScissorTest);
    }

    public void Clear(Color? color)
    {
        state.OpenMasks();
        if (color is { } c) gl.ClearColor(c.R, c.G, c.B, c.A);
        gl.Clear((color is null ? 0 : ClearBufferMask.ColorBufferBit) | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
    }

    public void SetView(in ViewConstants constants)
    {
        shadowCascades = constants.ShadowCascades;
        hasShadowLamp = constants.ShadowLamp.W > 0;
        fogPower = (int)constants.FogRange.W;
        lights.SetView(constants);
        gl.BindBuffer(BufferTargetARB.UniformBuffer, view);
        fixed (ViewConstants* data = &constants)
            gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(ViewConstants), data, BufferUsageARB.StreamDraw);
    }

    public void AddPoses(int start, ReadOnlySpan<Matrix4x4> bones)
    {
        window.MakeCurrent();
        poses.Add(start, bones);
    }

    public void Draw(in MeshDraw draw)
    {
        lights.Choose(draw.Pass.IsLit ? draw.Lights : 0);
        var cascades = draw.Pass.IsLit && draw.ReceivesShadows ? shadowCascades : 0;
        var variant = new GlVariant(draw.Pose >= 0, cascades, cascades > 0 && hasShadowLamp, lights.Lamps, FogPower: fogPower);
        if (programs.Find(draw.Pass, draw.Material, variant) is not { } program) return;
        var mesh = CopyOf(draw.Mesh);
        var inputs = new GlProgram.Inputs { Own = draw.Properties, Material = draw.Material.Properties, Globals = globals };
        program.Use();
        program.SetObject(draw, lights.Chosen);
        program.SetInputs(inputs, null, textures);
        state.Set(draw.Pass.State, inputs, draw.IsMirrored);
        mesh.Draw(draw.Submesh);
    }

    public void Draw(in CanvasDraw draw)
    {
        var (geometry, batch) = (draw.Geometry, draw.Batch);
        var variant = new GlVariant(IsCut: batch.Clip is not null || batch.Mask != CanvasMask.None);
        if (batch.Count == 0 || programs.Find(draw.Pass, batch.Material, variant) is not { } program) return;
        if (geometry.CopyOn(this) is not GlCanvas copy) geometry.Keep(copy = new GlCanvas(this, gl, garbage));
        if (copy.Version != geometry.Version) copy.Upload(geometry);
        var inputs = new GlProgram.Inputs { Material = batch.Material.OrNull()?.Properties, Globals = globals };
        program.Use();
        program.SetCanvas(draw);
        program.SetInputs(inputs, batch.Texture.OrNull(), textures);
        state.Set(draw.Pass.State, inputs, mirrored: false, hasDepth: !draw.IsOverlay);
        state.SetMask(batch.Mask, batch.MaskDepth);
        copy.Draw(batch.Start, batch.Count);
    }

    public void Copy(Texture source, RenderTexture target, ShaderPass pass, Material? material)
    {
        if (programs.Find(pass, material, new GlVariant(FogPower: fogPower)) is not { } program) return;
        SetTarget(target, new Rect(0, 0, target.Width, target.Height));
        var inputs = new GlProgram.Inputs { Material = material?.Properties, Globals = globals };
        program.Use();
        program.SetInputs(inputs, source, textures);
        state.Set(pass.State, inputs, mirrored: false);
        // The vertex program makes one large triangle out of nothing.
        gl.BindVertexArray(emptyVertexArray);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void CopyDepth(RenderTexture source, RenderTexture target)
    {
        passEnds?.Keep();
        // A target that is used for the first time is bound while it is made.
        var (from, to) = (textures.TargetOf(source), textures.TargetOf(target));
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to.Framebuffer);
        gl.Disable(EnableCap.ScissorTest);
        gl.BlitFramebuffer(
            0, 0, source.Width, source.Height, 0, 0, target.Width, target.Height, ClearBufferMask.DepthBufferBit,
            BlitFramebufferFilter.Nearest);
    }

    public Picture Read(RenderTexture source)
    {
        window.MakeCurrent();
        var picture = new Picture(source.Width, source.Height);
        var rows = new Color32[picture.Pixels.Length];
        // Drawing in software otherwise answers with what it hasn't finished yet.
        gl.Finish();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, textures.TargetOf(source).Resolve());
        gl.ReadPixels<Color32>(0, 0, (uint)source.Width, (uint)source.Height, PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        for (var y = 0; y < picture.Height; y++)
            rows.AsSpan((picture.Height - 1 - y) * picture.Width, picture.Width).CopyTo(picture.Pixels.AsSpan(y * picture.Width));
        return picture;
    }

    public bool Prepare(DrawingAsset asset)
    {
        window.MakeCurrent();
        if (asset is Mesh mesh) CopyOf(mesh);
        return asset is not Picture picture || textures.Prepare(picture);
    }

    public void Prepare(ShaderPass pass, bool hasBones)
    {
        window.MakeCurrent();
        programs.Prepare(pass, hasBones);
    }

    public void ReleaseMemory()
    {
        window.MakeCurrent();
        garbage.Delete(gl);
        textures.Forget();
        if (!IsSoftware) return;
        // What is still being drawn would hold on to textures that are gone.
        gl.Finish();
        programs.DeleteIdle();
        SoftwareHeap.ReleaseFreedMemory();
    }

    public nint HandleOf(Texture texture)
    {
        window.MakeCurrent();
        var copy = textures.CopyOf(texture);
        (copy as GlTarget)?.Resolve();
        return (nint)copy.Name;
    }

    public void RaisePluginEvent(nint callback, int id)
    {
        window.MakeCurrent();
        ((delegate* unmanaged<int, void>)callback)(id);
        textures.Forget();
        state.Forget();
    }

    public void Show(RenderTexture picture)
    {
        programs.Forget();
        passEnds?.Keep();
        var fit = window.Fit;
        var area = fit.Area;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, textures.TargetOf(picture).Resolve());
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        state.OpenMasks();
        gl.ClearColor(0, 0, 0, 1);
        if (area != new Rect(0, 0, window.Size.Width, window.Size.Height)) gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.BlitFramebuffer(
            0, 0, picture.Width, picture.Height, (int)area.X, (int)area.Y, (int)area.Max.X, (int)area.Max.Y,
            ClearBufferMask.ColorBufferBit, fit.Scale == 1 ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
        passEnds?.Keep();
        window.Swap();
    }

    public void Dispose() => gl.Dispose();

    GlMesh CopyOf(Mesh mesh)
    {
        if (mesh.CopyOn(this) is not GlMesh copy) mesh.Keep(copy = new GlMesh(this, gl, garbage));
        if (copy.Version == mesh.Version) return copy;
        if (mesh.FindFault() is { } fault)
        {
            log.Error($"The mesh '{mesh.Name}' can't be drawn: {fault}");
            copy.Refuse(mesh);
        }
        else copy.Upload(mesh);
        return copy;
    }
}

using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>The textures that programs read: makes the device's copies, and binds them only when they change.</summary>
sealed class GlTextures
{
    /// <summary>Where all programs find the poses of skinned meshes.</summary>
    internal const int PoseUnit = 15;

    /// <summary>Where textures are made and filled, so that nothing which is in use gets lost.</summary>
    const int WorkUnit = 14;

    readonly IDrawingDevice device;
    readonly GL gl;
    readonly GlGarbage garbage;
    readonly GlPassEnds? passEnds;
    readonly uint[] bound = new uint[WorkUnit];
    readonly Picture[] plain;
    readonly uint comparing;
    Color32[] rows = [];
    GlTarget? target;
    int shadowUnits;

    internal GlTextures(IDrawingDevice device, GL gl, GlGarbage garbage, GlPassEnds? passEnds)
    {
        this.device = device;
        this.gl = gl;
        this.garbage = garbage;
        this.passEnds = passEnds;
        plain = [Plain(new(255, 255, 255)), Plain(new(0, 0, 0)), Plain(new(0, 0, 0, 0)), Plain(new(128, 128, 255))];
        comparing = gl.GenSampler();
        gl.SamplerParameter(comparing, SamplerParameterI.CompareMode, (int)GLEnum.CompareRefToTexture);
        gl.SamplerParameter(comparing, SamplerParameterI.CompareFunc, (int)GLEnum.Lequal);
        gl.SamplerParameter(comparing, SamplerParameterI.MagFilter, (int)GLEnum.Linear);
        gl.SamplerParameter(comparing, SamplerParameterI.MinFilter, (int)GLEnum.Linear);
        gl.SamplerParameter(comparing, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        gl.SamplerParameter(comparing, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
    }

    /// <summary>At first about as many as can be copied in a fraction of a millisecond.</summary>
    internal int PixelsAPart { get; set; } = 1 << 18;

    /// <summary>Where drawing goes.</summary>
    internal uint Framebuffer => target?.Framebuffer ?? 0;

    /// <summary>Textures have been deleted or bound by others: nothing is taken for granted any more.</summary>
    internal void Forget() => Array.Clear(bound);

    internal void Bind(int unit, Texture? texture, PlainTexture otherwise, bool isShadow)
    {
        texture ??= plain[(int)otherwise];
        var copy = CopyOf(texture);
        if (copy is GlTarget { IsStale: true } drawn && !ReferenceEquals(drawn, target))
        {
            drawn.Resolve();
            if (target is not null) gl.BindFramebuffer(FramebufferTarget.Framebuffer, target.Framebuffer);
        }
        if (isShadow != ((shadowUnits & 1 << unit) != 0))
        {
            shadowUnits ^= 1 << unit;
            gl.BindSampler((uint)unit, isShadow ? comparing : 0);
        }
        if (bound[unit] == copy.Name && copy.IsSetLike(texture)) return;
        // The driver ends the pass by itself where that begins to read what an earlier one has drawn.
        if (copy is GlTarget) passEnds?.Keep();
        bound[unit] = copy.Name;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, copy.Name);
        copy.SetLike(texture);
    }

    /// <summary>Lets drawing go into a texture.</summary>
    internal void SetTarget(RenderTexture texture, bool smooth)
    {
        passEnds?.Keep();
        // What is still bound may have been drawn anew since.
        Forget();
        target = TargetOf(texture);
        target.BeginDrawing(smooth);
    }

    internal GlTarget TargetOf(RenderTexture texture)
    {
        if (texture.CopyOn(device) is GlTarget known) return known;
        gl.ActiveTexture(TextureUnit.Texture0 + WorkUnit);
        var made = new GlTarget(device, gl, garbage, texture);
        texture.Keep(made);
        return made;
    }

    internal GlTexture CopyOf(Texture texture) => texture is Picture picture ? CopyOf(picture) : TargetOf((RenderTexture)texture);

    /// <summary>Copies a part of a picture; true when nothing is left.</summary>
    internal bool Prepare(Picture picture)
    {
        if (picture.CopyOn(device) is not GlPicture copy) picture.Keep(copy = new GlPicture(device, gl, garbage));
        if (copy.Version == picture.Version) return true;
        // A texture that this pass has read already can only change once the pass has ended.
        passEnds?.Keep();
        gl.ActiveTexture(TextureUnit.Texture0 + WorkUnit);
        if (!copy.UploadPart(picture, PixelsAPart, ref rows)) return false;
        picture.OnPrepared();
        return true;
    }

    GlPicture CopyOf(Picture picture)
    {
        while (!Prepare(picture)) { }
        return (GlPicture)picture.CopyOn(device)!;
    }

    static Picture Plain(Color32 color) => new(1, 1, [color]) { Name = "Plain", Filter = TextureFilter.Point };
}

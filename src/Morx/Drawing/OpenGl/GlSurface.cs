/*
 * Uploads triangles and draws them with OpenGL. The constructor builds the program, the vertex
 * layout, the figures' texture and two samplers. For drawing, Begin comes first, then Aim for a
 * projection and its scene textures, then any number of Draw calls; disposing Begin's answer gives
 * the device back. Aim and Draw set uniforms and data on whatever is bound, so they depend on
 * Begin.
 */
using Silk.NET.OpenGL;

namespace Velmor.Morx;

/// <summary>The one program, buffer and texture with which all particles are drawn.</summary>
sealed unsafe class GlSurface : IDisposable
{
    /// <summary>The texture units, and their number.</summary>
    public const int FigureUnit = 0, ColorUnit = 1, DepthUnit = 2, Units = 3;

    /// <summary>The floats in each member of a vertex.</summary>
    static readonly int[] Members = [3, 2, 4, 4, 4, 1];

    readonly GL gl;
    readonly uint program, vertexArray, buffer, atlas, smooth, exact;
    readonly int projection, hasDepth, isTextured;

    /// <summary>
    /// Needs a current context. The kept state is put back even when linking fails.
    /// </summary>
    public GlSurface(Func<string, nint> findFunction)
    {
        gl = GL.GetApi(findFunction);
        using var kept = new GlKeptState(gl);
        program = Link();
        gl.UseProgram(program);
        // The shader's samplers take unit numbers, not textures. The units are fixed, so setting
        // them once is enough, but the program must be in use.
        gl.Uniform1(gl.GetUniformLocation(program, "Figures"), FigureUnit);
        gl.Uniform1(gl.GetUniformLocation(program, "SceneColor"), ColorUnit);
        gl.Uniform1(gl.GetUniformLocation(program, "SceneDepth"), DepthUnit);
        projection = gl.GetUniformLocation(program, "Projection");
        hasDepth = gl.GetUniformLocation(program, "HasDepth");
        isTextured = gl.GetUniformLocation(program, "IsTextured");

        gl.BindVertexArray(vertexArray = gl.GenVertexArray());
        // Must be bound before the attributes are described, since each pointer remembers the
        // buffer bound at that moment.
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer = gl.GenBuffer());
        // The offsets come to 0, 12, 20, 36, 52 and 68 bytes. Members must follow the order of
        // Vertex's fields and the shader's attribute locations.
        for (int member = 0, offset = 0; member < Members.Length; offset += Members[member++] * sizeof(float))
        {
            gl.EnableVertexAttribArray((uint)member);
            gl.VertexAttribPointer((uint)member, Members[member], VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), offset);
        }

        Bind(FigureUnit, atlas = gl.GenTexture());
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.R16f, FigureAtlas.Width, FigureAtlas.Height, 0, PixelFormat.Red, PixelType.Float,
            FigureAtlas.Texels);
        smooth = MakeSampler(GLEnum.Linear);
        exact = MakeSampler(GLEnum.Nearest);
    }

    /// <summary>Takes the device over, until the answer is disposed.</summary>
    public GlKeptState Begin()
    {
        // Must come before any change, or the changed state would be kept as the client's.
        var kept = new GlKeptState(gl);
        gl.UseProgram(program);
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BindSampler(FigureUnit, smooth);
        gl.BindSampler(ColorUnit, smooth);
        // Depth is read without filtering, because a mean across an edge would belong to neither
        // surface.
        gl.BindSampler(DepthUnit, exact);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.PolygonOffsetFill);
        // Particles leave no depth behind, so the order of triangles alone decides which of them
        // covers another.
        gl.DepthMask(false);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.ColorMask(true, true, true, true);
        // Colours come multiplied by their cover, so what covers and what glows go into one call.
        gl.Enable(EnableCap.Blend);
        gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        // The target keeps 1 minus the source's alpha. A colour of 0.4 with alpha 0 is simply
        // added, and with alpha 1 it replaces what was there.
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        return kept;
    }

    public void Aim(Matrix4x4 toClip, uint sceneColor, uint sceneDepth, bool testsDepth)
    {
        // The matrix is laid out for row vectors. OpenGL reads the same numbers as columns, which
        // suits column vectors, so nothing is transposed.
        gl.UniformMatrix4(projection, 1, false, (float*)&toClip);
        // A depth texture of 0 means there is none, and the shader is told so.
        gl.Uniform1(hasDepth, sceneDepth == 0 ? 0 : 1);
        Bind(ColorUnit, sceneColor);
        Bind(DepthUnit, sceneDepth);
        if (testsDepth) gl.Enable(EnableCap.DepthTest);
        else gl.Disable(EnableCap.DepthTest);
    }

    public void Draw(ReadOnlySpan<Vertex> triangles, nint texture)
    {
        gl.Uniform1(isTextured, texture == 0 ? 0 : 1);
        Bind(FigureUnit, texture == 0 ? atlas : (uint)texture);
        // Replaces the buffer's whole content each time, so the draw starts at vertex 0.
        gl.BufferData(BufferTargetARB.ArrayBuffer, triangles, BufferUsageARB.StreamDraw);
        gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)triangles.Length);
    }

    /// <summary>What was made on the device ends with its context, which need not be the current one here.</summary>
    public void Dispose() => gl.Dispose();

    static string Source(string name)
    {
        // The name must match an embedded resource; a missing one gives null, on which the reader
        // throws.
        using var reader = new StreamReader(typeof(GlSurface).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    void Bind(int unit, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    /// <summary>
    /// A sampler overrides a texture's own settings, so the client's textures stay unchanged.
    /// Neither filter needs mip levels, and the atlas has only its first.
    /// </summary>
    uint MakeSampler(GLEnum filter)
    {
        var sampler = gl.GenSampler();
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)filter);
        gl.SamplerParameter(sampler, SamplerParameterI.MagFilter, (int)filter);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
        return sampler;
    }

    uint Link()
    {
        var linked = gl.CreateProgram();
        var faults = Attach(linked, ShaderType.VertexShader, "particle-vertex.glsl")
            + Attach(linked, ShaderType.FragmentShader, "particle.glsl");
        gl.LinkProgram(linked);
        // A stage that didn't compile makes linking fail too, so this one check covers both, and
        // the message carries all the logs.
        return gl.GetProgram(linked, ProgramPropertyARB.LinkStatus) != 0
            ? linked
            : throw new InvalidOperationException($"The particles' program is refused: {faults}{gl.GetProgramInfoLog(linked)}");
    }

    string Attach(uint to, ShaderType stage, string name)
    {
        var shader = gl.CreateShader(stage);
        gl.ShaderSource(shader, Source(name));
        gl.CompileShader(shader);
        gl.AttachShader(to, shader);
        var faults = gl.GetShaderInfoLog(shader);
        // An attached shader is only marked here and lives on as long as the program holds it.
        gl.DeleteShader(shader);
        return faults;
    }
}

/*
 * Reads the OpenGL state in its constructor and writes it back in Dispose, with the same context
 * current both times. GlSurface takes one before it sets itself up and one in Begin. Any further
 * state that GlSurface changes must be added to both halves here.
 */
using Silk.NET.OpenGL;
using Velmor.Boundary;

namespace Velmor.Morx;

/// <summary>All of the device's state that drawing particles changes, to be put back afterwards.</summary>
readonly unsafe struct GlKeptState : IDisposable
{
    /// <summary>
    /// A switch's position is its bit in switches, so DepthTest at 2 is kept as 4. Saving and
    /// restoring both walk this list.
    /// </summary>
    static readonly EnableCap[] Switches =
        [EnableCap.Blend, EnableCap.CullFace, EnableCap.DepthTest, EnableCap.StencilTest, EnableCap.PolygonOffsetFill];

    readonly GL gl;
    readonly int program, vertexArray, buffer, activeTexture, depthFunction, depthMask, switches;
    readonly (int Source, int Target, int Operation) colorBlend, alphaBlend;
    readonly Array4<int> colorMask;
    /// <summary>
    /// One entry for each texture unit, so these must hold at least GlSurface.Units.
    /// </summary>
    readonly Array3<int> textures, samplers;

    public GlKeptState(GL gl)
    {
        this.gl = gl;
        program = Get(GLEnum.CurrentProgram);
        vertexArray = Get(GLEnum.VertexArrayBinding);
        buffer = Get(GLEnum.ArrayBufferBinding);
        // Must be read before the loop below, which changes the active unit.
        activeTexture = Get(GLEnum.ActiveTexture);
        depthFunction = Get(GLEnum.DepthFunc);
        depthMask = Get(GLEnum.DepthWritemask);
        colorBlend = (Get(GLEnum.BlendSrcRgb), Get(GLEnum.BlendDstRgb), Get(GLEnum.BlendEquationRgb));
        alphaBlend = (Get(GLEnum.BlendSrcAlpha), Get(GLEnum.BlendDstAlpha), Get(GLEnum.BlendEquationAlpha));
        // This query writes four values at once, so it gets the whole array.
        fixed (Array4<int>* mask = &colorMask) gl.GetInteger(GLEnum.ColorWritemask, (int*)mask);
        for (var i = 0; i < Switches.Length; i++) switches |= gl.IsEnabled(Switches[i]) ? 1 << i : 0;
        for (var unit = 0; unit < GlSurface.Units; unit++)
        {
            // Both queries answer for the active unit only.
            gl.ActiveTexture(TextureUnit.Texture0 + unit);
            textures[unit] = Get(GLEnum.TextureBinding2D);
            samplers[unit] = Get(GLEnum.SamplerBinding);
        }
    }

    public void Dispose()
    {
        for (var unit = 0; unit < GlSurface.Units; unit++)
        {
            gl.ActiveTexture(TextureUnit.Texture0 + unit);
            gl.BindTexture(TextureTarget.Texture2D, (uint)textures[unit]);
            gl.BindSampler((uint)unit, (uint)samplers[unit]);
        }
        for (var i = 0; i < Switches.Length; i++)
        {
            if ((switches & 1 << i) != 0) gl.Enable(Switches[i]);
            else gl.Disable(Switches[i]);
        }
        gl.ColorMask(colorMask[0] != 0, colorMask[1] != 0, colorMask[2] != 0, colorMask[3] != 0);
        // Colour and alpha may have had different settings, so they are restored separately,
        // though Begin sets them alike.
        gl.BlendEquationSeparate((GLEnum)colorBlend.Operation, (GLEnum)alphaBlend.Operation);
        gl.BlendFuncSeparate((GLEnum)colorBlend.Source, (GLEnum)colorBlend.Target, (GLEnum)alphaBlend.Source, (GLEnum)alphaBlend.Target);
        gl.DepthMask(depthMask != 0);
        gl.DepthFunc((GLEnum)depthFunction);
        // Comes after the loop over the units, which would otherwise leave its last unit active.
        gl.ActiveTexture((GLEnum)activeTexture);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, (uint)buffer);
        gl.BindVertexArray((uint)vertexArray);
        gl.UseProgram((uint)program);
    }

    int Get(GLEnum what) => gl.GetInteger(what);
}

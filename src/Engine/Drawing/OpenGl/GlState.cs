using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>The render state that the device has, so that only what differs is set.</summary>
sealed class GlState(GL gl)
{
    static readonly (int Test, bool Write) NoDepth = ((int)Comparison.Always, false);

    (int Source, int Target, int Operation) blend = (-1, 0, 0);
    (int Test, bool Write) depth = (-1, false);
    (int Slope, int Steps)? depthOffset;
    (int Test, int Reference, int Operation) stencil = (-1, 0, 0);
    int cull = -1;
    int colors = -1;
    bool isMirrored;

    /// <summary>Others have changed the state: nothing is taken for granted any more.</summary>
    internal void Forget() =>
        (blend.Source, depth.Test, depthOffset, stencil.Test, cull, colors) = (-1, -1, null, -1, -1, -1);

    internal void Set(RenderState state, in GlProgram.Inputs inputs, bool mirrored, bool hasDepth = true)
    {
        SetBlend((Read(state.BlendSource, inputs), Read(state.BlendTarget, inputs), Read(state.BlendOperation, inputs)));
        SetDepth(hasDepth ? (Read(state.DepthTest, inputs), Read(state.DepthWrite, inputs) != 0) : NoDepth);
        SetDepthOffset((Read(state.DepthSlopeOffset, inputs), Read(state.DepthStepOffset, inputs)));
        SetCull(Read(state.Cull, inputs), mirrored);
        SetColors(Read(state.ColorWrite, inputs));
        SetStencil((Read(state.StencilTest, inputs), Read(state.StencilReference, inputs), Read(state.StencilOperation, inputs)));
    }

    /// <summary>Lets a canvas batch open or close a mask, or show only inside those around it.</summary>
    internal void SetMask(CanvasMask mask, int depth)
    {
        if (mask == CanvasMask.None && depth == 0) return;
        if (mask != CanvasMask.None) SetColors(0);
        SetStencil(mask switch
        {
            CanvasMask.Open => ((int)Comparison.Equal, depth, (int)StencilOperation.Increment),
            CanvasMask.Close => ((int)Comparison.Equal, depth + 1, (int)StencilOperation.Decrement),
            _ => ((int)Comparison.Equal, depth, (int)StencilOperation.Keep),
        });
    }

    /// <summary>Clearing obeys the write masks, so they must all be open.</summary>
    internal void OpenMasks()
    {
        SetColors(15);
        gl.DepthMask(true);
        depth.Test = -1;
    }

    static int Read(StateValue value, in GlProgram.Inputs inputs) =>
        value.Property == 0 ? value.Fixed : (int)inputs.FindVector(value.Property, default).X;

    void SetBlend((int Source, int Target, int Operation) wanted)
    {
        if (blend == wanted) return;
        blend = wanted;
        if (wanted is ((int)BlendFactor.One, (int)BlendFactor.Zero, (int)Engine.BlendOperation.Add))
        {
            gl.Disable(EnableCap.Blend);
            return;
        }
        gl.Enable(EnableCap.Blend);
        gl.BlendEquation((Engine.BlendOperation)wanted.Operation switch
        {
            Engine.BlendOperation.Subtract => BlendEquationModeEXT.FuncSubtract,
            Engine.BlendOperation.ReverseSubtract => BlendEquationModeEXT.FuncReverseSubtract,
            Engine.BlendOperation.Minimum => BlendEquationModeEXT.Min,
            Engine.BlendOperation.Maximum => BlendEquationModeEXT.Max,
            _ => BlendEquationModeEXT.FuncAdd,
        });
        var (source, target) = (Factor(wanted.Source), Factor(wanted.Target));
        // What covers a pixel adds up in its alpha; otherwise glass before a solid thing would make a hole in the picture.
        gl.BlendFuncSeparate(source, target, source == BlendingFactor.SrcAlpha ? BlendingFactor.One : source, target);
    }

    void SetDepth((int Test, bool Write) wanted)
    {
        if (depth == wanted) return;
        depth = wanted;
        if (wanted == NoDepth) gl.Disable(EnableCap.DepthTest);
        else gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc((DepthFunction)Function(wanted.Test));
        gl.DepthMask(wanted.Write);
    }

    void SetDepthOffset((int Slope, int Steps) wanted)
    {
        if (depthOffset == wanted) return;
        depthOffset = wanted;
        gl.PolygonOffset(wanted.Slope, wanted.Steps);
        if (wanted == default) gl.Disable(EnableCap.PolygonOffsetFill);
        else gl.Enable(EnableCap.PolygonOffsetFill);
    }

    void SetCull(int wanted, bool mirrored)
    {
        if (cull == wanted && isMirrored == mirrored) return;
        cull = wanted;
        isMirrored = mirrored;
        gl.FrontFace(mirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        if (wanted == (int)CullSide.None)
        {
            gl.Disable(EnableCap.CullFace);
            return;
        }
        gl.Enable(EnableCap.CullFace);
        gl.CullFace(wanted == (int)CullSide.Front ? TriangleFace.Front : TriangleFace.Back);
    }

    void SetColors(int wanted)
    {
        if (colors == wanted) return;
        colors = wanted;
        gl.ColorMask((wanted & 8) != 0, (wanted & 4) != 0, (wanted & 2) != 0, (wanted & 1) != 0);
    }

    void SetStencil((int Test, int Reference, int Operation) wanted)
    {
        if (stencil == wanted) return;
        stencil = wanted;
        if (wanted.Test == (int)Comparison.Disabled)
        {
            gl.Disable(EnableCap.StencilTest);
            return;
        }
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc((StencilFunction)Function(wanted.Test), wanted.Reference, 0xFF);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, (StencilOperation)wanted.Operation switch
        {
            StencilOperation.Zero => StencilOp.Zero,
            StencilOperation.Replace => StencilOp.Replace,
            StencilOperation.Increment => StencilOp.Incr,
            StencilOperation.Decrement => StencilOp.Decr,
            StencilOperation.Invert => StencilOp.Invert,
            _ => StencilOp.Keep,
        });
    }

    static BlendingFactor Factor(int factor) => (BlendFactor)factor switch
    {
        BlendFactor.Zero => BlendingFactor.Zero,
        BlendFactor.TargetColor => BlendingFactor.DstColor,
        BlendFactor.SourceColor => BlendingFactor.SrcColor,
        BlendFactor.OneMinusTargetColor => BlendingFactor.OneMinusDstColor,
        BlendFactor.SourceAlpha => BlendingFactor.SrcAlpha,
        BlendFactor.OneMinusSourceColor => BlendingFactor.OneMinusSrcColor,
        BlendFactor.TargetAlpha => BlendingFactor.DstAlpha,
        BlendFactor.OneMinusTargetAlpha => BlendingFactor.OneMinusDstAlpha,
        BlendFactor.OneMinusSourceAlpha => BlendingFactor.OneMinusSrcAlpha,
        _ => BlendingFactor.One,
    };

    static GLEnum Function(int comparison) => (Comparison)comparison switch
    {
        Comparison.Never => GLEnum.Never,
        Comparison.Less => GLEnum.Less,
        Comparison.Equal => GLEnum.Equal,
        Comparison.LessEqual => GLEnum.Lequal,
        Comparison.Greater => GLEnum.Greater,
        Comparison.NotEqual => GLEnum.Notequal,
        Comparison.GreaterEqual => GLEnum.Gequal,
        _ => GLEnum.Always,
    };
}

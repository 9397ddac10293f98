namespace Velmor.Engine;

/// <summary>Factors that two colours are multiplied with before they are joined. The numbers may come from properties.</summary>
public enum BlendFactor
{
    Zero = 0,
    One = 1,
    TargetColor = 2,
    SourceColor = 3,
    OneMinusTargetColor = 4,
    SourceAlpha = 5,
    OneMinusSourceColor = 6,
    TargetAlpha = 7,
    OneMinusTargetAlpha = 8,
    OneMinusSourceAlpha = 10,
}

public enum BlendOperation
{
    Add = 0,
    Subtract = 1,
    ReverseSubtract = 2,
    Minimum = 3,
    Maximum = 4,
}

/// <summary>The side of a triangle that is left out.</summary>
public enum CullSide
{
    None = 0,
    Front = 1,
    Back = 2,
}

public enum Comparison
{
    Disabled = 0,
    Never = 1,
    Less = 2,
    Equal = 3,
    LessEqual = 4,
    Greater = 5,
    NotEqual = 6,
    GreaterEqual = 7,
    Always = 8,
}

/// <summary>What happens to a pixel's stencil number when the pixel is drawn.</summary>
public enum StencilOperation
{
    Keep = 0,
    Zero = 1,
    Replace = 2,
    Increment = 3,
    Decrement = 4,
    Invert = 5,
}

/// <summary>A number of the render state: fixed by the shader, or read from a property when <see cref="Property"/> isn't 0.</summary>
public readonly record struct StateValue(int Fixed, int Property = 0);

/// <summary>How the pixels of a pass meet those already there.</summary>
public sealed record RenderState
{
    public StateValue BlendSource { get; init; } = new((int)BlendFactor.One);

    public StateValue BlendTarget { get; init; } = new((int)BlendFactor.Zero);

    public StateValue BlendOperation { get; init; }

    public StateValue Cull { get; init; } = new((int)CullSide.Back);

    public StateValue DepthTest { get; init; } = new((int)Comparison.LessEqual);

    public StateValue DepthWrite { get; init; } = new(1);

    /// <summary>
    /// Brings what is drawn nearer when it is negative, so that what lies on the ground isn't lost in it: by so many times its slope,
    /// and by so many of the smallest steps.
    /// </summary>
    public StateValue DepthSlopeOffset { get; init; }

    public StateValue DepthStepOffset { get; init; }

    /// <summary>Bits for red 8, green 4, blue 2 and alpha 1.</summary>
    public StateValue ColorWrite { get; init; } = new(15);

    public StateValue StencilReference { get; init; }

    public StateValue StencilTest { get; init; }

    public StateValue StencilOperation { get; init; }
}

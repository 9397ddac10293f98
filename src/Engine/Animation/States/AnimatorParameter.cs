namespace Velmor.Engine;

public enum AnimatorParameterKind
{
    Float,
    Integer,
    Bool,
    /// <summary>A switch that the transition which waits for it switches off again.</summary>
    Trigger,
}

/// <summary>A value by which the game steers an animator.</summary>
public sealed class AnimatorParameter
{
    [Setting]
    public string Name { get; set; } = "";

    [Setting]
    public AnimatorParameterKind Kind { get; set; }

    /// <summary>Its first value; switches are on above 0.</summary>
    [Setting]
    public float Start { get; set; }
}

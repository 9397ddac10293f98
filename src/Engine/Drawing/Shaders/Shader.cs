using System.Numerics;

namespace Velmor.Engine;

/// <summary>How surfaces are drawn, as a shader file describes it. Materials name it and give its inputs their values.</summary>
public sealed record Shader(string Name, int Queue, IReadOnlyList<ShaderInput> Inputs, IReadOnlyList<string> Keywords, IReadOnlyList<ShaderPass> Passes)
{
    /// <summary>What the shader says of a property, or null when it doesn't use it.</summary>
    public ShaderInput? Input(int property)
    {
        foreach (var input in Inputs)
            if (input.Property == property) return input;
        return null;
    }

    /// <summary>The pass of this name, or null.</summary>
    public ShaderPass? Pass(string name)
    {
        foreach (var pass in Passes)
            if (pass.Name == name) return pass;
        return null;
    }
}

/// <summary>One round of drawing: its state and its two programs, as text.</summary>
public sealed record ShaderPass(string Name, RenderState State, string Vertex, string Fragment)
{
    /// <summary>The name of the pass that draws an object as a light sees it.</summary>
    public const string Shadow = "shadow";

    /// <summary>The shader that this pass belongs to; for messages.</summary>
    public string ShaderName { get; init; } = "";

    public IReadOnlyList<ShaderInput> Inputs { get; init; } = [];

    public IReadOnlyList<string> Keywords { get; init; } = [];
}

public enum ShaderInputKind
{
    Float,
    Vector,
    Matrix,
    Texture,
}

/// <summary>A property that materials can set, and what it is until they do.</summary>
public sealed record ShaderInput(int Property, string Name, ShaderInputKind Kind, Vector4 Default, PlainTexture DefaultTexture);

/// <summary>One-coloured textures for inputs that nobody has set.</summary>
public enum PlainTexture
{
    White,
    Black,
    Clear,
    /// <summary>A relief without any.</summary>
    Flat,
}

using System.Numerics;

namespace Velmor.Engine;

/// <summary>How surfaces are drawn, as a shader file describes it. Materials name it and give its inputs their values.</summary>
public sealed class Shader
{
    public required string Name { get; init; }

    /// <summary>Where its materials are drawn unless they say otherwise; see <see cref="Material.RenderQueue"/>.</summary>
    public required int Queue { get; init; }

    public required ShaderInput[] Inputs { get; init; }

    public required string[] Keywords { get; init; }

    public required ShaderPass[] Passes { get; init; }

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
public sealed class ShaderPass
{
    /// <summary>The name of the pass that draws an object as a light sees it.</summary>
    public const string Shadow = "shadow";

    /// <summary>The name of the pass that draws the dark rim of an object, as wide as its material's "_OutlineWidth".</summary>
    public const string Outline = "outline";

    public required string Name { get; init; }

    /// <summary>The shader that this pass belongs to; for messages.</summary>
    public required string ShaderName { get; init; }

    /// <summary>True leaves the pass out when objects are drawn, to save its time.</summary>
    public bool IsLeftOut { get; set; }

    /// <summary>Whether lights and shadows matter to it.</summary>
    public bool IsLit { get; init; }

    public required RenderState State { get; init; }

    public required string Vertex { get; init; }

    public required string Fragment { get; init; }

    public required ShaderInput[] Inputs { get; init; }

    public required string[] Keywords { get; init; }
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

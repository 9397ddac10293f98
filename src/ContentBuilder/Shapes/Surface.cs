namespace Velmor.ContentBuilder.Shapes;

/// <summary>What a piece of a figure is made of, which decides its material.</summary>
public enum Surface
{
    /// <summary>Plain colour with soft shade.</summary>
    Plain,

    /// <summary>Carries the figure's picture of a face.</summary>
    Face,

    /// <summary>Wool that can be painted.</summary>
    Fur,

    /// <summary>Shines by itself.</summary>
    Glow,

    /// <summary>Shines a little.</summary>
    Metal,
}

using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>The light and the air that tell a place and its hour.</summary>
public sealed class Air
{
    [Setting] public Color Sun { get; set; } = new(0.75f, 0.7f, 0.62f);

    /// <summary>Degrees above the horizon, and the heading in which the light shines.</summary>
    [Setting] public Vector2 SunAngles { get; set; } = new(48, 30);

    /// <summary>A faint light from the other side, so that no back is flat.</summary>
    [Setting] public Color Back { get; set; } = new(0.16f, 0.18f, 0.26f);

    [Setting] public Color Ambient { get; set; } = new(0.5f, 0.48f, 0.56f);

    [Setting] public Color Sky { get; set; } = new(0.7f, 0.82f, 0.88f);

    /// <summary>The distances at which the sky's colour begins to cover things, and covers them wholly.</summary>
    [Setting] public Vector2 Fog { get; set; } = new(250, 1200);

    /// <summary>How dark the shadows of drifting clouds are, from 0 for a clear sky or a roof to 1.</summary>
    [Setting] public float Clouds { get; set; }

    /// <summary>How much the brightest things shine beyond their edges.</summary>
    [Setting] public float Bloom { get; set; } = 0.3f;

    /// <summary>How much darker the picture is in its corners.</summary>
    [Setting] public float Vignette { get; set; } = 0.16f;
}

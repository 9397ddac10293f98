using System.Numerics;

namespace Velmor.Boundary.Morx;

/// <summary>One source of particles in an effect file. Times are seconds, angles radians, lengths those of the effect's space.</summary>
public struct EmitterRecord
{
    /// <summary>As <see cref="Duration"/>: until the effect is ended.</summary>
    public const float Lasting = float.MaxValue;

    public ParticleForm Form;
    public ParticleFigure Figure;
    public ParticleBlend Blend;
    public ParticleAim Aim;
    public EmitterTraits Traits;

    /// <summary>The draw part, 0 to 15.</summary>
    public int Part;

    /// <summary>The trigger that starts it; with 0 it starts with the effect.</summary>
    public int Trigger;

    /// <summary>Which of the effect's textures it shows in place of its figure, counted from 1; 0 for none.</summary>
    public int Texture;

    /// <summary>This many particles come at once after <see cref="Delay"/>; then <see cref="Rate"/> a second for its duration.</summary>
    public int Count;
    public float Delay, Rate, Duration;
    public Spread Life;

    /// <summary>Particles are born at a distance from the upright axis through this place, and at a height above it.</summary>
    public Vector3 Place;
    public Spread Radius, Height;

    /// <summary>They set off along their aim, upwards, and by the drift; drag slows all three.</summary>
    public Spread Speed, Rise;
    public Vector3 Drift;
    public float Drag, Gravity;

    /// <summary>How fast they circle the axis.</summary>
    public float Orbit;

    /// <summary>Their width; they are <see cref="Stretch"/> times as tall.</summary>
    public Spread Size;
    public float Stretch;
    public Spread Angle, Spin;

    /// <summary>The seconds that a ribbon reaches back, and how far beyond its particle a bolt ends.</summary>
    public float Trail;
    public Vector3 Reach;

    /// <summary>Over their life: factors of size, height and cover, and the share that is cut out of the figure's middle.</summary>
    public Course Grow, Tall, Alpha, Hollow;

    /// <summary>The colour at birth and at death, and that of the figure's inner share.</summary>
    public Shade Color, Fade, Core;
    public float CoreShare;

    /// <summary>The share of the figure over which its edge fades.</summary>
    public float Softness;

    /// <summary>How much nearer to the camera it counts when the scene hides it.</summary>
    public float Bias;

    public EmitterAnchor Anchor;
    public TextField AnchorName;
    public EmitterSignal Signal;
    public TextField SignalText;
}

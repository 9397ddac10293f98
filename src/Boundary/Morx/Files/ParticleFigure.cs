/*
 * Numbers the outlines that EmitterRecord.Figure chooses from; a zeroed record shows a Disc.
 */
namespace Velmor.Boundary.Morx;

/// <summary>The outline of a particle.</summary>
public enum ParticleFigure
{
    Disc,
    Star,
    Burst,
    Flame,
    Drop,
    Puff,
    Shard,
    Flake,
    Cross,
    Heart,
    Leaf,
    Crescent,
    Chevron,
    Zigzag,
    Clock,
    Dial,
    Triangle,
    Square,
}

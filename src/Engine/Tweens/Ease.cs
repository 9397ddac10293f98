namespace Velmor.Engine;

/// <summary>How a tween's speed changes on the way.</summary>
public enum Ease
{
    /// <summary>Fast at first, then slower and slower.</summary>
    OutQuad,
    Linear,
    InOutSine,
    /// <summary>Falls onto the end and bounces off it three times.</summary>
    OutBounce,
}

static class Eases
{
    /// <summary>How much of the way is done after a part of the time, both from 0 to 1.</summary>
    internal static float At(this Ease ease, float t) => ease switch
    {
        Ease.OutQuad => t * (2f - t),
        Ease.InOutSine => 0.5f - 0.5f * MathF.Cos(MathF.PI * t),
        Ease.OutBounce => Bounce(t),
        _ => t,
    };

    // Four parabolas, each a quarter as high as the one before.
    static float Bounce(float t)
    {
        const float Fall = 7.5625f;
        const float Width = 2.75f;
        return t switch
        {
            < 1f / Width => Fall * t * t,
            < 2f / Width => Fall * Square(t - 1.5f / Width) + 0.75f,
            < 2.5f / Width => Fall * Square(t - 2.25f / Width) + 0.9375f,
            _ => Fall * Square(t - 2.625f / Width) + 0.984375f,
        };

        static float Square(float x) => x * x;
    }
}

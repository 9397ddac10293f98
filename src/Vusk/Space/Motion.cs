using System.Numerics;

namespace Velmor.Vusk;

/// <summary>How fast something goes that is moved once in a frame of the game, evened out so that pitch glides.</summary>
struct Motion
{
    /// <summary>In units of the scene, which are ten centimetres, for each second.</summary>
    public const float SpeedOfSound = 3430;

    Vector3 moved;
    Vector3 uneven;

    public Vector3 Velocity { get; private set; }

    /// <summary>Who is set down, or comes further within a frame than sound does, has not travelled there.</summary>
    public void Go(Vector3 way, bool isMove)
    {
        const float Frame = 1 / 30f;
        if (isMove && way.Length() < SpeedOfSound * Frame) moved += way;
        else this = default;
    }

    public void Advance(double seconds)
    {
        const double Memory = 0.1;
        var share = (float)(1 - Math.Exp(-seconds / Memory));
        uneven += (moved / (float)seconds - uneven) * share;
        Velocity += (uneven - Velocity) * share;
        moved = Vector3.Zero;
    }
}
